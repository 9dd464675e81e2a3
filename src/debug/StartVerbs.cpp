/*
 * Gives plays the words for what surrounds a start of the game: the device it believes in, the
 * files it finds, the state it enters. Verbs about device and files go to TestHost, the others to
 * the game itself. The state names work both ways, since Enter turns a name into its position and
 * the "state" value turns the current state back into a name; a new game state therefore needs its
 * name at the same place in the list.
 */
#include "data/config/GameConfig.h"
#include "debug/PlayVerbs.h"
#include "debug/TestHost.h"
#include "engine/utility/LocalStorage.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/Loop.h"
#include "platform/base/MissingAssets.h"
#include "platform/script/Script.h"

using Words = Script::Words;

// In the order of QMR::GameState.
static constexpr std::array kaStateNames = {
	"none",		 "loading",		"playing", "signed_out", "reload_house", "reload_player", "first_login",
	"unpacking", "reload_game", "splash",  "connecting", "reloading",	 "device_check"};

// Without its quotation mark; empty when the line is too short.
static std::string Word(const Words& words, size_t i)
{
	// The bool counts as 1 or 0 characters to drop, so a word with a leading quotation mark loses
	// just that.
	return i < words.size() ? words[i].substr(words[i].starts_with('"')) : "";
}

// "stored" or "installed", and a name.
static bool Replace(const Words& words, const std::optional<std::string>& sBytes)
{
	if (Word(words, 1) == "stored")
		return TestHost::ReplaceStored(Word(words, 2), sBytes);
	return Word(words, 1) == "installed" && TestHost::ReplaceInstalled(Word(words, 2), sBytes);
}

static bool Enter(const Words& words)
{
	// The position in the list is the number of the state: "playing" stands third and requests
	// state 2.
	auto name = std::ranges::find(kaStateNames, Word(words, 1));
	if (name != kaStateNames.end())
		QMR::RequestNewGameState(int(name - kaStateNames.begin()));
	return name != kaStateNames.end();
}

// What the options menu does.
static bool LogOut(const Words&)
{
	// The stored login has to go, and the game data be reset, before the restart; otherwise the
	// new start would still find them.
	for (const char* sKey : {"HasAccount", "FacebookLogin", "Login_UserID_Facebook"})
		LocalStorage::Instance()->DeleteItem(sKey);
	GameDataManager::Instance()->Reset();
	GameMain::Instance()->RestartGame();
	return true;
}

void AddStartVerbs()
{
	Script::AddVerb("host", [](const Words& words) { return TestHost::SetKind(Word(words, 1)); });
	Script::AddVerb("unpacked", [](const Words&) { return TestHost::SkipUnpacking(); });
	Script::AddVerb("damage", [](const Words& words) { return Replace(words, "not what it should be"); });
	// An empty optional removes the file, where an empty text would leave an empty one.
	Script::AddVerb("delete", [](const Words& words) { return Replace(words, {}); });
	Script::AddVerb("may_lack", [](const Words& words) {
		// The comma makes the verb succeed once the word count is right.
		return words.size() == 2 && (MissingAssets::Excuse(Word(words, 1)), true);
	});
	Script::AddVerb("reinstall", [](const Words&) { return TestHost::MendInstalled(), true; });
	Script::AddVerb("open_link", [](const Words& words) { return Loop::OpenByURL(Word(words, 1)), true; });
	Script::AddVerb("log_out", LogOut);
	Script::AddVerb("enter_state", Enter);

	Script::AddValue("state", [] { return kaStateNames[QMR::GetGameState()]; });
	Script::AddValue("packs", [] { return std::to_string(GameConfig::ASSETS_VERSION); });
}
