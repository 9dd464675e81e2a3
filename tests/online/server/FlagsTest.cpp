#include "game/play/GameMain.h"
#include "goals/challenge/SeasonalChallengeManager.h"
#include "tests/online/server/Asking.h"

namespace {
class Flags : public Asking
{
protected:
	// True when the sign-in goes on.
	bool Take(const std::string& sReply)
	{
		bool bGoesOn = false;
		GameMain::Instance()->SetGameFlagsCallback([&] { bGoesOn = true; });
		ServiceTap::Spoil("answer CC_GetGameFlags " + Value::parse(sReply).dump());
		Ask(kiGetGameFlags, "[]");
		GameMain::Instance()->SetGameFlagsCallback(nullptr);
		return bGoesOn;
	}
};
} // namespace

TEST_F(Flags, TuneTheGame)
{
	ASSERT_TRUE(
		Take(R"({"game_flags": {"terms_version": 3, "call_delay": 2.5, "local_push": 0, "tapjoy_enabled": 1,
		"server_logging": 2, "max_static_chars": 3, "save_plot_split": 7, "split_save_data": 1, "disable_new_loader": 1}})"));
	EXPECT_EQ(GameConfig::SERVER_TERMS_VERSION, 3);
	EXPECT_EQ(GameConfig::SERVER_CALL_DELAY, 0.025);
	EXPECT_FALSE(GameConfig::LOCAL_PUSH_ENABLED || GameConfig::LOG_SERVER_CALLS ||
				 GameConfig::USE_NEW_LOADER);
	EXPECT_TRUE(GameConfig::TAPJOY_ENABLED && GameConfig::SPLIT_SAVE_DATA);
	EXPECT_EQ(GameConfig::MAX_LOADED_CLOTHES, 4);
	EXPECT_EQ(GameConfig::SAVE_PLOT_SPLIT, 7);

	// Numbers that are not named fall to 0; switches stay.
	ASSERT_TRUE(Take(R"({"game_flags": {"max_static_chars": 1}})"));
	EXPECT_EQ(GameConfig::SERVER_TERMS_VERSION + GameConfig::SAVE_PLOT_SPLIT + GameConfig::SERVER_CALL_DELAY,
			  0);
	EXPECT_TRUE(GameConfig::TAPJOY_ENABLED);
	EXPECT_EQ(GameConfig::MAX_LOADED_CLOTHES, 4);
}

TEST_F(Flags, EachStoreReadsItsOwn)
{
	const struct
	{
		bool m_bAndroid, m_bAmazon, m_bSavesLocally, m_bOfflineDisabled;
	} kaStores[] = {{false, false, true, false}, {true, false, false, true}, {true, true, false, false}};
	for (const auto& store : kaStores) {
		GameConfig::IS_ANDROID = store.m_bAndroid, GameConfig::IS_IOS = !store.m_bAndroid;
		GameConfig::IS_AMAZON_STORE = store.m_bAmazon;
		GameConfig::USE_LOCAL_SAVING = GameConfig::DISABLE_OFFLINE_MODE = false;
		Take(R"({"game_flags": {"enable_local_saving_ios": 1, "enable_local_saving_android": 1,)"
			 R"("disable_offline_mode_android": 1}})");
		EXPECT_EQ(GameConfig::USE_LOCAL_SAVING, store.m_bSavesLocally);
		EXPECT_EQ(GameConfig::DISABLE_OFFLINE_MODE, store.m_bOfflineDisabled);
	}
}

TEST_F(Flags, DailyRewardsComeInTheirOrder)
{
	for (const auto& [sIndexes, sOrder] : {std::pair("[2, 0, 1]", "120"),
										   {"[0, 5, 1]", "02"},
										   {"[1, 0, 1]", "102"},
										   {"[-1, null, 1e99, 0.5, 0]", "4"}})
	{
		Value rewards;
		for (const Value& index : Value::parse(sIndexes))
			rewards.push_back({{"index", index}, {"day", rewards.size()}});
		Take(Value{{"daily_rewards", rewards}}.dump());
		std::string sDays;
		for (const Value& reward : GameConfig::DailyRewards)
			sDays += TextOf(reward, "day");
		EXPECT_EQ(sDays, sOrder) << sIndexes;
	}
}

TEST_F(Flags, TablesThatAreMissingOrOfAnotherKindAreEmpty)
{
	Ask(kiGetGameFlags, "[]");
	EXPECT_GT(GameConfig::GetJewelPrice("Pets"), 0);
	EXPECT_FALSE(GameConfig::SecondHomes.empty() || GameConfig::DailyRewards.empty());
	for (
		const char* sReply :
		{"{}",
		 R"({"game_flags": [], "jewel_prices": 4, "second_home": {"a": 1}, "daily_rewards": "x", "challenges": 1})",
		 R"({"game_flags": {"android_blacklist": [3, null], "call_delay": "soon", "max_static_chars": 2147483647}})"})
	{
		EXPECT_TRUE(Take(sReply));
		EXPECT_EQ(GameConfig::GetJewelPrice("Pets"), 0);
		EXPECT_EQ(GameConfig::SecondHomes, Value::array());
		EXPECT_EQ(GameConfig::DailyRewards, Value::array());
		EXPECT_EQ(SeasonalChallengeManager::Instance()->GetChallengeObj(), Value::array());
	}
}
