/*
 * Checks how rooms are turned into saved records and back. The first case pins down the bit layout
 * of the flags, the second shows that a record holds only what changed since the last one was
 * fetched, and the third compares a whole house before and after a restart.
 */
#include "tests/SavedGame.h"
#include "world/house/room/RoomFlags.h"
#include "world/object/PiggyBank.h"

TEST(RoomFlags, KeepTheirBits)
{
	// Two numbers of ten bits lie next to each other, a third starts at bit 24, and a 1 at bit 28
	// marks this layout. A value that doesn't fit is cut, so 1024 becomes 0 and leaves its
	// neighbour alone.
	EXPECT_EQ((RoomDecorFlags{0, 78, 100}.Pack()), 78 + (100 << 10) + (1 << 28));
	EXPECT_EQ((RoomDecorFlags{1, 3, 0}.Pack()), 3 + (1 << 24) + (1 << 28));
	EXPECT_EQ((RoomDecorFlags{7, 1024, 1023}.Pack()), (1023 << 10) + (7 << 24) + (1 << 28))
		<< "nothing spills";
	// Without the mark the older layout applies, six bits apart: 453 is 5 + 7 * 64. A mark other
	// than 1 isn't recognised.
	const RoomDecorFlags old = RoomDecorFlags::Unpack(453);
	EXPECT_EQ(std::pair(old.iWallpaper, old.iFlooring), std::pair(5, 7));
	EXPECT_FALSE(RoomDecorFlags::Unpack(453 + (2 << 28)).bDecorKnown);

	// Built is 1, level 1 adds 2 and the begun work adds 8. The level has two bits, so a 4 leaves
	// nothing.
	EXPECT_EQ((RoomBuildFlags{true, 1, 1, false}.Pack()), 11);
	EXPECT_EQ((RoomBuildFlags{true, 4, 0, false}.Pack()), 1);
	EXPECT_EQ((RoomBuildFlags{false, 0, 0, true}.Pack()), 1 << 24);
}

using RoomRecords = SavedGame;

TEST_F(RoomRecords, HoldOnlyWhatHasChanged)
{
	Room& room = RoomNumber(9);
	EXPECT_EQ(room.GetAsServerDataObject(), nullptr);
	room.m_bBuilding = true;
	room.StampWorkBegun();
	EXPECT_EQ(room.GetAsServerDataObject(), Value({{"BuildTimeStamp", Player().GetEstimatedServerTime()},
												   {"RoomFlags3", 8},
												   {"RoomID", 9},
												   {"OwnerPersonID", 1}}));
	// Fetching a record uses up the changes, so a second call finds none.
	EXPECT_EQ(room.GetAsServerDataObject(), nullptr);

	// What is tried out isn't saved; what changed meanwhile comes afterwards.
	room.DisableServerSaving();
	room.ChangeWallpaper(4, {.bRedraw = false});
	room.m_pBank->SetMoney(12.9);
	EXPECT_EQ(room.GetAsServerDataObject(), nullptr);
	// The wallpaper is put back before saving is allowed again. Only the money still differs, and
	// it is stored in whole coins: 12.9 becomes 12.
	room.ChangeWallpaper(Room::kiDefaultWallpaper, {.bRedraw = false});
	room.EnableServerSaving();
	EXPECT_EQ(room.GetAsServerDataObject().dump(), R"({"BankMoney":12,"RoomID":9,"OwnerPersonID":1})");
	room.SetMoneyWithoutSaving(0);
	EXPECT_EQ(room.GetAsServerDataObject(), nullptr);

	// An empty record gives the bank its starting values, and these count as a change that is
	// saved once.
	room.RestoreBankFromServerDataObject(Value::object());
	EXPECT_EQ(room.GetAsServerDataObject().dump(),
			  R"({"BankSize":2,"BankTimeSinceLastDeposit":0,"RoomID":9,"OwnerPersonID":1})");
	EXPECT_EQ(room.GetAsServerDataObject(), nullptr);
}

TEST_F(RoomRecords, ComeBackBitForBit)
{
	Player().SetNumCoins(100000);
	Play("relative mother Sue\nrelative son Max\nrelative sister Eve\nopen Eve garden orchard attic\nwait "
		 "1.1\n"
		 "work build Tom\nwork build Sue\nwork skip Sue\nwork build kitchen\n"
		 "resize Eve 1\nwork upgrade Eve\nresize Ada 2");
	RoomNumber(8).SetDecor(5, 9);
	RoomNumber(8).m_pBank->SetBankSize(PiggyBank::BANK_SIZE_LARGE);
	RoomNumber(8).m_pBank->SetMoney(9876);
	RoomNumber(8).SetupRubbish(3);
	TheHouse().GetLivingRoom()->ChangeWallpaper(1, {.bRedraw = false});
	// Sums up each room in six numbers. The last one holds money and size together: times four
	// leaves the two lowest bits for the size, which therefore has to stay below 4. A room without
	// a bank gives 0.
	auto describe = [] {
		std::map<uint32_t, std::vector<uint32_t>> rooms;
		for (const Room* p : TheHouse().GetRooms())
			rooms[p->GetRoomID()] = {
				p->GetRoomFlags(),
				p->GetRoomFlags3(),
				uint32_t(p->m_iBuildState),
				uint32_t(p->GetRubbish().size()),
				uint32_t(p->GetRoomWidth()),
				p->m_pBank ? uint32_t(p->m_pBank->GetMoney() * 4 + p->m_pBank->GetBankSize()) : 0};
		return rooms;
	};
	const auto before = describe();
	ComeBackAfter(0);
	const auto after = describe();
	EXPECT_EQ(after.size(), before.size());
	for (const auto& [uiID, aWords] : after) {
		EXPECT_EQ(aWords, before.at(uiID)) << "room " << uiID;
		// Only rooms that are meant to be saved have a record to compare with.
		if (RoomNumber(uiID).ShouldSave()) {
			EXPECT_EQ(SavedRoom(uiID)["RoomFlags"], aWords[0]) << "room " << uiID;
			EXPECT_EQ(SavedRoom(uiID)["RoomFlags3"], aWords[1]) << "room " << uiID;
		}
	}
	ComeBackAfter(0);
	// Loading alone must not mark anything as changed, or each start would save the whole house
	// again.
	EXPECT_EQ(TheHouse().GetAllRoomsAsServerList().dump(), "[]");
}
