/*
 * Lets a script steer the running game: visit a neighbour and come home, drop pickups, bring up
 * notices, and read back the state of play. The verbs pass their words to GameMain, the
 * CollectableManager or the HudManager and return false when the words do not fit or the game is
 * not ready. The values are read from the live managers whenever they are asked for.
 */
#include "data/player/PlayerStats.h"
#include "debug/PlayVerbs.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "platform/base/Number.h"
#include "platform/script/Script.h"
#include "screens/dialogs/Notices.h"
#include "screens/hud/HudManager.h"
#include "world/collectable/CollectableManager.h"

namespace {
using Words = Script::Words;

GameMain& Game() { return *GameMain::Instance(); }

// visit uid_Harold
bool Visit(const Words& words)
{
	// Refused until the game is loaded, as is going home.
	if (words.size() != 2 || !Game().m_bGameLoaded)
		return false;
	Game().VisitNeighbour(words[1], false);
	return true;
}

bool GoHome(const Words&)
{
	if (!Game().m_bGameLoaded)
		return false;
	Game().GoHome();
	return true;
}

// pickup coins 5 600 400
bool Pickup(const Words& words)
{
	if (words.size() != 5)
		return false;
	// "pickup coins 5 600 400" spawns an amount of 5 at x 600, y 400. The numbers are converted
	// before the kind is looked at, and an unknown kind spawns nothing.
	CollectableManager& pickups = *CollectableManager::Instance();
	int32_t iAmount = ToInt32(ToNumber(words[2]));
	double x = ToNumber(words[3]), y = ToNumber(words[4]);
	if (words[1] == "coins")
		pickups.SpawnCoins(x, y, iAmount);
	else if (words[1] == "xp")
		pickups.SpawnXP(x, y, iAmount);
	else if (words[1] == "energy")
		pickups.SpawnEnergy(x, y, iAmount);
	else if (words[1] == "jewels")
		pickups.SpawnPremiumCurrency(x, y, iAmount);
	else
		return false;
	return true;
}

// The notices that nothing in the game brings up.
bool Notice(const Words& words)
{
	// The lambdas defer the work: building the table shows nothing, and only the chosen entry is
	// called.
	static const std::map<std::string, void (*)()> kaNotices = {
		{"connection_lost", [] { Game().BeginConnectionStateDialog(true); }},
		{"connected", [] { Game().BeginConnectionStateDialog(false); }},
		{"orphan_data", [] { Game().BeginOrphanDataDialog([](bool) {}); }},
		{"old_web_version", [] { Game().BeginOldVersionFBDialog(); }},
		{"login_denied", [] { Game().BeginUserDeniedLogin(); }},
		{"how_to_login", [] { HudManager::Instance()->QueueDialog(New<HowToLoginDialog>()); }},
	};
	// Only the last word counts. A bare "notice" looks itself up, is not in the table, and fails.
	auto notice = kaNotices.find(words.back());
	if (notice == kaNotices.end())
		return false;
	notice->second();
	return true;
}

// The order decides when both conditions hold: a notice that stops play is reported as "stopped"
// even while the game state is that of a dialog.
std::string PlayState()
{
	return Game().NoticeStopsPlay()										 ? "stopped"
		   : Game().GetCurrentGameState() == GameMain::kiGameStateDialog ? "held"
																		 : "free";
}
} // namespace

void AddGameVerbs()
{
	Script::AddVerb("visit", Visit);
	Script::AddVerb("go_home", GoHome);
	Script::AddVerb("pickup", Pickup);
	Script::AddVerb("notice", Notice);
	Script::AddValue("play", PlayState);
	// The visiting mode is asked first, so at home the answer is "nobody" whatever ID the game
	// still holds.
	Script::AddValue("visiting", [] { return QMR::m_bVisitingMode ? Game().neighbourVisitID() : "nobody"; });
	Script::AddValue("pickups",
					 [] { return std::to_string(CollectableManager::Instance()->GetNumInFlight()); });
	Script::AddValue("streak",
					 [] { return std::to_string(PlayerStats::Instance()->m_consecutiveDaysPlayed); });
}
