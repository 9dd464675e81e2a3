#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/ConsumableSettings.h"
#include "platform/base/Date.h"
#include "platform/base/Value.h"
#include "tests/RunningGame.h"

class ConfigTest : public RunningGame
{
protected:
	static GameConfig* Config() { return GameConfig::Instance(); }
	static Inventory* Items() { return Inventory::Instance(); }
	static int32_t Now() { return PlayerStats::Instance()->GetEstimatedServerTime(); }
};

TEST_F(ConfigTest, VolumesAreKeptAndSwitchesAreNot)
{
	GameConfig::SetMusicVolume(0.25, true);
	GameConfig::SetSFXVolume(0.5, false);
	GameConfig::TEST_RATE_APP = DebugSettings::TEST_MICE = true;
	Play("restart");
	EXPECT_EQ(GameConfig::MUSIC_VOLUME, 0.25);
	EXPECT_EQ(GameConfig::SFX_VOLUME, 1);
	EXPECT_FALSE(GameConfig::TEST_RATE_APP || DebugSettings::TEST_MICE);
}

TEST_F(ConfigTest, ARatingIsAskedForOnlyOfAPlayerWhoKnowsTheGame)
{
	auto asksAfter = [&](int iDays) {
		Clock::SetNow(Script::kfFirstDay + iDays * Date::kfDay);
		Config()->Init();
		return Config()->ShowRateApp();
	};
	EXPECT_FALSE(asksAfter(0));
	EXPECT_FALSE(asksAfter(3)) << "at the first level";
	Play("level 6");
	EXPECT_FALSE(asksAfter(2));
	EXPECT_TRUE(asksAfter(3));
	EXPECT_TRUE(Config()->ShouldShowRateApp());
	EXPECT_FALSE(Config()->ShowRateApp()) << "twice in one visit";
	EXPECT_FALSE(Config()->ShouldShowRateApp(true));

	EXPECT_TRUE(asksAfter(7));
	Config()->PostPoneRateApp();
	EXPECT_FALSE(asksAfter(9));
	EXPECT_TRUE(asksAfter(10));
	Config()->DisabledRateApp(true);
	EXPECT_FALSE(asksAfter(100));
}

TEST_F(ConfigTest, OnlyNewerTermsAreShown)
{
	for (auto [iAccepted, iOfServer, bShown] :
		 {std::tuple{0, 1, true}, {2, 2, false}, {2, 3, true}, {0, 0, false}})
	{
		Items()->SetItem(InventoryItem::kiTermsAccepted, iAccepted);
		GameConfig::SERVER_TERMS_VERSION = iOfServer;
		EXPECT_EQ(GameConfig::ShouldShowTerms(), bShown) << iAccepted << " of " << iOfServer;
	}
}

TEST_F(ConfigTest, TransactionNumbersNeverGoBack)
{
	auto nextAfter = [](const char* sList) {
		Config()->SetJewelTransactions(Value::parse(sList));
		return Config()->GetUniqueJewelPurchaseID();
	};
	EXPECT_EQ(nextAfter(R"([{"transactionID": 4}, {"transactionID": 9}, {"transactionID": 2}])"), 10);
	EXPECT_EQ(nextAfter("[]"), 11);
	EXPECT_EQ(nextAfter(R"([{"transactionID": 9}, {}, 7])"), 12);
}

TEST_F(ConfigTest, RewardsAreFoundByTheirDay)
{
	GameConfig::DailyRewards = Value::parse(R"([{"day": 1}, {"day": 3}, {"day": 5}])");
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
	EXPECT_EQ(GameConfig::GetSecondHomeSellingOut(), 2);
	EXPECT_EQ(GameConfig::GetSecondHomeSellingOut(), -1);
	Items()->SetItem(InventoryItem::kiSecondHome + 2, 1);
	EXPECT_EQ(GameConfig::GetSecondHomeSellingOut(), 3);
}

TEST_F(ConfigTest, ABabyWantsBurpingOnceAnHour)
{
	EXPECT_TRUE(GameConfig::BabyGameAvailable());
	for (int iAgo : {3599, 3600}) {
		Items()->SetItem(InventoryItem::kiItemBabyMGTS, Now() - iAgo);
		EXPECT_EQ(GameConfig::BabyGameAvailable(), iAgo == 3600);
	}
}

TEST_F(ConfigTest, JuiceCuresForThreeDays)
{
	auto state = [] { return Items()->GetNumItem(InventoryItem::kiItemIllPersonState); };
	Items()->SetItem(InventoryItem::kiItemIllPersonState, 1);
	Items()->SetItem(InventoryItem::kiItemIllPersonNeed, 6);
	EXPECT_EQ(GameConfig::GetJuiceSettings(), nullptr);
	Items()->SetItem(InventoryItem::kiItemIllPersonNeed, 4);
	EXPECT_NE(GameConfig::GetIllJuiceName().find("Peach"), std::string::npos);
	GameConfig::UseIllJuice();
	EXPECT_EQ(state(), 1) << "without any juice";

	Items()->AddItem(GameConfig::GetJuiceSettings()->m_iInventoryIndex, 1);
	GameConfig::UseIllJuice();
	EXPECT_FALSE(GameConfig::HasIllJuice());
	for (auto [iAgo, iState] : {std::pair{259200, 2}, {259201, 0}}) {
		Items()->SetItem(InventoryItem::kiItemIllPersonTS, Now() - iAgo);
		GameConfig::ProcessIllPerson();
		EXPECT_EQ(state(), iState) << iAgo;
	}
}
