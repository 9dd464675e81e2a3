/*
 * Checks what a room earns, how the coins gather in its bank, and what follows for the value,
 * level and name of the house. The cases work on a saved game in which room 8 is Ada's and built
 * and room 9 is not. Since room 8 alone brings rent at first, SetValue() can steer the value of
 * the whole house by furnishing it. ComeBackAfter() reopens the game after a number of seconds,
 * which shows what was saved and what went on meanwhile.
 */
#include "tests/SavedGame.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/special/street/Exterior.h"
#include "world/object/PiggyBank.h"

class Rent : public SavedGame
{
protected:
	static FurnitureObject* Furnish(int iRent)
	{
		auto piece = New<FurnitureObject>(0, 0, iRent,
										  FurnitureSettings{.m_category = "Beds", .m_rentalValue = iRent});
		RoomNumber(8).AddFurniture(piece);
		return piece;
	}
	// The house is worth so much from now on.
	static void SetValue(int iValue)
	{
		// One bed makes up the difference, which may be negative: from 1000 to 7 it takes a bed of
		// -993. Beds of earlier calls stay and are part of the rent read here.
		Furnish(iValue - RoomNumber(8).GetRentalValue(true));
		TheHouse().CalculateHouseValue();
	}
};

TEST_F(Rent, CountsTheLevelTheDecorAndTheFurnitureOnShow)
{
	Room& room = RoomNumber(8);
	EXPECT_EQ(room.GetRentalValue(true), 1000);
	room.SetUpgradeLevel(2);
	room.ChangeWallpaper(0, {.bRedraw = false});
	FurnitureObject* pBed = Furnish(30);
	// Level 2 gives 1500, the new wallpaper 20 and the bed 30. A stored bed no longer counts.
	EXPECT_EQ(room.GetRentalValue(true), 1500 + 20 + 30);
	pBed->Store();
	EXPECT_EQ(room.GetRentalValue(true), 1500 + 20);
	EXPECT_EQ(RoomNumber(9).GetRentalValue(true), 0) << "not built";
	EXPECT_EQ(TheHouse().GetLivingRoom()->GetRentalValue(true), 0) << "nobody's";
}

TEST_F(Rent, GathersWhileThePlayerIsAwayAndIsCollected)
{
	Play("supply");
	ComeBackAfter(6 * 3600 + 60);
	Play("expect bank Ada 250\nexpect bank Tom 0");
	// Six hours brought 250, but twenty more bring only another 250, so the bank doesn't simply
	// fill in proportion to the time.
	ComeBackAfter(20 * 3600);
	Play("expect bank Ada 500");

	PiggyBank& bank = *RoomNumber(8).m_pBank;
	bank.Upgrade();
	bank.AddMoneyToBank(734);
	const int iCoins = Player().GetNumCoins();
	Play("work collect Ada\nexpect bank Ada 0\nwait 4");
	// The 500 gathered and the 734 added arrive together.
	EXPECT_EQ(Player().GetNumCoins(), iCoins + 1234);
	ComeBackAfter(0);
	Play("expect bank Ada 0");
	EXPECT_EQ(RoomNumber(8).m_pBank->GetMoneyCap(), 2500);
}

TEST_F(Rent, AnOversizeBankIsRefundedOnceAndOnlyToItsOwner)
{
	const int iJewels = Player().GetPremiumCurrency();
	Value oversize = SavedRoom(8);
	oversize["BankSize"] = 5;
	PatchDocument("getNeighbourHouseData", {{"room", {oversize}}});
	Visit("Harold");
	EXPECT_EQ(RoomNumber(8).m_pBank->GetBankSize(), 3);
	// The visitor sees the size cut from 5 to 3 but gets no jewels for a bank that isn't theirs.
	EXPECT_EQ(Player().GetPremiumCurrency(), iJewels);
	GoHome();

	Play("work build Tom\nwork skip Tom");
	// Everything is saved before the oversize record is put in, so that the record is what the
	// next start finds.
	SaveAll();
	SaveRoomRecord(oversize);
	// Skipping Tom's build cost 20 and the refund brings 40. The second start must not pay again,
	// because by then the saved size is 3.
	for (int iStart = 0; iStart < 2; ++iStart) {
		RestartToPlay();
		EXPECT_EQ(Player().GetPremiumCurrency(), iJewels - 20 + 40);
		SaveAll();
		EXPECT_EQ(SavedRoom(8)["BankSize"], 3);
	}
}

TEST_F(Rent, MakesTheValueOfTheHouse)
{
	for (const auto& [iValue, sText] : {std::pair{7, "7"},
										{999, "999"},
										{1005, "1,005"},
										{999999, "999,999"},
										{1020003, "1,020,003"},
										{1000000000, "1000,000,000"}})
	{
		SetValue(iValue);
		EXPECT_EQ(TheHouse().GetHouseValueAsString(), sText);
	}
}

TEST_F(Rent, RaisesTheLevelOfTheHouse)
{
	SetValue(4999);
	Play("wait 2\nexpect house level 0");
	SetValue(5000);
	Play("wait 2\nexpect house level 1");
	SetValue(30000);
	Play("wait 2\nexpect house level 4");
	ComeBackAfter(0);
	// The furnished beds are gone after the return and the value is back at 1000, but a level once
	// reached isn't lost.
	Play("wait 2\nexpect house value 1000\nexpect house level 4");
}

TEST_F(Rent, TheHouseIsNamedAsTypedAndKnownInCapitals)
{
	Value reply;
	TheHouse().SetHouseName("Chez Zoë", true, [&](const Value& answer) { reply = answer; });
	// The name goes its own way: right after the call there is nothing in the ordinary save data,
	// and the answer comes a moment later.
	EXPECT_FALSE(Data().HasSaveData());
	Play("wait 0.2");
	EXPECT_EQ(reply["HouseNameSaved"], true);
	RestartToPlay();
	EXPECT_EQ(TheHouse().houseName(), "CHEZ ZOË");
	EXPECT_EQ(TheHouse().GetExterior()->GetRoomName(), "Chez Zoë");
	// An empty name brings back the one the exterior has by default.
	TheHouse().SetHouseName("", false);
	EXPECT_EQ(TheHouse().GetExterior()->GetRoomName(), "QUILLMERE");
}
