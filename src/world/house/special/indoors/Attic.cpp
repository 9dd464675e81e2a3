/*
 * Sets the telescope fixed once its quest is done, checked at drawing and at each update, and on
 * entry has the ghost speak of the repair or of the prize, depending on that same quest.
 */
#include "world/house/special/indoors/Attic.h"

#include "game/play/InPlay.h"
#include "goals/quest/QuestGroup.h"
#include "screens/ghost/Ghost.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/cooldown/Telescope.h"

static Telescope* TheTelescope() { return FunctionalObjectManager::Instance()->m_pTelescope; }

void Attic::CheckRepair()
{
	// The telescope's own state is asked first, so SetFixed isn't repeated.
	if (!TheTelescope()->IsFixed() && IsQuestDone(QuestGroup::kiTelescopeRepair))
		TheTelescope()->SetFixed();
}

void Attic::DrawRoom(bool bLoad)
{
	SpecialRoom::DrawRoom(bLoad);
	CheckRepair();
}

void Attic::EnterAtHome()
{
	if (IsSearchOn())
		return;
	if (IsQuestDone(QuestGroup::kiTelescopeRepair))
		return TellOnce(Ghost::kiMessageTelescopePrize);
	StartQuest(QuestGroup::kiTelescopeRepair);
	TellOnce(Ghost::kiMessageTelescopeRepair);
	Ghost::Instance()->SaveMessage(Ghost::kiMessageTelescopePrize); // the quest will tell of it
}

void Attic::Update(double fSeconds)
{
	SpecialRoom::Update(fSeconds);
	CheckRepair();
}
