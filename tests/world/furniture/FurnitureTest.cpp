/*
 * Checks furniture from its packed record to its place in a room, its sale and its purchase.
 * Records are written to a Value and read back through the registry, which owns the look-up by ID
 * and the lists of new and changed pieces for the next save. The cases on a saved house furnish
 * mostly room 8, then use scripts, restarts and direct calls to see that pieces, reservations,
 * timers and prices stay consistent. Pieces are often picked by their position in the room's list,
 * so the order in which they are added matters.
 */
#include <set>

#include "engine/audio/SoundManager.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "platform/display/Screen.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/furniture/FurnitureShop.h"
#include "screens/shop/furniture/ShopHudAssetBrowser.h"
#include "screens/shop/furniture/TypedTileStats.h"
#include "tests/SavedGame.h"
#include "world/character/Character.h"
#include "world/family/FamilyManager.h"
#include "world/furniture/Bed.h"
#include "world/furniture/FurnitureManager.h"
#include "world/furniture/Sofa.h"
#include "world/furniture/parts/FurnitureRecord.h"
#include "world/furniture/parts/RestGlow.h"
#include "world/furniture/special/MoveableDoor.h"
#include "world/house/door/Door.h"
#include "world/services/HouseYield.h"

TEST(FurnitureRecord, KeepsEveryFieldInItsBits)
{
	const Value saved = FurnitureRecord{.uiRoomID = 8,
										.uiFurnitureID = 41,
										.iCategory = 28,
										.iIndex = 5,
										.iGridX = 3,
										.iGridY = 2,
										.bStored = true,
										.bFlipped = true,
										.fTimeStamp = 77}
							.ToValue();
	// The text is compared and not just the values, so the form in which each number is written is
	// held too. Saved houses depend on these two words, so a field may not move to other bits.
	EXPECT_EQ(saved.dump(), Value({{"RoomID", 8},
								   {"FurnitureID", 41},
								   {"Flags", 0x68300005},
								   {"Flags2", 0x63800000},
								   {"timestamp", 77}})
								.dump());
	EXPECT_EQ(FurnitureRecord::FromValue(saved).ToValue(), saved);

	// What does not fit comes back as near as can be.
	const FurnitureRecord far =
		FurnitureRecord::FromValue(FurnitureRecord{.iGridX = 70, .iGridY = 9}.ToValue());
	// Values beyond a field's range stop at its largest instead of wrapping: column 70 becomes 63
	// and row 9 becomes 8.
	EXPECT_EQ(std::pair(far.iGridX, far.iGridY), std::pair(63, 8));
}

TEST(FurnitureCatalogue, CodesAndSaleValues)
{
	for (int iCode = 0; iCode <= 28; ++iCode)
		EXPECT_EQ(FurnitureCatalogue::GetCategoryAsInt(FurnitureCatalogue::GetCategoryFromInt(iCode)), iCode);
	EXPECT_EQ(FurnitureCatalogue::GetCategoryFromInt(16), "Doors");
	EXPECT_EQ(FurnitureCatalogue::GetCategoryFromInt(29), "");
	// Coins bring back half, rounded down, so 1251 gives 625. A price in jewels brings 20 coins
	// for each, so 30 give 600.
	EXPECT_EQ(FurnitureManager::GetSaleValue({.m_iCost = 1251}), 625);
	EXPECT_EQ(FurnitureManager::GetSaleValue({.m_iCostPremium = 30}), 600);
}

class FurnishedHouse : public SavedGame
{
protected:
	static FurnitureManager& Registry() { return *FurnitureManager::Instance(); }
	// Takes the record by value so that the category can be filled in by name. The result is null
	// when the registry has passed the record over.
	static FurnitureObject* Read(const char* sCategory, FurnitureRecord record)
	{
		record.iCategory = FurnitureCatalogue::GetCategoryAsInt(sCategory);
		Registry().AddFurnitureFromServerDataObject(record.ToValue());
		return Registry().GetFurnitureObjectByID(record.uiFurnitureID);
	}
	static FurnitureObject* Newest() { return RoomNumber(8).GetFurniture().back(); }
	// Returns the index as text, ready to be put into a script. The category must have at least
	// one premium row.
	static std::string FirstPremium(const std::string& sCategory)
	{
		const auto& aRows = Registry().GetFurnitureByCategory(sCategory)->m_aFurnitureSettings;
		return std::to_string(std::ranges::find_if(aRows, &FurnitureSettings::IsPremium)->m_index);
	}
};

TEST_F(FurnishedHouse, RecordsComeBackOrArePassedOver)
{
	EXPECT_FALSE(Read("Beds", {.uiRoomID = 8, .uiFurnitureID = 41, .iIndex = 9999}));
	Registry().AddFurnitureFromServerDataObject(FurnitureRecord{.uiRoomID = 8, .iCategory = 99}.ToValue());
	EXPECT_TRUE(RoomNumber(8).GetFurniture().empty());
	// The record with ID 41 was refused, but its ID still counts as taken, so a new piece cannot
	// get a number that the save already uses.
	EXPECT_EQ(Registry().AllocateIDForNewFurnitureObject(), 42u);
	EXPECT_EQ(Read("Toys", {.uiRoomID = 555, .uiFurnitureID = 3})->GetRoom(), &RoomNumber(8))
		<< "its room is gone";
	EXPECT_EQ(
		Read("Paintings", {.uiRoomID = 8, .uiFurnitureID = 4, .iGridX = 2, .iVersion = 1})->m_vPosition.x,
		623);
	EXPECT_EQ(Read("Beds", {.uiRoomID = 8, .uiFurnitureID = 5, .iGridX = 2, .iVersion = 2})->m_iXPos, 2);

	// The painting is saved once more, and does not wander on.
	const Value updated = Registry().GetUpdatedFurniture();
	// Of the pieces read so far only the painting, with version 1, was converted and is due for
	// saving. Reading that new record again must give the same 623, or the piece would shift at
	// each start.
	ASSERT_EQ(updated.size(), 1u);
	Registry().SellFurnitureOfType(0, "Paintings");
	Registry().AddFurnitureFromServerDataObject(updated[0]);
	EXPECT_EQ(Newest()->m_vPosition.x, 623);

	const double fNow = Player().GetTimeStampAsSeconds();
	// The wait is a day of 86400 seconds, so a stamp 3600 seconds old leaves 82800. A stamp of
	// this very moment or one that lies ahead leaves no wait at all.
	for (uint32_t uiID = 10; auto [fAgo, fLeft] : {std::pair(3600, 82800), {90000, 0}, {0, 0}, {-50, 0}})
		EXPECT_EQ(Read("Sofas", {.uiRoomID = 8, .uiFurnitureID = uiID++, .fTimeStamp = fNow - fAgo})
					  ->GetInteractionTimeLeft(),
				  fLeft);

	// A pram in a grown-up's room is deleted, but only in the player's own house.
	SaveAll(), ServiceTap::ForgetSent();
	// What was sent before has been forgotten, so the counts below start from 0. The same record
	// is read twice, and only the reading outside a visit may send a delete.
	QMR::m_bVisitingMode = true;
	EXPECT_FALSE(Read("Buggies", {.uiRoomID = 8, .uiFurnitureID = 20}));
	QMR::m_bVisitingMode = false;
	SaveAll();
	Play("expect sent CC_F_Delete 0");
	EXPECT_FALSE(Read("Buggies", {.uiRoomID = 8, .uiFurnitureID = 20}));
	SaveAll();
	Play("expect sent CC_F_Delete 1");
}

// Dirt and people ask for it before anybody has seen the room.
TEST_F(FurnishedHouse, EveryPieceHasItsPlaceBeforeItsRoomIsShown)
{
	// The player is kept out of room 8 while the pieces are read, so their places have to be
	// worked out without the room being shown.
	Play("goto hall");
	std::vector<std::pair<Vec2F, Vec2F>> aPlaces;
	uint32_t uiID = 50;
	for (const char* sCategory : {"Beds", "Sofas", "Chairs", "Wardrobes", "Paintings", "Baby"})
		for (int iVersion : {1, 2, 3}) {
			const FurnitureObject* pPiece = Read(
				sCategory,
				{.uiRoomID = 8, .uiFurnitureID = uiID++, .iGridX = 20, .iGridY = 2, .iVersion = iVersion});
			aPlaces.emplace_back(pPiece->m_vPosition, pPiece->m_vFloorPos);
			EXPECT_GT(pPiece->GetWidth(), 0) << sCategory;
		}
	Play("goto Ada\nwait 1");
	for (size_t i = 0; const FurnitureObject* pPiece : RoomNumber(8).GetFurniture()) {
		const auto& [vPlace, vFloor] = aPlaces[i++];
		// Distances cannot be negative, so a sum of 0 means that neither the place nor the floor
		// position has moved.
		EXPECT_EQ(pPiece->m_vPosition.DistanceFrom(vPlace) + pPiece->m_vFloorPos.DistanceFrom(vFloor), 0)
			<< pPiece->GetCategory() << i;
	}
}

TEST_F(FurnishedHouse, TheShopsPagesAreFullAndEveryLevelBringsSomething)
{
	std::set<int> levels;
	for (const std::string& sCategory : Registry().GetFurnitureCategoryListForShop()) {
		if (sCategory == "Baby") // built in, four to a range
			continue;
		std::set<std::string> names;
		// Names have to be unique within a category, while the levels are gathered over all the
		// categories visited.
		const TypedTileStats category = TypedTileStats::OfCategory(sCategory);
		for (const TypedTileStats& range : category.subtypes) {
			// A page shows six pieces, so a range whose count is no multiple of six would end in a
			// page with gaps.
			EXPECT_EQ(range.aRows.size() % 6, 0u) << range.tileName << " " << sCategory;
			for (const FurnitureSettings& row : range.aRows) {
				EXPECT_TRUE(names.insert(row.m_name).second) << "twice: " << row.m_name;
				levels.insert(row.m_iLevelUnlocked);
			}
		}
	}
	for (int iLevel = 1; iLevel <= 60; ++iLevel)
		EXPECT_TRUE(levels.contains(iLevel)) << iLevel;
}

TEST_F(FurnishedHouse, ASaveCarriesWhatIsNewOrChangedOnce)
{
	Play("gift_furniture Toys 1\ngift_furniture Toys 2\nparcel Ada 3 3 Toys 0");
	Registry().SellFurnitureOfType(1, "Toys");
	// Asking for the new pieces also takes them off that list, which is why it is empty further
	// down. Of the two gifts one has been sold again, and the parcel is a box and not yet a piece.
	const Value fresh = Registry().GetAllNewFurniture();
	ASSERT_EQ(fresh.size(), 1u) << "what is gone again is not made";
	EXPECT_TRUE(FurnitureRecord::FromValue(fresh[0]).bStored);
	EXPECT_TRUE(Registry().GetUpdatedFurniture().empty());

	FurnitureObject* pToy = RoomNumber(8).GetFurniture().front();
	pToy->UnStore();
	// The toy has been handed out as new, so a change to it must now go out as an update and not
	// as a second creation.
	Registry().AddFurnitureObjectToServerList(pToy);
	EXPECT_TRUE(Registry().GetAllNewFurniture().empty());
	EXPECT_FALSE(FurnitureRecord::FromValue(Registry().GetUpdatedFurniture().at(0)).bStored);
	Registry().SaveRoom(&RoomNumber(8));
	EXPECT_EQ(Registry().GetUpdatedFurniture().size(), 1u) << "and never a box";
}

TEST_F(FurnishedHouse, AGameThatEndsDuringASaleLeavesThePieceOrItsCoins)
{
	const int iCoins = Player().GetNumCoins();
	// The waits place the end of the game at different moments of the sale, from the touch itself
	// to well after it.
	for (double fWait : {0.0, 0.02, 0.5, 3.0}) {
		Play("furnish Ada Toys 0 6 5");
		SaveAll();
		const int iBefore = Player().GetNumCoins(), iWorth = Registry().GetSaleValue(Newest()->m_Settings);
		Registry().SellObject(Newest());
		Play("wait 0.5\ntouch \"YES\"\nwait " + std::to_string(fWait));
		RestartToPlay();
		// With 100 coins before and a worth of 10, both sides are 110 whether the piece is still
		// there or its coins are. Losing both would give 100 and keeping both 120.
		EXPECT_EQ(Player().GetNumCoins() + iWorth * std::ssize(RoomNumber(8).GetFurniture()),
				  iBefore + iWorth)
			<< fWait;
		// Clears a piece that survived, since the sum above counts all the furniture in the room.
		Registry().SellFurnitureOfType(0, "Toys");
	}
	EXPECT_GT(Player().GetNumCoins(), iCoins);
}

TEST_F(FurnishedHouse, PiecesKeepTheirRowsAndStayOutOfEachOthersWay)
{
	Play("goto Ada\nfurnish Ada Sofas 0 0 4\nfurnish Ada Beds 0 0 4\nfurnish Ada Wardrobes 0 0 0\nwait 0.5");
	const auto& aPieces = RoomNumber(8).GetFurniture();
	FurnitureObject &sofa = *aPieces[0], &bed = *aPieces[1], &wardrobe = *aPieces[2];
	// Feet settle on rows 32 apart, from 450 to 546, however high or low the finger is. Restoring
	// a position must not move the piece by another row.
	for (auto [iFinger, iFoot] : {std::pair(100, 450), {440, 482}, {470, 514}, {630, 546}}) {
		sofa.SetPosition(400, iFinger);
		EXPECT_EQ(sofa.m_vPosition.y + sofa.GetHeight(), iFoot);
		sofa.RestorePosition(); // as when the room is entered again
		EXPECT_EQ(sofa.m_vPosition.y + sofa.GetHeight(), iFoot);
		bed.SetPosition(500, iFinger);
		EXPECT_TRUE(bed.CollidesWithFurniture()) << iFinger;
		// The bed goes to the far end of the rows, so its feet are at least 64 away from those of
		// the sofa.
		bed.SetPosition(500, iFinger < 450 ? 630 : 100);
		EXPECT_FALSE(bed.CollidesWithFurniture()) << iFinger;
	}
	wardrobe.SetPosition(5000, 600);
	// A wardrobe stands against the wall, so its feet stay at 416 although the finger was at 600.
	EXPECT_EQ(wardrobe.m_vPosition.y + wardrobe.GetHeight(), 416);
	EXPECT_LE(wardrobe.m_vPosition.x + wardrobe.GetWidth(), RoomNumber(8).GetRoomWidth() - 119);

	Ref<MoveableDoor> handle = New<MoveableDoor>(0, 0, MoveableDoor::kiMoveableDoorTypeFather, 99);
	RoomNumber(8).AddFurniture(handle);
	RoomNumber(8).InitialiseMoveableDoors();
	// Moving the handle has to move the door itself, which the room links to it in
	// InitialiseMoveableDoors.
	handle->SetPosition(0, 300);
	EXPECT_EQ(RoomNumber(8).GetFathersDoor()->GetDoorWallPos(), -32);
}

TEST_F(FurnishedHouse, BedsAndSeatsAreHeldByOnePersonEach)
{
	Play("relative mother Sue\nrelative son Bob\nfurnish Ada Beds 0 0 4\nfurnish Ada Sofas 0 12 4");
	const Person::People aPeople = FamilyManager::Instance()->GetAllPeople();
	Bed& bed = *RoomNumber(8).GetBed();
	EXPECT_TRUE(bed.ReserveBed(aPeople[0]));
	// The holder cannot reserve again, even by force, and another person needs force to take the
	// bed over.
	EXPECT_FALSE(bed.ReserveBed(aPeople[0], true) || bed.ReserveBed(aPeople[1]));
	EXPECT_TRUE(bed.ReserveBed(aPeople[1], true));
	// Neither call frees the bed: the first names someone who has already lost it, and the second
	// names the present holder, who keeps it.
	bed.CancelBedReservation(aPeople[0]);
	bed.ForceCancelReservation(aPeople[1]);
	EXPECT_EQ(bed.GetReservedForPerson(), aPeople[1]);
	bed.Store();
	EXPECT_FALSE(bed.GetReservedForPerson());

	Sofa& sofa = *RoomNumber(8).GetSofa();
	Vec2F vSeat;
	sofa.ReserveSeat(aPeople[0], vSeat);
	EXPECT_EQ(vSeat.x, 210) << "the first takes the middle";
	for (int i : {1, 2}) {
		const int iFacing = sofa.ReserveSeat(aPeople[i], vSeat);
		// Those on the outer seats look towards the middle, so the seat left of 210 faces right
		// and the other left.
		EXPECT_EQ(iFacing, vSeat.x < 210 ? Sofa::kiSeatReservedFaceRight : Sofa::kiSeatReservedFaceLeft);
	}
	EXPECT_EQ(sofa.ReserveSeat(aPeople[3], vSeat), Sofa::kiSeatNotReserved);
	EXPECT_NE(sofa.ReserveSeat(aPeople[3], vSeat, {.bForce = true}), Sofa::kiSeatNotReserved);
	// The person named here keeps the seat. The look-ups below take none themselves, so they show
	// exactly who still has one.
	sofa.CancelAllReservations(true, aPeople[3]);
	for (int i = 0; i < 4; ++i)
		EXPECT_EQ(sofa.ReserveSeat(aPeople[i], vSeat, {.bLookupOnly = true}) != Sofa::kiSeatNotReserved,
				  i == 3);
}

TEST_F(FurnishedHouse, APremiumPiecePaysOnceADayForOneEnergy)
{
	Play("litter Ada 0\ngoto Ada\nfurnish Ada Toys " + FirstPremium("Toys") +
		 " 18 6\nenergy 1\nwait 1\nexpect thing FurnitureStar");
	const int iXP = Newest()->m_Settings.m_iXPBoost;
	ASSERT_GT(iXP, 0);
	// The first touch spends the one energy and pays. The second only tells when the next reward
	// is due, so there is still one pickup and one achievement.
	Play("achievements on\ntouch Toys\nexpect energy 0\nexpect \"+" + std::to_string(iXP) +
		 "\"\nexpect no thing FurnitureStar\n"
		 "touch Toys\nexpect \"Next XP Reward in:\"\nexpect pickups 1\nexpect achieved PremiumPlayer 1");

	// Saying when the next nap is due leaves a bed's own day alone.
	Play("furnish Ada Beds " + FirstPremium("Beds") + " 1 5");
	Newest()->StartInteractionTimer();
	Player().StartBedTimer();
	// The nap is refused because of the player's own timer. The bed's day must stay nearly whole,
	// above 86000 of 86400 seconds.
	EXPECT_FALSE(RoomNumber(8).GetBed()->SleepCeremony());
	Play("expect \"Power-nap in:\"\nexpect piece Beds/wait > 86000");
}

TEST_F(FurnishedHouse, ACollectorPutsOffTheNextDayOnlyOfWhatItTook)
{
	const std::string sToy = "furnish Ada Toys " + FirstPremium("Toys");
	for (int iColumn = 0; iColumn < 16; iColumn += 2)
		Play(sToy + " " + std::to_string(iColumn) + " 6");
	Play("furnish Ada Beds " + FirstPremium("Beds") + " 18 5");
	// Rounding to hours hides the seconds that the restarts take. The toys have positions 0 to 7
	// and the bed, added last, has 8.
	auto HoursLeft = [](size_t i) {
		return std::lround(RoomNumber(8).GetFurniture().at(i)->GetInteractionTimeLeft() / 3600);
	};
	RoomNumber(8).GetFurniture()[0]->StartInteractionTimer();
	RoomNumber(8).GetFurniture()[1]->Store();
	ComeBackAfter(20 * 3600);
	ASSERT_EQ(HoursLeft(0), 4);

	HouseYield::TakeExperience();
	// One hour later the first toy shows 3, going on from the 4 it had, while a toy that was
	// collected from shows 23. Pieces that gave nothing must not have a new day started.
	ComeBackAfter(3600);
	EXPECT_EQ(HoursLeft(0), 3) << "taken by hand before";
	EXPECT_EQ(HoursLeft(1), 0) << "in storage";
	EXPECT_EQ(HoursLeft(2), 23);
	EXPECT_EQ(HoursLeft(8), 0) << "beds pay by hand alone";
}

TEST_F(FurnishedHouse, APieceWithTwoPricesIsPaidInTheOneThatWasPicked)
{
	Play("goto Ada\nwait 1\nlevel 60\ncoins 900000\njewels 5000");
	for (const bool bJewels : {false, true}) {
		FurnitureShop::Instance()->ShowFurnitureCategory("Paintings");
		Play("wait 0.4\ntouch \"Exclusive\"\nwait 0.4");
		const HudAssetBrowserTileFurniture* pTile = nullptr;
		for (HudAssetBrowserTile* p : FurnitureShop::Instance()->GetShopFront()->GetTiles())
			if (auto* pPiece = static_cast<HudAssetBrowserTileFurniture*>(p);
				!pTile && pPiece->GetFurnitureSettings().IsPremium())
				pTile = pPiece;
		ASSERT_TRUE(pTile);
		// A copy is needed, since the tile need not outlive the page that the purchase closes.
		const FurnitureSettings row = pTile->GetFurnitureSettings();
		const int iCoins = Player().GetNumCoins(), iJewels = Player().GetPremiumCurrency();
		Play("touch \"" + row.m_name + "\"\nwait 0.4\npicture furniture_picker\ntouch " +
			 (bJewels ? "JEWEL_ICON" : "COIN_2") + "\nwait 0.4\ndrag 400 200 to " +
			 (bJewels ? "850" : "600") + " 200 0.1\ntouch \"CONFIRM\"\nwait 0.4\ntouch \"YES\"\nwait 0.4");
		// Only the currency whose icon was touched may go down; the other balance has to stay
		// exactly the same.
		EXPECT_EQ(iCoins - Player().GetNumCoins(), bJewels ? 0 : row.m_iCost);
		EXPECT_EQ(iJewels - Player().GetPremiumCurrency(), bJewels ? row.m_iCostPremium : 0);
	}
}

TEST_F(FurnishedHouse, TheShopLeadsFromItsCategoriesAndLeavesTheRoomItsPictures)
{
	auto bedAsDrawn = [] {
		return display::Screen::DrawToPixels(*Newest()->GetSprite(), {0, 0, 300, 170})->getPixel(100, 100);
	};
	Play("goto Ada\nlevel 60\nfurnish Ada Beds 0 1 5\nfurnish Ada Beds 0 8 5\nwait 1");
	const uint32_t uiCovers = bedAsDrawn();
	// An empty pixel would make the comparison after the shop meaningless. That comparison shows
	// whether closing the shop has taken away a picture the room still uses.
	ASSERT_NE(uiCovers, 0u);
	FurnitureShop::Instance()->Enter(2);
	FurnitureShop::Instance()->GetShopFront()->CreateShopTiles();
	Play(R"(wait 0.5
		expect "FURNITURE SHOP"
		touch furniture/beds/icon.png
		wait 0.5
		touch "Economy"
		wait 0.5
		touch arrow_back
		wait 0.5
		touch arrow_back
		expect "FURNITURE SHOP"
		touch CloseButton
		wait 0.5)");
	EXPECT_EQ(bedAsDrawn(), uiCovers);

	// A collection's tile lights what the room has of it.
	const int iSofa = Registry().GetSettingsFromName("Seaside Sofa", "Sofas")->m_index;
	// The room also has beds, but not from this collection, so their tile must stay unlit while
	// the one for sofas is lit.
	Play("furnish Ada Sofas " + std::to_string(iSofa) + " 14 6");
	FurnitureShop::Instance()->ShowFurnitureCategory("Paintings");
	Play(R"(wait 0.5
		touch "Exclusive"
		wait 1
		picture furniture_collection
		expect thing Shop_Menu/collectionSofasOwned
		expect no thing Shop_Menu/collectionBedsOwned)");
}

TEST_F(FurnishedHouse, AChristmasTreeBlinksWhileItStands)
{
	const int iRow = Registry().GetSettingsFromName("Christmas Tree", "Toys")->m_index;
	// The lights are looked for after about 0.3, 0.8 and 1.3 seconds and must be on, off and on,
	// so they change roughly every half second.
	Play("goto Ada\nwait 1.5\nfurnish Ada Toys " + std::to_string(iRow) +
		 " 8 5\nwait 0.3\nexpect thing TreeLights\nwait 0.5\nexpect no thing TreeLights\n"
		 "wait 0.5\nexpect thing TreeLights");
}

TEST_F(FurnishedHouse, ACeremonyThatIsCutShortLeavesNothingBehind)
{
	Play("resize Ada 1\nlitter Ada 0\nfurnish Ada Fireplaces 0 16 3\ngoto Ada\nstand Ada Ada 250 520\nwait "
		 "1.5\n"
		 "touch Fireplaces\nwait until doing Ada dancing");
	ASSERT_TRUE(GameMain::Instance()->HudBusy());
	// Storing the fireplace in the middle of the dance has to release the HUD at once and let the
	// dancer go.
	Newest()->Store();
	EXPECT_FALSE(GameMain::Instance()->HudBusy());
	Play("wait until doing Ada != dancing");

	// Sent elsewhere on her way to the fire, she has the house's music back.
	Play("furnish Ada Fireplaces 0 16 3\nstand Ada Ada 250 520\nwait 1.5\ntouch Fireplaces\nwait 0.1");
	EXPECT_FALSE(SoundManager::IsGameAmbiencePlaying());
	Play("touch 450 600\nwait 0.1");
	EXPECT_TRUE(SoundManager::IsGameAmbiencePlaying());

	// The rest is over before its pictures have come.
	ASSERT_FALSE(SpriteSheetManager::Instance()->IsSpriteSheetLoaded("interactions"));
	// Only a weak hold is kept, so the test itself doesn't keep the glow alive and an empty
	// pointer proves that it has gone.
	const Weak<RestGlow> glow = New<RestGlow>().get();
	glow->WindDown();
	Play("wait 2");
	EXPECT_FALSE(glow);
	// They come only when the glow has gone.
	SpriteSheetManager::Instance()->FreeSpriteSheet("interactions");
	const Weak<RestGlow> late = New<RestGlow>().get();
	// Disposed of while its pictures are still being loaded. The load must finish without bringing
	// the glow back.
	late->dispose();
	Play("wait 0.5");
	EXPECT_TRUE(SpriteSheetManager::Instance()->IsSpriteSheetLoaded("interactions"));
	EXPECT_FALSE(late);

	// The app ends with somebody in bed.
	Play("furnish Ada Beds 0 8 5\nwait 0.5\ntouch Beds\nwait until doing Ada sleeping");
	Play("run parts/next_start.play\nexpect play free");
}

TEST_F(FurnishedHouse, ABabyIsCarriedToItsCotAndLeavesItWhenThatIsStored)
{
	Play("relative son Bob\nopen Bob\nlooks Bob baby 1\nlitter Bob 0\nfurnish Bob Baby 1 2 5");
	Room& nursery = RoomNumber(10);
	Character* pBaby = nursery.GetOwner()->GetCharacter();
	pBaby->CreatePramIfNonExistant();
	FurnitureObject *pCot = nursery.GetFurniture()[0], *pPram = nursery.GetPram();
	Play("goto Bob\nwait 1.5\npicture baby_in_pram\ntouch Buggies\nwait until doing Ada carrying\nwait 1\n"
		 "touch Baby\nwait until doing Ada nothing\nwait 1\npicture baby_in_cot");
	EXPECT_EQ(pCot->GetBaby(), pBaby);
	EXPECT_FALSE(pPram->GetBaby());
	EXPECT_EQ(pBaby->GetBabyFurnitureID(), int(pCot->GetFurnitureID()));

	// With the pram out of the room, storing the cot has to create another one, as the baby must
	// have somewhere to lie.
	pPram->removeFromRoom(); // even then
	Play("touch control_edit_room\ntouch \"Storage\"\ntouch Baby");
	ASSERT_TRUE(nursery.HasPram());
	EXPECT_EQ(nursery.GetPram()->GetBaby(), pBaby);
	Play("wait 0.5\ntouch Buggies\nwait for \"Sorry, you cannot store a buggy\" 1");
}

TEST_F(FurnishedHouse, StorageSaysWhatARoomDoesNotTake)
{
	// Another tip is waiting, behind which the one on this room would be lost.
	Play("gift_furniture Paintings 0\ngoto livingroom\nwait 1.5\ntouch control_edit_room");
	// The long delay keeps this tip waiting throughout, so the message about the wall has to
	// appear in spite of it.
	Ghost::Instance()->ShowMessage(Ghost::kiMessageBankFull, {.fDelay = 100});
	Play("touch \"Inventory\"\nwait 0.4\ntouch \"RESTORE\"\nwait for \"You cannot place things on the wall\" "
		 "1\n"
		 "wait 0.6\ntouch \"OK\"\nwait 0.6\ntouch CloseButton");

	// Having looked for a better fireplace lets no second one in.
	Registry().SellFurnitureOfType(0, "Paintings");
	Play("resize Ada 1\nfurnish Ada Fireplaces 0 12 3\ngift_furniture Fireplaces 1\ngoto Ada\nwait 1.5");
	FurnitureShop::Instance()->ShowFurnitureCategory("Fireplaces");
	// Names the fireplace to be replaced. Closing the shop has to drop that intention, or
	// restoring the second one would pass as an upgrade.
	FurnitureShop::Instance()->SetUpgradeFurnitureID(RoomNumber(8).GetFurniture()[0]->GetFurnitureID());
	Play("touch CloseButton\nwait 0.5\ntouch control_edit_room\ntouch \"Inventory\"\nwait 0.4\ntouch "
		 "\"RESTORE\"\n"
		 "wait for \"only allowed one fireplace\" 1");
}

TEST_F(FurnishedHouse, TheButtonsOfThePhotoRoomAndTheCavesComeAndGo)
{
	HudManager& hud = *HudManager::Instance();
	std::string sHeard;
	hud.CreatePhotoRoomButtons(
		{.invite = [&] { sHeard += "invite "; }, .cancel = [&] { sHeard += "cancel "; }});
	hud.HideButtons();
	hud.ShowPhotoRoomButtons(true);
	// All three buttons are touched at each stage, but only three of the nine touches may be
	// heard, and in this order. Which buttons answer therefore depends on the stage.
	for (int iStage : {0, 1, 2}) {
		hud.SetPhotoButtonsStage(iStage);
		Play("wait 0.4\ntouch INVITE\ntouch CANCEL\ntouch POSITION");
	}
	EXPECT_EQ(sHeard, "invite invite cancel ");
	hud.SetPhotoButtonsStage(0);
	hud.AddHomeButton();
	Play("picture mode_buttons\nexpect thing ExitCaves");
	hud.ShowPhotoRoomButtons(false);
	hud.RemoveExitCaveButton();
	Play("expect no thing INVITE\nexpect no thing ExitCaves");
}
