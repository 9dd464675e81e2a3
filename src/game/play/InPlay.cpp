#include "game/play/InPlay.h"

#include "game/play/GameMain.h"
#include "goals/quest/QuestManager.h"
#include "world/family/Person.h"

House& TheHouse() { return *GameMain::Instance()->GetHouse(); }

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
