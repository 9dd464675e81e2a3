/*
 * Ties the room's order board and its two quests to the stages of a visit. The board goes up when
 * the sprite sheet has loaded, is updated with the room, and comes down after the exit fade.
 * Whether the yarn quest is done decides both if the machine is shown and which quest Enter
 * starts.
 */
#include "world/house/special/SewingRoom.h"

#include "game/QMR.h"
#include "goals/grocer/ChallengeManager.h"
#include "goals/quest/QuestGroup.h"
#include "screens/ghost/Ghost.h"
#include "world/functionalObject/FunctionalObjectManager.h"

SewingRoom::SewingRoom(uint32_t uiID, const std::string& sName, int iType)
	: SpecialRoom(uiID, sName, iType),
	  m_Board(*this, {.iList = ChallengeManager::CHALLENGE_SEWING,
					  .x = 830,
					  .y = 130,
					  .pSheet = "sewingroom",
					  .pImage = "NOTICE_01"})
{}

// The sewing machine turns up once there is yarn for it.
void SewingRoom::EnterBeforeFade()
{
	SpecialRoom::EnterBeforeFade();
	FunctionalObject* pMachine = FunctionalObjectManager::Instance()->GetFunctionalObject(
		FunctionalObjectTypes::kiFunctionalObjectSewingMachine);
	// This only ever shows the machine; nothing here hides it again.
	if (pMachine && !QMR::m_bVisitingMode && IsQuestDone(QuestGroup::kiQuestYarnDIY))
		pMachine->setVisible(true);
}

void SewingRoom::spriteSheetLoaded()
{
	m_Board.PutUp();
	SpecialRoom::spriteSheetLoaded();
}

void SewingRoom::Enter()
{
	SpecialRoom::Enter();
	// On a visit to another house, no quest starts and no tip is given.
	if (QMR::m_bVisitingMode)
		return;
	if (IsQuestDone(QuestGroup::kiQuestYarnDIY))
		return StartQuest(QuestGroup::kiQuestSewingDIY);
	TellOnce(Ghost::kiMessageSewingRoom);
	StartQuest(QuestGroup::kiQuestYarnDIY);
}

void SewingRoom::ExitAfterFade()
{
	SpecialRoom::ExitAfterFade();
	m_Board.TakeDown();
}

void SewingRoom::Update(double fSeconds)
{
	SpecialRoom::Update(fSeconds);
	m_Board.Update(fSeconds);
}
