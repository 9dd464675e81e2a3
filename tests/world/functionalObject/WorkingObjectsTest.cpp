/*
 * Checks the household's appliances, the telescope and the hired staff over time: what a saved
 * record turns into, what an absence uses up, what survives a restart and what is charged. Cases
 * feed records or older saves to the manager, move time by direct calls or by setting the clock,
 * and read the result from the objects or through scripted touches. A restart replaces the running
 * game, so objects are looked up again through the manager afterwards.
 */
#include "data/player/inventory/Inventory.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/widgets/ProgressBar.h"
#include "tests/world/house/HouseGame.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/cooldown/Telescope.h"
#include "world/functionalObject/stock/ConsumableObject.h"
#include "world/furniture/FurnitureObject.h"
#include "world/pets/PetManager.h"

namespace {
class WorkingObjects : public HouseGame
{
protected:
	static FunctionalObjectManager& Objects() { return *FunctionalObjectManager::Instance(); }
	static double Now() { return PlayerStats::Instance()->GetEstimatedServerTime(); }
	static Value Record(int iType, int iState, int iItem, double fStamp, int iModel = 0)
	{
		return {{"type", iType},
				{"upgrade_state", iModel},
				{"state", iState},
				{"timestamp", fStamp},
				{"contains_item", iItem}};
	}
	static void Apply(const Value& record) { Objects().InitFromNewServerData(Value::array({record})); }
	// Packs a stock slot as it is saved: row in bits 0 to 7, seconds in bits 8 to 28, version from
	// bit 29. SlotWord(2, 600) is 0x60025802. The row counts from 0, while contains_item counts
	// from 1.
	static uint32_t SlotWord(uint32_t uiRow, uint32_t uiSeconds, uint32_t uiVersion = 3)
	{
		return uiRow | uiSeconds << 8 | uiVersion << 29;
	}
};

TEST_F(WorkingObjects, ARecordThatCannotBeLeavesAnIdleObject)
{
	Toilet& bath = *Objects().m_pToilet;
	// These records fail in different ways: items that name no row, stamps before zero or absurdly
	// far ahead, and states that don't go with the rest. Each must end as an idle bath and not as
	// a full or upgrading one.
	for (const Value& record :
		 {Record(3, 3, 0, Now()), Record(3, 3, 99, Now()), Record(3, 3, -4, Now()),
		  Record(3, 3, 20001, Now()), Record(3, 3, 1, -5), Record(3, 3, 1, 1e300), Record(3, 0, 1, Now()),
		  Record(3, 2, 1, Now()), Record(3, -7, 1, Now()), Record(3, 1, 0, Now(), 7)})
	{
		Apply(record);
		EXPECT_FALSE(bath.Full() || bath.IsUpgrading()) << record;
		EXPECT_EQ(bath.GetState(), Toilet::kiStateIdle) << record;
	}
	// The last record of the loop asked for model 7, of which level 2 is left. This check
	// therefore depends on that record staying last.
	EXPECT_EQ(bath.GetUpgradeLevel(), 2);

	// The table's second slot holds rows of the oven.
	Apply(Record(2, 3, 10003, Now()));
	// 10003 is 10000 for the second slot plus row 3 counted from 1, hence index 2 in the oven's
	// table. The item index itself keeps the offset.
	EXPECT_EQ(Objects().m_pKitchenTable->GetConsumable()->GetImageString(),
			  StockSlots::TableOf("Oven")[2].m_ImageString);
	EXPECT_EQ(Objects().m_pKitchenTable->GetItemIndex(), 10003);

	// The absence begins ten minutes before the film was put on.
	Apply(Record(0, 3, 2, Now()));
	// Three steps of 300 seconds make 900, but the first 600 lie before the film's stamp and must
	// not count. Only 300 come off the 3600, which leaves 3300.
	Objects().ProgressTo(Now() - 600);
	for (int i = 0; i < 3; ++i)
		Objects().ProgressTime(300);
	EXPECT_EQ(Objects().m_pDVDPlayer->GetConsumableTimeRemaining(), 3300);

	// Its last half second is not mistaken for the whole film.
	Objects().m_pDVDPlayer->Update(3299.5);
	// Half a second is left, and it is written as 1 because it must not be rounded down to 0. Item
	// 2 appears as row 1.
	EXPECT_EQ(Objects().m_pDVDPlayer->GetSlotFlags(0), SlotWord(1, 1));
}

TEST_F(WorkingObjects, WhatALongAbsenceLeavesOfTheStockIsThereAtTheNextStartToo)
{
	constexpr double kfDay = 86400;
	Play("supply\nwait 8");
	const double fFilm = Objects().m_pDVDPlayer->GetConsumableTimeRemaining();
	// An absence costs at most one day of stock, so more than two days are needed here for the
	// film to be clearly still running afterwards.
	ASSERT_GT(fFilm, 2 * kfDay);

	Loop::EndGame();
	// The clock takes milliseconds and is moved while no game runs, so the thirty days count as
	// absence. Starting three times shows that the day is taken off once and not again at each
	// start.
	Clock::SetNow(Clock::Now() + 30 * kfDay * 1000);
	for (int iStart = 0; iStart < 3; ++iStart) {
		RestartToPlay();
		EXPECT_NEAR(Objects().m_pDVDPlayer->GetConsumableTimeRemaining(), fFilm - kfDay, 120) << iStart;
		Play("wait 8");
	}
}

TEST_F(WorkingObjects, WhatOlderSavesHoldOutlastsTheNextLoad)
{
	// Each entry is an older form of the save. The toilet's row 2 with 600 seconds comes back as
	// item 3 with 10 minutes; the basket's row 5 with 0 seconds means for ever and brings the
	// maid. The two entries for the television must leave it empty at model 0. The fridge has 90
	// seconds of an upgrade from bit 5, of which the wait and the restart use a part.
	const Value player = {{"ToiletFlags2", SlotWord(2, 600)},
						  {"WashingBasketFlags2", SlotWord(5, 0)},
						  {"TVFlags", SlotWord(1, 60, 2)},
						  {"FridgeFlags", 1 | 1 << 1 | 1 << 3 | 90 << 5},
						  {"DVDPlayerFlags", 2 << 1}};
	Objects().InitFromServerData({{"player", Value::array({player})}});
	Play("wait 8");
	RestartToPlay();
	Play("expect holds Toilet 3\nexpect minutes Toilet 10\nexpect holds DVDPlayer 0\nexpect model DVDPlayer "
		 "0\nexpect model KitchenFridge 1");
	EXPECT_TRUE(Objects().m_pWashingBasket->IsForeverMode());
	EXPECT_TRUE(FamilyManager::Instance()->GetPersonByID(ServiceStaff::NPC_MAID));
	EXPECT_NEAR(Objects().m_pKitchenFridge->GetFlags() >> 5, 80, 5);
}

TEST_F(WorkingObjects, WhatLastsForEverIsPaidOnceAndBringsItsStaff)
{
	Play("level 20\nenergy 10\njewels 5000\nopen kitchen bathroom laundry");
	// The first pair spells out its type so that the list holds base pointers, to which the other
	// objects convert.
	for (auto [pObject, sRow] :
		 {std::pair<FunctionalObject*, std::string>{Objects().m_pDVDPlayer, "film club"},
		  {Objects().m_pToilet, "Bathing Assistant"},
		  {Objects().m_pWashingMachine, "Laundry Maid"}})
	{
		// This holds in each round because the appliances still to come are empty; only after the
		// loop can everything be in stock.
		EXPECT_TRUE(Objects().AnythingOutOfStock());
		pObject->Stock(pObject->GetStockIndexFromID(sRow));
		pObject->Stock(0); // behind the question
		Play("wait 1\ntouch \"YES\"\nwait 1\nexpect no \"YES\"");
	}
	Objects().m_pKitchenFridge->UseItem(Objects().m_pKitchenFridge->GetStockIndexFromID("Permanent Chef"));
	Play("wait 1\ntouch \"YES\"\nwait 1");
	Objects().m_pToilet->Stock(5);
	Play("wait 1\ntouch \"YES\"\nwait 1\nexpect jewels 2000");

	// More than eleven days pass, which would empty any stock that runs out after a week.
	Objects().ProgressTime(1000000);
	EXPECT_FALSE(Objects().AnythingOutOfStock());
	for (auto [iID, sRoom] : {std::pair{ServiceStaff::NPC_MAID, "laundry"},
							  {ServiceStaff::NPC_BATHING_ASST, "bathroom"},
							  {ServiceStaff::NPC_PERM_CHEF, "kitchen"}})
	{
		const Person* pStaff = FamilyManager::Instance()->GetPersonByID(iID);
		ASSERT_TRUE(pStaff) << sRoom;
		EXPECT_EQ(pStaff->GetLocation(), R(sRoom));
	}
	Play("expect people 1");
}

TEST_F(WorkingObjects, AnUpgradeWaitsForTheWashAndIsNotSkippedOnceItIsOver)
{
	Play("open laundry\ngoto laundry\nlitter laundry 0\nlevel 10\nenergy 10\ncoins 3000\njewels 100");
	Objects().AddOwnedAppliances();
	Objects().m_pWashingMachine->Stock(0);
	Play("wait 0.1\nexpect no \"Upgrade To\"");
	Objects().ProgressTime(3600);
	Play("wait 0.1\ntouch \"Upgrade To\"\nwait 1\ntouch \"YES\"\nwait 1");
	// The upgrade takes 54000 seconds, and this leaves three at most. It ends while the question
	// about skipping is open, so YES must cost nothing, and the new model arrives only with
	// "Complete".
	Objects().ProgressTime(900 * 60 - 3);
	Play("touch \"Skip?\"\nwait 3\ntouch \"YES\"\nwait 1\ntouch \"OK\"\nwait 1\nexpect model WashingMachine "
		 "0");
	Play("touch \"Complete\"\nwait 1\nexpect model WashingMachine 1\nexpect jewels 100\nexpect no "
		 "\"Complete\"");
}

// Otherwise a quest that asks for the better model could never be done.
TEST_F(WorkingObjects, WhatLastsForEverStepsAsideForAnUpgradeAndIsKept)
{
	constexpr int kiFilmClub = 6, kiLaundryMaid = 5;
	Play("open laundry\nlitter laundry 0\nlitter livingroom 0\nlevel 10\ncoins 3000\nwait 8");
	Objects().AddOwnedAppliances();
	FunctionalObject& tv = *Objects().m_pDVDPlayer;
	// The rows count from 0, so film club row 6 is the item 7 that the scripts ask for, both while
	// the upgrade runs and after it.
	EXPECT_TRUE(tv.AddConsumable(kiFilmClub) && Objects().m_pWashingMachine->AddConsumable(kiLaundryMaid));
	tv.SetState(FunctionalObject::kiStateStocked);
	Play("goto laundry\nface WashingMachine\nwait 0.1\nexpect \"CleenEzee\"");
	Play("goto livingroom\nface DVDPlayer\nwait 0.1\ntouch \"Upgrade To\"\nwait 1\ntouch \"YES\"\nwait 8");
	Play("run parts/next_start.play\nexpect holds DVDPlayer 7\ngoto livingroom\nface DVDPlayer");
	Play("touch crate\nwait for \"until it has finished upgrading\" 3\nwait 1\ntouch \"OK\"\nwait 1");
	Objects().ProgressTime(240 * 60);
	Play("wait 1\ntouch \"OK\"\nwait 1\ntouch \"Complete\"\nwait 8");
	Play("run parts/next_start.play\nexpect model DVDPlayer 1\nexpect holds DVDPlayer 7");
}

TEST_F(WorkingObjects, AnEarlyUnlockOpensOneRowOfOneAppliance)
{
	Play(R"(jewels 100
		open bathroom
		litter livingroom 0
		litter bathroom 0
		wait 8
		run parts/next_start.play
		goto livingroom
		face DVDPlayer
		touch DVDPlayer
		wait 1
		touch next_1
		wait 1
		touch "Unlock"
		wait for "unlock this early" 3
		wait 1
		touch "YES"
		wait 1
		touch CloseButton
		wait 1
		expect jewels 50
		run parts/next_start.play)");
	// Opens the object's browser, turns to the second page, touches row 3 and tells whether the
	// object then holds it. A row that is still locked leaves it without.
	auto Takes = [&](FunctionalObject& object, const std::string& sRoom) {
		Play("goto " + sRoom + "\nface " + object.GetID());
		object.MouseClick({});
		Play("wait 1\ntouch next_1\nwait 1\ntouch \"" + object.GetRow(3)->m_NameString + "\"\nwait 1");
		object.CloseBrowser();
		return object.HasConsumable(3);
	};
	Objects().AddToilet();
	Play("energy 10\ncoins 1000");
	// Both appliances are asked for the same row number, so a lock lifted by number alone would
	// show at the toilet. The energy and coins given before leave the lock as the reason for a
	// refusal.
	EXPECT_TRUE(Takes(*Objects().m_pDVDPlayer, "livingroom"));
	EXPECT_FALSE(Takes(*Objects().m_pToilet, "bathroom"));
}

TEST_F(WorkingObjects, TheGardensStaffComeBackWithEveryStart)
{
	Play("open garden orchard");
	for (int iRow = 0; iRow < 4; ++iRow)
		ServiceStaff::AddGardenService(iRow);
	Play("wait 8");
	RestartToPlay();
	for (auto [iID, sRoom] :
		 {std::pair{ServiceStaff::NPC_FRUIT_GROWER, "orchard"}, {ServiceStaff::NPC_VEG_GROWER, "garden"}})
	{
		const Person* pStaff = FamilyManager::Instance()->GetPersonByID(iID);
		ASSERT_TRUE(pStaff) << sRoom;
		EXPECT_EQ(pStaff->GetLocation(), R(sRoom));
	}
	EXPECT_EQ(std::ranges::count_if(HousePets().GetAllPets(), [](const Pet* pPet) { return pPet->IsNPC(); }),
			  6);
	Play("expect people 1");
}

TEST_F(WorkingObjects, TwoRemindersThatAreDueMakeOne)
{
	// Both counters stand one second past half an hour. Only the television's reminder is shown,
	// yet the toilet's counter must be back at 0, or its own would follow at once.
	for (int iItem : {InventoryItem::kiTVTimeInactive, InventoryItem::kiToiletTimeInactive})
		Inventory::Instance()->SetItem(iItem, 1801);
	Play("wait 8");
	RestartToPlay();
	Play("wait for \"put the television on in a while\" 5");
	EXPECT_EQ(Inventory::Instance()->GetNumItem(InventoryItem::kiToiletTimeInactive), 0);
}

TEST_F(WorkingObjects, OnePersonHasTheBath)
{
	Play("relative father Tom\nopen Tom");
	Toilet& bath = *Objects().m_pToilet;
	Person* pTom = R("Tom")->GetOwner();
	Vec2F vSpot;
	EXPECT_TRUE(bath.Reserve(pTom, vSpot));
	EXPECT_EQ(vSpot.x, 720);
	// Someone who doesn't hold the bath cannot free it. The holder may still use it, but a second
	// reservation in the same name is refused as well.
	bath.CancelReservation(Ada());
	EXPECT_FALSE(bath.Reserve(pTom, vSpot) || bath.CanReserve(Ada()));
	EXPECT_TRUE(bath.CanReserve(pTom));
	// Deleting the holder must release the bath. pTom is not to be used after this line.
	FamilyManager::Instance()->DeletePerson(pTom);
	EXPECT_TRUE(bath.CanReserve(Ada()));
	bath.UpgradeObject(false);
	EXPECT_FALSE(bath.Reserve(Ada(), vSpot));
}

TEST_F(WorkingObjects, ARestRunsByTheClockAndIsSkippedOnlyWhileItLasts)
{
	Objects().m_pTelescope->StartTimer();
	Play("jewels 100\nopen attic\nwait 1\ndate 2026-03-01 10:00");
	RestartToPlay();
	Telescope* pTelescope = Objects().m_pTelescope;
	EXPECT_NEAR(pTelescope->GetProgressBar()->GetTimeLeft(), 2 * 3600, 90);

	Ghost::Instance()->SaveMessage(Ghost::kiMessageTelescopeRepair);
	Play("goto attic\nlitter attic 0\ntouch Telescope\nwait for \"until you have fixed it\" 5\nwait 1\ntouch "
		 "\"OK\"\nwait 1");
	pTelescope->SetFixed();
	// The rest is cut to one second and runs out while the offer stands open, so "BUY" finds
	// nothing left to skip and the jewels stay at 100.
	pTelescope->GetProgressBar()->SetLength(1);
	Play("touch Telescope\nwait 2\ntouch \"BUY\"\nwait 1\nexpect jewels 100\npicture telescope");
	pTelescope->StartTimer();
	Play("touch Telescope\nwait for \"Or for 20 Quill Jewels\" 5\nwait 1\ntouch \"BUY\"\nwait 1\nexpect "
		 "jewels 80");
	EXPECT_TRUE(pTelescope->CanUse());
	RestartToPlay();
	// The telescope is fetched anew because pTelescope belongs to the game before the restart.
	EXPECT_TRUE(Objects().m_pTelescope->CanUse());
}

TEST_F(WorkingObjects, TheSitterPaysOnceAndLeavesWhenTheWeekIsOver)
{
	ServiceStaff::AddSitterService(0);
	Play("wait 8\ndate 2026-03-04 09:00");
	RestartToPlay();
	Play("wait for \"I took the liberty of collecting \" 5\nwait 1\npicture sitter");
	// The coins are paid at the touch of "OK", not when the message appears, so the balance has to
	// be read before it.
	const int iBefore = Coins();
	Play("touch \"OK\"");
	const int iPaid = Coins();
	EXPECT_GT(iPaid, iBefore);
	Play("wait 0.5");
	RestartToPlay();
	Play("wait 3\nexpect no \"I took the liberty\"\nlitter hall 2\nwait 8\ndate 2026-03-12 09:00");
	EXPECT_GE(Coins(), iPaid);

	RestartToPlay();
	EXPECT_TRUE(FamilyManager::Instance()->GetPersonByID(ServiceStaff::NPC_BELLBOY));
	Play("wait for \"I took the liberty\" 5\nwait 1\ntouch \"OK\"\nwait for \"completed my spell\" 5\nwait "
		 "1\ntouch \"OK\"");
	EXPECT_FALSE(Inventory::Instance()->HasItem(InventoryItem::kiHouseSitterService));
	EXPECT_FALSE(FamilyManager::Instance()->GetPersonByID(ServiceStaff::NPC_BELLBOY));
	EXPECT_TRUE(R("hall")->GetPeoplePresent().empty());
}

TEST_F(WorkingObjects, TheButlerBringsWhatPetsAndPremiumPiecesGaveEachDay)
{
	ServiceStaff::AddSitterService(2);
	Play("level 50\nxp 0\npet Rex 1 hall\nfurnish Ada Fireplaces 10 6 1\nwait 8\ndate 2026-03-04 09:00");
	// Read before the restart, while the fireplace is certainly the last piece in the room.
	const int iFireplace = R("Ada")->GetFurniture().back()->m_Settings.CalculateXpGiven();
	RestartToPlay();
	Play("wait for \"the daily rewards\" 5\nwait 1");
	// The sum expected below is two for each coin paid here plus three days of what the pet and
	// the fireplace give: 10 coins would make 20 and three times the daily sum.
	const int iBefore = Coins();
	Play("touch \"OK\"");
	// With nothing in stock there is no rent: the coins are for dirt, which brings twice as much experience.
	Play("expect xp " + std::to_string(2 * (Coins() - iBefore) + 3 * (Pet::kiXPToGift + iFireplace)));
}

TEST(SitterSpell, CoversTheDaysThatBeginBeforeItsEnd)
{
	constexpr int64_t kiDay = 86400, kiToday = 20000 * kiDay, kiNoon = kiDay / 2;
	constexpr struct
	{
		int iLevel, iHiredDaysAgo, iAway, iCovered, iExtra;
		bool bOver;
	} kaCases[] = {
		{3, 900, 40, SitterSpell::kiAllDays, 39, false},
		{2, 11, 6, SitterSpell::kiAllDays, 5, false},
		{1, 7, 1, SitterSpell::kiAllDays, 0, true},
		{1, 11, 6, 3, 2, true},
		{1, 11, 4, 1, 0, true},
		{1, 17, 5, 0, 0, true},
	};
	// A level 1 spell fits seven days. Hired 11 days ago at noon, it ended 4 days ago at noon;
	// with 6 days away, the days that began 6, 5 and 4 days ago are covered, which makes 3 and 2
	// extra. With 4 days away only one is left and no extra. A spell that ended before the absence
	// covers 0, and the extra days must not fall to -1. At exactly seven days it is over, though
	// today still counts.
	for (const auto& row : kaCases) {
		const auto spell = SitterSpell::Of(row.iLevel, kiToday - row.iHiredDaysAgo * kiDay + kiNoon,
										   kiToday + kiNoon, row.iAway);
		EXPECT_EQ(std::tuple(spell.iDaysCovered, spell.ExtraDays(row.iAway), spell.bOver),
				  std::tuple(row.iCovered, row.iExtra, row.bOver));
	}
}
} // namespace
