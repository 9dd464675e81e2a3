/*
 * Copies the service's flags into the global settings and then decides whether this build may go
 * on. Settings for any build are taken first, so they hold even for one that is turned away. Next
 * come the list of blocked versions and the lowest version allowed. Only a build that passes both
 * takes the remaining limits and runs the waiting callback.
 */
#include "game/play/GameFlags.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "online/ad/CrossPromotionalManager.h"
#include "platform/base/Members.h"

namespace {
// Pairs a flag's name with the setting it fills, so a new plain number needs just one more row in
// a table below.
struct Number
{
	const char* m_sName;
	int32_t* m_pSetting;
};

constexpr Number kaNumbers[] = {
	{"terms_version", &GameConfig::SERVER_TERMS_VERSION},
	{"churn_jewels", &GameConfig::CHURN_JEWELS},
	{"binary_assets_version", &GameConfig::BINARY_ASSETS_VERSION},
	{"save_timeout", &GameConfig::SAVE_TIMEOUT},
	{"save_retry_time", &GameConfig::SAVE_RETRY_TIME},
};
constexpr Number kaNumbersOfCurrentBuild[] = {
	{"save_rooms_split", &GameConfig::SAVE_ROOMS_SPLIT},
	{"save_furniture_split", &GameConfig::SAVE_FURNITURE_SPLIT},
	{"save_plot_split", &GameConfig::SAVE_PLOT_SPLIT},
	{"save_inventory_split", &GameConfig::SAVE_INVENTORY_SPLIT},
	{"save_quest_split", &GameConfig::SAVE_QUEST_SPLIT},
	{"save_unlocks_split", &GameConfig::SAVE_UNLOCKS_SPLIT},
	{"save_func_obj_split", &GameConfig::SAVE_FUNC_OBJ_SPLIT},
	{"max_offline_save_attempts", &GameConfig::MAX_OFFLINE_SAVE_ATTEMPTS},
};

void Copy(const Value& flags, std::span<const Number> aNumbers)
{
	// Writes every setting in the table without asking whether the flag was sent, unlike Says
	// below.
	for (const Number& number : aNumbers)
		*number.m_pSetting = IntOf(flags, number.m_sName);
}

// A switch that the flags don't mention stays as it is.
bool Says(const Value& flags, const std::string& sName, int iValue)
{
	return Has(flags, sName) && RealOf(flags, sName) == iValue;
}

// Some flags come once for each store.
std::string Store()
{
	return !GameConfig::IS_ANDROID ? "ios" : GameConfig::IS_AMAZON_STORE ? "amazon" : "android";
}

void TakeForAnyBuild(const Value& flags)
{
	Copy(flags, kaNumbers);
	GameConfig::SERVER_CALL_DELAY = RealOf(flags, "call_delay") / 100;
	// With |= and &= a flag can move a switch one way only: logging can be turned on here but not
	// off, and local push off but not on.
	GameConfig::LOG_SERVER_CALLS |= Says(flags, "server_logging", 1);
	GameConfig::LOCAL_PUSH_ENABLED &= !Says(flags, "local_push", 0);
	GameConfig::LOG_OFFLINE_MODE |= FlagOf(flags, "enable_offline_logging");
	GameConfig::TAPJOY_ENABLED |= Says(flags, "tapjoy_enabled", 1);
	CrossPromotionalManager::Instance()->SetActive(FlagOf(flags, "pond_promo_active"));

	GameConfig::USE_LOCAL_SAVING |= Says(flags, "enable_local_saving_" + Store(), 1);
	// Comes after the line that may turn local saving on, so that the ban wins when both flags are
	// set.
	if (Says(flags, "disable_offline_mode_" + Store(), 1)) {
		GameConfig::USE_LOCAL_SAVING = false;
		GameConfig::DISABLE_OFFLINE_MODE = true;
	}
}

void TakeForCurrentBuild(const Value& flags)
{
	Copy(flags, kaNumbersOfCurrentBuild);
	GameConfig::SPLIT_SAVE_DATA = FlagOf(flags, "split_save_data");
	GameConfig::USE_NEW_LOADER &= !Says(flags, "disable_new_loader", 1);
	// One more than the flag says: 4 gives 5. Values of 1 or less leave the setting alone, and the
	// cap keeps the largest 32-bit number from overflowing when 1 is added.
	if (const int32_t iPeople = IntOf(flags, "max_static_chars"); iPeople > 1)
		GameConfig::MAX_LOADED_CLOTHES = 1 + std::min(iPeople, INT32_MAX - 1);
	if (DebugSettings::OVERRIDE_CLOTHE_PEOPLE)
		GameConfig::MAX_LOADED_CLOTHES = 0;
}

bool IsBlocked(const Value& flags)
{
	// A build for neither Android nor iOS is looked up in the amazon list, whereas Store() alone
	// would answer ios.
	const std::string sStore = GameConfig::IS_ANDROID || GameConfig::IS_IOS ? Store() : "amazon";
	return std::ranges::any_of(ListOf(flags, sStore + "_blacklist"), [](const Value& entry) {
		return IntOf(entry, "version") == QMR::kBuildVersionNumber;
	});
}
} // namespace

void GameFlags::SetGameFlags(const Value& document)
{
	// Stands in when the list is empty, so the lookups below need no special case. It must live as
	// long as the reference that may point to it.
	const Value none;
	const std::span<const Value> aFlags = ListOf(document, "game_flags");
	const Value& flags = aFlags.empty() ? none : aFlags[0];
	Trace("TERMS VERSION : " + std::to_string(IntOf(flags, "terms_version")));
	TakeForAnyBuild(flags);

	GameMain& game = *GameMain::Instance();
	if (IsBlocked(flags))
		return game.BeginOldVersionDialog(true);
	// A build equal to the lowest version passes: with a limit of 120, 119 is stopped and 120 goes
	// on.
	if (QMR::kBuildVersionNumber < IntOf(flags, "version_id2_" + Store()))
		return game.BeginOldVersionDialog(false);
	TakeForCurrentBuild(flags);
	// A copy is called, so the callback may replace or clear the stored one while it runs.
	if (const auto goOn = game.m_GotFlagsCallback)
		goOn();
}
