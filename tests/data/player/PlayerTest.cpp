/*
 * Checks the player's record in the running game: what a save carries, how a load catches up on
 * time, and what becomes of coins and jewels when something interrupts. Tests change PlayerStats
 * directly and use Play to let the game and the service run on. Saves are differences:
 * StoreServerDataObject makes the present values the baseline, and GetAsServerDataObject then
 * reports what has moved away from it.
 */
#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "goals/grocer/ChallengeManager.h"
#include "platform/base/Members.h"
#include "screens/ghost/Ghost.h"
#include "tests/RunningGame.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"
#include "world/object/PiggyBank.h"

namespace {
PlayerStats& Me() { return *PlayerStats::Instance(); }

// Whatever the order of the members.
nlohmann::json Plain(const Value& value) { return nlohmann::json::parse(value.dump()); }

// A new player who has moved in, and whose first saves are done.
class Player : public RunningGame
{
protected:
	void SetUp() override
	{
		RunningGame::SetUp();
		Play("run parts/moved_in.play\nwait 8");
	}
	// What a save would carry now.
	static nlohmann::json TakeDelta()
	{
		// The difference must be taken before the baseline moves; the other way round it would be
		// empty.
		const Value delta = Me().GetAsServerDataObject();
		Me().StoreServerDataObject();
		return Plain(delta);
	}
	// As the loading of a house does it.
	static void Load(const Value& record)
	{
		// The order matters: the record brings the old stamps, UpdateTimeStamp sets the present,
		// and ProgressFromLastSession then works out the absence between the two.
		Me().InitFromServerData({{"player", Value::array({record})}});
		Me().UpdateTimeStamp();
		GameMain::Instance()->ProgressFromLastSession(true);
	}
	static int32_t Now()
	{
		Me().UpdateTimeStamp();
		return Me().GetTimeStampAsSeconds();
	}
};

TEST_F(Player, ASaveIsTheDifferenceToTheLast)
{
	// The clock is frozen and the changes below don't run the game, so this second stays the
	// present one until the bed timer's step moves the clock.
	const int32_t iNow = Me().GetEstimatedServerTime();
	const struct
	{
		std::function<void()> change;
		nlohmann::json delta;
	} aSteps[] = {
		{[] {}, nullptr},
		{[] { Me().AddCoins(5), Me().UseEnergy(2), Me().AddXP(7); },
		 {{"Coins", 1505}, {"Energy", 28}, {"Experience", 7}}},
		{[] { Me().AddCoins(5), Me().UseCoins(5), Me().AddPremiumCurrency(9, "", {.bSaveNow = false}); },
		 nullptr},
		{[] { Me().m_iLevel = 4, Me().m_bDogUnlocked = true; }, {{"CurrentLevel", 4}, {"DogUnlocked", 1}}},
		{[] { Me().m_iLevel = 0, Me().m_bDogUnlocked = false; }, nullptr},
		{[] { Me().SetHorseName("Bramble", 1); }, {{"HorseName2", "Bramble"}}},
		{[] { Me().SetHorseName("", 1); }, nullptr},
		{[] { Me().m_lastRadioTime = Date(1772352000123.0); }, {{"LastRadioTime", 1772352000123}}},
		{[] { Me().m_lastRadioTime = PlayerStats::NullDate(); }, {{"LastRadioTime", 0}}},
		{[] { ChallengeManager::Instance()->GetChallenge(2)->SetOrderTime(5000); },
		 {{"CraftingOrderTime", 5000}}},
		{[] { Me().HireCleaner(3); }, {{"CleanerTimeStamp", iNow}, {"CleanerState", 3}}},
		{[] { Me().ForceBankDeposit(); }, {{"BankDepositTimeStamp", iNow}}},
		{[] { Me().StartBedTimer(), Clock::Step(5000), Me().StartBedTimer(); }, {{"BedTimeStamp", iNow}}},
		{[] {}, nullptr},
	};
	// Each step is measured against the one before. Adding and using 5 coins cancels out, and
	// jewels never show in these differences. A level back at 0, a flag back at false and an
	// emptied name are not sent, while a cleared date is sent as 0. The second StartBedTimer, five
	// seconds later, doesn't move the stamp of a timer that is running.
	for (const auto& step : aSteps) {
		step.change();
		EXPECT_EQ(TakeDelta(), step.delta) << "step " << &step - aSteps;
	}

	EXPECT_TRUE(Me().GetAsServerDataObjectVisitingMode().is_null());
	Me().AddXP(1);
	Me().AddCoins(1);
	// On a visit the coin is carried, 1505 + 1, but the experience is not.
	EXPECT_EQ(Me().GetAsServerDataObjectVisitingMode(), (Value{{"Coins", 1506}}));
}

TEST_F(Player, AllThatIsSavedComesBack)
{
	const Date first = Me().m_firstLoginTime, radio(1772352000123.0);
	Me().m_iHouseLevel = 2, Me().m_iMiceRemaining = 3, Me().m_bOvenUnlocked = true;
	Me().m_lastRadioTime = radio;
	Me().SetHorseName("Bramble", 2);
	Me().StartSofaTimer();
	// The wait lets the save go out; the new date then makes the restart happen later, so the
	// sofa's timer has partly run down. The bed's was never started and stays at 0.
	Play("wait 8\ndate 2026-03-01 08:30");
	RestartToPlay();

	EXPECT_EQ(
		std::tuple(Me().m_iHouseLevel, Me().m_iMiceRemaining, Me().m_bOvenUnlocked, Me().m_bDogUnlocked),
		std::tuple(2, 3, true, false));
	EXPECT_EQ(Me().m_firstLoginTime, first);
	EXPECT_EQ(Me().m_lastRadioTime, radio);
	EXPECT_EQ(Me().m_GiftCountdownDate.year(), PlayerStats::NULL_DATE_YEAR);
	EXPECT_EQ(Me().GetHorseName(2), "Bramble");
	EXPECT_NEAR(Me().m_pSofaInteractionTimer->m_fTimer, 1800, 30);
	EXPECT_EQ(Me().m_pBedInteractionTimer->m_fTimer, 0);
}

TEST_F(Player, TimersCatchUpButNeverRunBackwards)
{
	// A point of energy takes 180 seconds and the bed 3600. After 200 seconds one point is in and
	// 20 seconds count towards the next, leaving 160. At exactly 1800 the tenth point is due but
	// not yet added, hence 19 with 0 to go. The cap of 30 stops the gain but doesn't cut 32 down,
	// and a stamp in the future starts both timers afresh.
	const struct
	{
		int iAgo, iEnergyBefore, iEnergy;
		double fToNextPoint, fBed;
	} aCases[] = {
		{200, 10, 11, 160, 3400}, {1800, 10, 19, 0, 1800},	   {100000, 10, 30, 0, 0},
		{7200, 32, 32, 0, 0},	  {-86400, 10, 10, 180, 3600},
	};
	for (const auto& [iAgo, iEnergyBefore, iEnergy, fToNextPoint, fBed] : aCases) {
		Load({{"Energy", iEnergyBefore}, {"EnergyTimeStamp", Now() - iAgo}, {"BedTimeStamp", Now() - iAgo}});
		EXPECT_EQ(Me().m_iEnergy, iEnergy) << iAgo;
		EXPECT_EQ(Me().m_fEnergyTimer, fToNextPoint) << iAgo;
		EXPECT_EQ(Me().m_pBedInteractionTimer->m_fTimer, fBed) << iAgo;
		// Only a start that lay ahead is put right.
		EXPECT_EQ(TakeDelta().contains("BedTimeStamp"), iAgo < 0) << iAgo;
	}
}

TEST_F(Player, RentTimeCountsOnceWhenAHouseIsLoadedAgain)
{
	// A rent period is 1800 seconds, so 800 are left. The second load must work that out anew, not
	// take the 1000 off again.
	const int32_t iDeposit = Now() - 1000;
	for (int iLoad = 0; iLoad < 2; ++iLoad) {
		Load({{"BankDepositTimeStamp", iDeposit}});
		EXPECT_EQ(Me().m_fBankDepositTimer, 800);
	}
	// This runs through two period ends and one second into the next, leaving 1799. The saved
	// stamp is the start of the running period, one second ago.
	Me().Update(800 + 1800 + 1);
	EXPECT_EQ(Me().m_fBankDepositTimer, 1799);
	EXPECT_EQ(TakeDelta()["BankDepositTimeStamp"], Me().GetEstimatedServerTime() - 1);
}

TEST_F(Player, ALookIntoTheHouseCostsNoRent)
{
	// One period is paid; the second is all but over, and still is at the next load.
	Load({{"BankDepositTimeStamp", Now() - 3500}});
	// Of the 3500 seconds one period takes 1800, and 1700 belong to the second, which leaves 100.
	// Were the present time saved as the stamp, this load would begin again at 1800.
	Load({{"BankDepositTimeStamp", TakeDelta()["BankDepositTimeStamp"].get<int32_t>()}});
	EXPECT_NEAR(Me().m_fBankDepositTimer, 100, 1);
}

TEST_F(Player, AfterTimesThatLayAheadTheNextAbsenceCounts)
{
	const int32_t iNextWeek = Now() + 7 * 86400;
	Value record = {{"Energy", 10}, {"EnergyTimeStamp", iNextWeek}, {"BankDepositTimeStamp", iNextWeek}};
	Load(record);
	// Lays the saved difference over the record, as the service would, so that the second load
	// sees the corrected stamps. The 1000 seconds that follow are then worth five points of energy
	// and leave 800 of the rent period.
	record.update(Value(TakeDelta()));
	Clock::Step(1000 * Date::kfSecond);
	Load(record);
	EXPECT_EQ(Me().m_iEnergy, 15);
	EXPECT_NEAR(Me().m_fBankDepositTimer, 800, 1);
}

TEST_F(Player, ARecordFullOfNonsenseReadsAsEmptyAndIsPutRight)
{
	Load({{"Coins", "12"},
		  {"CurrentLevel", Value::array()},
		  {"LastRadioTime", "never"},
		  {"HorseName1", nullptr}});
	// A number written as text is still read, while a list in place of a number gives 0.
	EXPECT_EQ(Me().GetNumCoins(), 12);
	EXPECT_EQ(Me().GetLevel(), 0);
	const nlohmann::json delta = TakeDelta();
	// Nothing else may be sent: the load itself had to fill in these four, because the record
	// lacked them.
	EXPECT_EQ(delta.size(), 4u) << delta;
	for (const char* sKey : {"Energy", "EnergyTimeStamp", "BankDepositTimeStamp", "FirstLoginTime"})
		EXPECT_GT(delta.value(sKey, 0.0), 0) << sKey;
}

TEST_F(Player, ADebtOfOneCoinIsPaidOffAndAFortuneDoesNotTurnRound)
{
	Me().SetNumCoins(0);
	// The purse may fall to -1, and the 50 coins then make 49, so the debt isn't forgotten.
	Me().UseCoins(1);
	Me().AddCoins(50);
	EXPECT_EQ(Me().GetNumCoins(), 49);
	// 49 more than the largest 32-bit number would turn negative; the purse stops at the largest
	// instead.
	Me().AddCoins(INT32_MAX);
	EXPECT_EQ(Me().GetNumCoins(), INT32_MAX);
}

TEST_F(Player, EnergyBeyondTheCapMustBeForced)
{
	Me().UseEnergy(3);
	// 27 + 5 would pass the cap of 30, so the whole gift is refused rather than trimmed to 3. When
	// forced, it goes in full, to 32.
	Me().AddEnergy(5);
	EXPECT_EQ(Me().m_iEnergy, 27);
	Me().AddEnergy(5, true);
	EXPECT_EQ(Me().m_iEnergy, 32);
	Play("relative father Tom\nrelative mother Sue\nrelative sister Eve\nwait 0.1");
	EXPECT_EQ(Me().GetRefillEnergy(), 8);
}

TEST_F(RunningGame, InAnEmptyHouseAJewelBuysOneCoin)
{
	// The price depends on what the house is worth. At 0 a jewel still counts for one coin, so 100
	// missing coins cost 100 jewels.
	ASSERT_EQ(TheHouse().GetHouseValue(), 0);
	Ghost::Instance()->Reset();
	Me().SetNumCoins(0);
	EXPECT_FALSE(Me().EnoughCoins(100));
	Play("wait for \"buy 100 for 100 jewels?\" 2");
}

TEST_F(Player, MissingCoinsAreOfferedForJewels)
{
	Play("coins 0");
	const auto ask = [&](int32_t iCost, const std::string& sText, const std::string& sAnswer) {
		EXPECT_FALSE(Me().EnoughCoins(iCost));
		Play("wait for \"" + sText + "\"\nwait 2\npicture coin_offer\ntouch \"" + sAnswer + "\"\nwait 2");
	};
	ask(1, "just one coin short", "CANCEL");
	// The player has 50 jewels, so the offer is made but BUY ends in a refusal, and both balances
	// stay as they were.
	ask(900000, "buy 900000 for 250 jewels?", "BUY");
	Play("wait for \"you don't have enough jewels\"\nwait 2\ntouch \"OK\"\nwait 2\nexpect coins 0\nexpect "
		 "jewels 50");

	// A little more than twenty jewels buy.
	const int32_t iCost = 20 * Me().CalculateJewelWorth() + 1;
	// A jewel must be worth more than one coin here, or the price would be 21 without any rounding
	// up. The purchase leaves 50 - 21 = 29 jewels.
	ASSERT_GT(iCost, 21);
	ask(iCost, "for 21 jewels?", "BUY");
	RestartToPlay();
	EXPECT_EQ(Me().GetNumCoins(), iCost);
	EXPECT_EQ(Me().GetPremiumCurrency(), 29);
}

TEST_F(Player, WithoutEnergyTheGhostExplainsAndPlayGoesOn)
{
	Play("energy 0\nwait 1");
	EXPECT_FALSE(Me().EnoughEnergy(1));
	Play("wait for \"need a little energy\"\nwait 2\npicture out_of_energy\ntouch \"CANCEL\"\nwait 2");
	EXPECT_EQ(GameMain::Instance()->GetCurrentGameState(), GameMain::kiGameStateRunning);
	EXPECT_TRUE(TheHouse().GetCurrentRoom()->isActive());
}

TEST_F(Player, EachJewelChangeIsRecordedWithTheBalanceBeforeIt)
{
	Me().AddPremiumCurrency(5, "Quest", {.bSaveNow = false});
	Me().UsePremiumCurrency(0, "Nothing", {.bSaveNow = false});
	Me().UsePremiumCurrency(20, "Skip", {.bSaveNow = false});
	Me().AddPremiumCurrency(0, "Pity", {.bSaveNow = false});
	// They outlast a reload, so the balance must still count them.
	Load({{"PremiumCurrency", 50}});
	// The service's 50 doesn't know of the changes still waiting, so they are added on top: 50 + 5
	// - 20 = 35.
	EXPECT_EQ(Me().GetPremiumCurrency(), 35);

	// Using 0 jewels leaves no record and takes no number, while a gift of 0 does both. Gifts and
	// purchases share one count, so the purchase between the two gifts has number 1. Reading a
	// list empties it, as the last check shows.
	EXPECT_EQ(Me().GetPremiumRewardsAsArray(), Value::parse(R"([
		{"amount": 5, "initial_balance": 50, "description": "Quest", "unique_id": 0},
		{"amount": 0, "initial_balance": 35, "description": "Pity", "unique_id": 2}])"));
	EXPECT_EQ(
		Me().GetPremiumPurchasesAsArray(),
		Value::parse(R"([{"amount": -20, "initial_balance": 55, "description": "Skip", "unique_id": 1}])"));
	EXPECT_EQ(Me().GetPremiumRewardsAsArray(), Value::array());
}

TEST_F(Player, ImmediateJewelChangesGoOneAfterTheOther)
{
	// The first answer takes three seconds. After two, only one request is out and only its 10
	// jewels are gone; the others wait their turn, so that each names the balance left by the one
	// before: 40, 43, then 47.
	Play("service forget\nservice delay CC_UJ 1 3000");
	Me().UsePremiumCurrency(10, "First", {.bImmediate = true});
	Me().AddPremiumCurrency(3, "Second", {.bImmediate = true});
	Me().AddPremiumCurrency(4, "Third", {.bImmediate = true});
	Play("wait 2\nexpect sent CC_UJ 1\nexpect jewels 40\n"
		 "wait 3\nexpect sent CC_UJ 3\nexpect last CC_UJ/CC_old_jewels 43\nexpect jewels 47\n"
		 "expect saved player/0/PremiumCurrency 47");
}

TEST_F(Player, AJewelChangeThatFailsIsNotSentAgain)
{
	for (const bool bJournal : {true, false}) {
		GameConfig::USE_LOCAL_SAVING = bJournal;
		const int32_t iBefore = Me().GetPremiumCurrency();
		// The service has booked the change although the game hears nothing, as the balance after
		// the restart shows. A second sending could take the 10 jewels twice, which is why RETRY
		// must not be offered.
		Play("service forget\nservice drop CC_UJ");
		Me().UsePremiumCurrency(10, "Skip", {.bImmediate = true});
		Play("wait for \"SAVE ERROR\" 200\nwait 1\nexpect no \"RETRY\"\ntouch \"RESTART\"\nwait 1\n"
			 "wait until state playing\nexpect sent CC_UJ 1");
		EXPECT_EQ(Me().GetPremiumCurrency(), iBefore - 10);
	}
}

TEST_F(Player, WhatIsLostWithARestartIsNotPaidFor)
{
	Play("item Carrot +1");
	// Neither the carrot nor its price has been saved, so the restart must undo both together.
	Me().UsePremiumCurrency(20, "A carrot", {.bSaveNow = false});
	GameMain::Instance()->RestartGame();
	Play("wait 0.1\nwait until state playing\nwait 8\nexpect item Carrot 0\nexpect jewels 50\n"
		 "expect saved player/0/PremiumCurrency 50");
}

TEST_F(Player, TheStartValuesOfASignInAreNeverSavedOverThePurse)
{
	Play("coins 9000\nwait 8");
	// Puts the start values in the purse, as during a sign-in. The eight seconds after it would be
	// enough for a save, and it must not carry them.
	Me().ResetData();
	Play("wait 8\nexpect saved player/0/Coins 9000");
}

// The owner has tapped her full piggy bank: the first coins are in flight, the others have yet to spill.
class CollectingRent : public InstalledGame
{
protected:
	void SetUp() override
	{
		// The collection is stopped 0.15 seconds in, with two pickups out and none counted, so
		// that whatever interrupts it has to account for the full 2500 coins.
		Play("host android\nrun parts/at_home.play\ncoins 0");
		TheHouse().GetRoomByID(8)->m_pBank->SetBankSize(PiggyBank::BANK_SIZE_MEDIUM);
		TheHouse().GetRoomByID(8)->m_pBank->SetMoney(2500);
		Play("wait 8\nwork collect Ada\nwait 0.15\nexpect pickups 2\nexpect coins 0");
	}
};

TEST_F(CollectingRent, NoCoinIsLostWhenTheAppNeverReturnsFromTheBackground)
{
	Play("pickup xp 7 300 420\npickup jewels 4 840 420");
	// The app may be ended after this without another call, so the pickups in flight and the
	// unspilled coins must be settled and saved here. The 4 jewels bring the balance to 54.
	GameMain::Instance()->onAppDeactivate();
	RestartToPlay();
	Play("expect coins 2500\nexpect bank Ada 0\nexpect xp 7\nexpect jewels 54");
}

// The game carries on after the background, so what was settled on leaving must not be paid again
// by coins that go on flying.
TEST_F(CollectingRent, NoCoinIsPaidTwiceWhenItDoes) { Play("background 5\nwait 10\nexpect coins 2500"); }

TEST_F(CollectingRent, NoCoinIsLostOnTheWayToANeighbour)
{
	Play("visit uid_Nessa\nwait 1\nwait until state playing\nwait 10\n"
		 "go_home\nwait 1\nwait until state playing\nexpect coins 2500\nexpect bank Ada 0");
}

TEST_F(Player, TheFirstAbsenceEarnsRent)
{
	Play("supply\nwait 8"); // somebody in want pays no rent
	Clock::Step(2 * Date::kfHour);
	RestartToPlay();
	Play("wait until saved room/RoomID=8/BankMoney > 50");
}

TEST_F(Player, ASetClockIsNoticedButALongSessionIsNot)
{
	Clock::Step(8 * Date::kfDay);
	EXPECT_FALSE(Me().DetectTimeCheat());
	EXPECT_TRUE(Me().TimestampValid(Clock::Now() - 6 * Date::kfDay));
	EXPECT_FALSE(Me().TimestampValid(Clock::Now() - 8 * Date::kfDay));
	const double fNow = Clock::Now();
	// Step stands for time that really passes, and even eight days of it raise no suspicion.
	// SetNow moves only the date, and 25 hours either way are noticed.
	for (const double fHours : {25, -25}) {
		Clock::SetNow(fNow + fHours * Date::kfHour);
		EXPECT_TRUE(Me().DetectTimeCheat());
	}
}

TEST_F(Player, AVisitHasFiveGoodTurnsAndTheServiceHearsOfEach)
{
	GameMain::Instance()->VisitNeighbour("uid_Nessa", false);
	// The first report of a turn gets lost and has to be sent again, hence two sent for a single
	// turn.
	Play("wait 1\nwait until state playing\nservice forget\nservice lose CC_U_NI");
	ASSERT_TRUE(QMR::m_bVisitingMode);
	ASSERT_TRUE(Me().CanUseInteraction());
	Me().UseNeighbourInteraction();
	Play("wait 40\nexpect sent CC_U_NI 2");
	EXPECT_EQ(Me().m_iMaxEnergy, 30) << "however large Nessa's family is";
	// Together with the turn above these make five, after which no more is allowed.
	for (int i = 0; i < 4; ++i)
		Me().UseNeighbourInteraction();
	EXPECT_FALSE(Me().CanUseInteraction());
	GameMain::Instance()->PopMenu(); // her thanks
	Play("wait for \"Not enough visit energy\"");

	RestartToPlay();
	GameMain::Instance()->VisitNeighbour("uid_Nessa", false);
	Play("wait 1\nwait until state playing");
	EXPECT_EQ(Me().GetNumNeighbourInteractions(), 0);
}

TEST_F(InstalledGame, NothingOfTheLastAccountGoesToTheNext)
{
	Play("social_login 1234\nunpacked\nstart\nwait until state first_login\ntouch 568 384\n"
		 "wait until state playing\nrun parts/moved_in.play\nwait 8\nitem Carrot 3\nunlock Corn");
	// These jewels and the pickup below are left unsaved on purpose: the next account must show
	// its own 50, with neither added.
	Me().AddPremiumCurrency(500, "Unsaved", {.bSaveNow = false});
	Play("pickup jewels 4 840 420");

	// Not even when the new player's document lacks the lists that would replace them.
	Play("service patch CC_GHD {\"inventory\":0,\"unlocks\":0}\nservice forget\n"
		 "log_out\nwait until state first_login\ntouch 568 484\nwait until state playing\nwait 8\n"
		 "expect last CC_CPD/CC_PlayerRecord/Coins 1500\nexpect last CC_CPD/CC_PlayerRecord/CurrentLevel 0\n"
		 "expect item Carrot 0\nexpect unlocked Corn no\nexpect saved player/0/PremiumCurrency 50");
	// With the lists missing from the new document nothing would overwrite the old inventory, so
	// signing out has to clear it.
	EXPECT_FALSE(Inventory::Instance()->HasItem(InventoryItem::kiTutorialComplete));
}
} // namespace
