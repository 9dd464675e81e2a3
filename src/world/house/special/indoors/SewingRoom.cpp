/*
 * Hangs an order board in the sewing room and starts the room's quests in turn. The board goes up
 * when the sprite sheet has loaded, runs with the room's updates and comes down after the exit
 * fade.
 */
#include "world/house/special/indoors/SewingRoom.h"

#include "game/play/InPlay.h"
#include "goals/grocer/ChallengeManager.h"
#include "goals/quest/QuestGroup.h"
#include "screens/ghost/Ghost.h"

SewingRoom::SewingRoom(uint32_t uiID, const std::string& sName, int iType)
	: SpecialRoom(uiID, sName, iType),
	  m_Board(*this, {.iList = ChallengeManager::CHALLENGE_SEWING,
					  .x = 830,
					  .y = 130,
					  .pSheet = "sewingroom",
					  .pImage = "NOTICE_01"})
{}

void SewingRoom::spriteSheetLoaded()
{
	m_Board.PutUp();
	SpecialRoom::spriteSheetLoaded();
}

void SewingRoom::EnterAtHome()
{
	// The sewing quest is started only once the yarn quest is done; until then the greeting and
	// the yarn quest apply.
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
