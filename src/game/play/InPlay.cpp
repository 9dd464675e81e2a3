#include "game/play/InPlay.h"

#include "game/play/GameMain.h"
#include "goals/quest/QuestManager.h"
#include "world/family/Person.h"
#include "world/house/House.h"

House& TheHouse() { return *GameMain::Instance()->GetHouse(); }

void ReturnToPlay()
{
	GameMain::Instance()->ResumePlay();
	if (House* pHouse = GameMain::Instance()->GetHouse())
		pHouse->SetCurrentRoomIsActive(true);
}

QuestManager& Quests() { return *GameMain::Instance()->GetQuestManager(); }

bool IsQuestDone(uint32_t uiQuest) { return Quests().IsQuestComplete(uiQuest); }

Room* OwnersRoom()
{
	const Person* pOwner = GameMain::Instance()->GetHouseOwner();
	return pOwner ? pOwner->GetRoom() : nullptr;
}

Character* OwnersBody()
{
	const Person* pOwner = GameMain::Instance()->GetHouseOwner();
	return pOwner ? pOwner->GetCharacter() : nullptr;
}
