#include "world/house/special/grounds/FarmRoom.h"

#include "game/play/InPlay.h"
#include "goals/quest/QuestGroup.h"
#include "screens/ghost/Ghost.h"
#include "world/house/door/Door.h"

// It has its size from the start: the least size of its settings only holds once it has been through a save.
FarmRoom::FarmRoom(uint32_t uiID, const std::string& sName, int iType) : SpecialRoom(uiID, sName, iType)
{
	KeepLevel(3);
}

void FarmRoom::SetDoorGfxPos(Door* pDoor)
{
	constexpr int kiBarnDoorX = 1700;
	SpecialRoom::SetDoorGfxPos(pDoor);
	if (pDoor->GetDoorWall() == kiWallRight)
		pDoor->setX(kiBarnDoorX);
}

void FarmRoom::EnterAtHome()
{
	TellOnce(Ghost::kiMessageFarmingRoom);
	StartQuest(QuestGroup::kiQuestPrepareField);
	if (!IsQuestDone(QuestGroup::kiQuestPrepareField))
		return;
	TellOnce(Ghost::kiMessageFarmingRoom2);
	// The other animals come with their levels; a field that was opened early has this one to begin with.
	StartQuest(QuestGroup::kiQuestSheep);
}

std::string FarmRoom::GetFunctionalRoomBGName()
{
	return Background(IsQuestDone(QuestGroup::kiQuestPrepareField) ? "FARM_00_Fixed" : "FARM_00");
}
