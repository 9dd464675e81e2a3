/*
 * Carries out each occasion by passing it on to the menu, ghost, HUD, quests or challenges
 * concerned. These are the defaults, which an object given to Replace() can override.
 */
#include "game/play/Occasions.h"

#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/challenge/SeasonalChallengeManager.h"
#include "goals/quest/QuestManager.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"

static Occasions s_AllOfThem;
// The address of a static object is a constant, so Instance() works even during start-up.
Occasions* Occasions::s_pInstance = &s_AllOfThem;

// The menu's pointer turns into the answer: null is false.
bool Occasions::Celebrate(const std::string& sMenu) { return RunMenu(sMenu); }

bool Occasions::Introduce(int iMessage, GhostMessageOptions options)
{
	return Ghost::Instance()->ShowMessage(iMessage, std::move(options));
}

void Occasions::IntroduceNeighbours() { HudManager::Instance()->GetFriendsBar()->ExtendForNewPlayers(); }

void Occasions::StartQuests(int iLevel) { Quests().TriggerMissedQuests(iLevel); }

void Occasions::StartChallenges() { SeasonalChallengeManager::Instance()->SetupChallenges(); }

void Occasions::TellNews() { GameMain::Instance()->ShowAnnouncementDialog(); }
