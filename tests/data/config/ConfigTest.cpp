/*
 * Checks what GameConfig keeps over a restart and how it answers from lists that the service would
 * send. Several tests write those lists straight into its static members or setters and then ask.
 */
#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "platform/base/Value.h"
#include "tests/RunningGame.h"

class ConfigTest : public RunningGame
{
protected:
	static GameConfig* Config() { return GameConfig::Instance(); }
};

TEST_F(ConfigTest, VolumesAreKeptAndSwitchesAreNot)
{
	GameConfig::SetMusicVolume(0.25, true);
	// The second argument decides whether a volume is stored: the 0.25 above returns after the
	// restart, this 0.5 gives way to 1.
	GameConfig::SetSFXVolume(0.5, false);
	GameConfig::TEST_RATE_APP = DebugSettings::TEST_MICE = true;
	Play("restart");
	EXPECT_EQ(GameConfig::MUSIC_VOLUME, 0.25);
	EXPECT_EQ(GameConfig::SFX_VOLUME, 1);
	EXPECT_FALSE(GameConfig::TEST_RATE_APP || DebugSettings::TEST_MICE);
}

TEST_F(ConfigTest, TransactionNumbersNeverGoBack)
{
	auto nextAfter = [](const char* sList) {
		Config()->SetJewelTransactions(Value::parse(sList));
		return Config()->GetUniqueJewelPurchaseID();
	};
	// The highest number, 9, gives 10. Later lists hold nothing above what was handed out, so
	// counting goes on with 11 and 12; entries without a number are passed over.
	EXPECT_EQ(nextAfter(R"([{"transactionID": 4}, {"transactionID": 9}, {"transactionID": 2}])"), 10);
	EXPECT_EQ(nextAfter("[]"), 11);
	EXPECT_EQ(nextAfter(R"([{"transactionID": 9}, {}, 7])"), 12);
}

TEST_F(ConfigTest, RewardsAreFoundByTheirDay)
{
	GameConfig::DailyRewards = Value::parse(R"([{"day": 1}, {"day": 3}, {"day": 5}])");
	// Days are asked for from zero: 2 means day 3, at index 1. After day 5 nothing follows, and
	// 2000 is the answer.
	EXPECT_EQ(GameConfig::GetRewardItem(2), &GameConfig::DailyRewards[1]);
	EXPECT_EQ(GameConfig::GetRewardItem(1), nullptr);
	EXPECT_EQ(GameConfig::getNextRewardDay(2), 5);
	EXPECT_EQ(GameConfig::getNextRewardDay(4), 2000);
}

TEST_F(ConfigTest, ARewardsPictureIsNeverFetchedToAPlaceOutsideTheData)
{
	Play(
		R"(service patch CC_GetGameFlags {"daily_rewards":[{"index":0,"day":2,"items":[{"type":"costume","filename":"../x"}]}]}
		run parts/next_start.play
		expect trace "refused a picture's name: ../x"
	)");
}

TEST_F(ConfigTest, AHomeThatIsSellingOutIsAnnouncedOnce)
{
	GameConfig::SecondHomes =
		Value::parse(R"([{"numleft": 0}, {"numleft": 21}, {"numleft": 15}, {"numleft": 5}])");
	// With 0 or 21 left a home is passed over. Home 2 is named once, and home 3 only after home 2
	// is owned.
	EXPECT_EQ(GameConfig::GetSecondHomeSellingOut(), 2);
	EXPECT_EQ(GameConfig::GetSecondHomeSellingOut(), -1);
	Inventory::Instance()->SetItem(InventoryItem::kiSecondHome + 2, 1);
	EXPECT_EQ(GameConfig::GetSecondHomeSellingOut(), 3);
}
