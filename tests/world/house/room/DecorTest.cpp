/*
 * Checks how a room gets its look, at two levels. The painting tests call PaintRoom with striped
 * or plain pictures whose pixels can be worked out beforehand; the Decor tests run the game and
 * mostly compare single screen pixels before and after a change of paper, floor or background.
 * Pictures arrive some time after they are asked for, so those tests wait before they look, and
 * several check what happens in between: a later choice, a room left early, a file that is gone or
 * damaged.
 */
#include "data/tables/GameStats.h"
#include "data/tables/catalogues/AssetCatalogues.h"
#include "engine/asset/BitmapManager.h"
#include "engine/asset/TextureManager.h"
#include "platform/base/Jobs.h"
#include "tests/world/house/HouseGame.h"
#include "world/house/room/look/RoomPainter.h"

namespace {
constexpr uint32_t kuiRed = 0xFFFF0000, kuiGreen = 0xFF00FF00, kuiBlue = 0xFF0000FF, kuiWhite = 0xFFFFFFFF;

std::vector<double> Outline(double w)
{
	// Pairs of x and y: first the four corners of the whole room, then those of the rear wall,
	// which is 145 in from each side and ends at 379. For 1024 it runs from 145 to 879.
	return {0, 0, w, 0, w, 640, 0, 640, 145, 0, w - 145, 0, w - 145, 379, 145, 379};
}

// 64 wide: its left half in one colour, its right half in the other.
Ref<Pixels> Stripes(uint32_t uiLeft, uint32_t uiRight)
{
	Ref<Pixels> picture = New<Pixels>(64, 64, false, uiLeft);
	for (int i = 0; i < 64 * 64; ++i)
		if (i % 64 >= 32)
			picture->data()[i] = uiRight;
	return picture;
}

PaintedRoom PaintedWithWhatLiesBeside(const std::vector<double>& aOutline, const RoomMaterials& materials)
{
	PaintedRoom result;
	PaintRoom(aOutline, materials, [&](const PaintedRoom& painted) { result = painted; });
	// The callback writes into this function's result, so it must have run before the return; the
	// pump is there to bring the painting to its end.
	Jobs::Pump(true);
	return result;
}

Ref<Pixels> Painted(const std::vector<double>& aOutline, const RoomMaterials& materials)
{
	return PaintedWithWhatLiesBeside(aOutline, materials).room;
}

TEST(RoomPainting, FloorBoardsRunStraightToTheRearWallAtEveryWidth)
{
	for (int w : {1024, 1440, 1824}) {
		Ref<Pixels> room = Painted(
			Outline(w), {.wallpaper = Stripes(kuiRed, kuiGreen), .flooring = Stripes(kuiBlue, kuiWhite)});
		ASSERT_EQ(room->width(), w);
		// Column 232 is 40 into the fourth repeat, in its green half. The repeats count from the
		// room's edge; from the rear wall's at 145 this would be 23 into one, and red.
		EXPECT_EQ(room->getPixel(64 * 3 + 40, 200), kuiGreen);
		for (int iBoard = 0; iBoard < w / 32; ++iBoard)
			for (int y : {382, 450, 510, 637}) {
				// The floor's inset grows from 0 at 640 to 145 a side at 379, over 261 rows. At y
				// 510 and width 1024 it is 72.2, and the first board's middle falls on 85.
				double fInset = 145 * (640 - y) / 261.0;
				int x = int(fInset + (iBoard + 0.5) * 32 * (w - 2 * fInset) / w);
				ASSERT_EQ(room->getPixel(x, y), iBoard % 2 ? kuiWhite : kuiBlue)
					<< w << ": " << x << ", " << y;
			}
	}
}

// Its stripes stand upright, and are the wider the nearer they are to the player.
TEST(RoomPainting, ThePaperGoesRoundTheCornersAndOnBesideTheRoom)
{
	const auto [room, beside] = PaintedWithWhatLiesBeside(
		Outline(1024), {.wallpaper = Stripes(kuiRed, kuiGreen), .fSeenBeside = 256});
	const auto isRed = [&, left = beside](int x, int y) {
		// Left of the room the picture beside it is read from its right end: x = -1 is its last
		// column.
		const uint32_t uiPixel = x < 0 ? left->getPixel(left->width() + x, y) : room->getPixel(x, y);
		return (uiPixel >> 16 & 255) > (uiPixel >> 8 & 255);
	};
	std::vector<int> aWidths{0};
	for (int x = 143; x > -256; --x) {
		ASSERT_EQ(isRed(x, 30), isRed(x, 330)) << x;
		isRed(x, 30) == isRed(x + 1, 30) ? void(++aWidths.back()) : aWidths.push_back(1);
	}
	ASSERT_GT(aWidths.size(), 6u);
	// The first stripe may be cut by the starting point and the last by the end of the walk, so
	// neither is compared.
	for (size_t i = 2; i + 1 < aWidths.size(); ++i)
		EXPECT_GE(aWidths[i], aWidths[i - 1]) << i;
}

TEST(RoomPainting, TheBareRoomShowsWhereNothingIsChosenAndLeavesNoGapInAWideRoom)
{
	Ref<Pixels> bare = New<Pixels>(1824, 640, false, kuiGreen), red = Stripes(kuiRed, kuiRed);
	Ref<Pixels> papered = Painted(Outline(1440), {.bareRoom = bare, .wallpaper = red});
	Ref<Pixels> floored = Painted(Outline(1440), {.bareRoom = bare, .flooring = red});
	// The rear wall ends at 1295, so 1380 looks at the right-hand side wall.
	for (int x : {200, 1100, 1380}) {
		EXPECT_EQ(papered->getPixel(x, 200), kuiRed);
		EXPECT_EQ(papered->getPixel(x, 620), kuiGreen);
		EXPECT_EQ(floored->getPixel(x, 200), kuiGreen);
		EXPECT_EQ(floored->getPixel(x, 620), kuiRed);
	}
	EXPECT_FALSE(Painted(Outline(0), {.bareRoom = bare})) << "the friends' room has no width";
}

class Decor : public HouseGame
{
protected:
	static uint32_t OnScreen(int x, int y) { return display::Screen::Picture()->getPixel(x, y); }
	static uint32_t Wall() { return OnScreen(900, 330); }
	static uint32_t Floor() { return OnScreen(800, 450); }
	void Lose(const char* sCategory, int iIndex)
	{
		Play("delete stored Data/bitmaps/" +
			 AssetCatalogues::Instance()->GetFurnitureCategory(sCategory)->GetAssetByIndex2(iIndex));
	}
};

TEST_F(Decor, TheYearGivesTheEraAndSavedWordsComeFirst)
{
	// The saved word holds paper 5 in its lowest bits and floor 7 from bit 10 up; both are read
	// back below although InitDecor was given other flags.
	Ref<Room> room = New<Room>(50, "", Room::kiRoomTypeFamilyRoom, 5 + (7 << 10) + (1 << 28), 0);
	for (auto [iYear, iEra] : {std::pair(1799, Room::kiEra_1700s),
							   {1800, Room::kiEra_1800s},
							   {1929, Room::kiEra_1900s},
							   {1930, Room::kiEra_30s50s},
							   {1979, Room::kiEra_60s70s},
							   {1980, Room::kiEra_80s90s}})
	{
		room->InitDecor(iYear, {.uiFlags1 = 9});
		EXPECT_EQ(room->GetEra(), iEra) << iYear;
	}
	EXPECT_EQ(std::pair(room->GetWallpaper(), room->GetFlooring()), std::pair(5, 7));

	room->SetIsDisplayed(true);
	Play("wait 0.2");
	EXPECT_FALSE(room->Loaded()) << "its assets were never asked for";
	room->LoadAssets(true);
	Play("wait 0.2");
	EXPECT_TRUE(room->Loaded());
}

TEST_F(Decor, ANewFloorShowsAtOnceAndTheLastChoiceWins)
{
	Play("goto Ada\nlitter Ada 0\ndecorate Ada 1 0\nwait 0.2");
	uint32_t uiWall = Wall(), uiFloor = Floor();
	R("Ada")->ChangeFlooring(7);
	Play("wait 0.2");
	EXPECT_NE(Floor(), uiFloor);
	EXPECT_EQ(Wall(), uiWall);

	// Both choices fall into the same frame. The picture for 9 may still arrive, but it must not
	// replace that of 0.
	R("Ada")->ChangeFlooring(9);
	R("Ada")->ChangeFlooring(0);
	Play("wait 0.2");
	EXPECT_EQ(Floor(), uiFloor);
}

TEST_F(Decor, LostWallpaperAndFlooringLeaveTheBareRoom)
{
	Play("goto Ada\nlitter Ada 0");
	uint32_t uiBareWall = Wall(), uiBareFloor = Floor();
	Lose("Wallpaper", 1);
	Lose("Flooring", 2);
	Play("goto hall\ndecorate Ada 1 2");
	TheHouse().TraverseToRoom(R("Ada"));
	Play("wait 0.8\nexpect room Ada\nexpect trace \"Room.DrawRoom() : no picture\"");
	EXPECT_EQ(Wall(), uiBareWall);
	EXPECT_EQ(Floor(), uiBareFloor);
}

TEST_F(Decor, ADamagedBackgroundOrALostSheetHoldsNobodyUp)
{
	Play("damage stored Data/bitmaps/room/backgrounds/HALL_00.jpg\n"
		 "delete stored Data/spritesheets/livingroom/livingroom.png");
	for (std::string sRoom : {"hall", "livingroom"}) {
		TheHouse().TraverseToRoom(R(sRoom));
		Play("wait 0.8\nexpect room " + sRoom);
	}
	Play("expect trace \"no picture room/backgrounds/HALL_00.jpg\"\nexpect trace \"no picture for the "
		 "sheet\"");
}

TEST_F(Decor, AMakeoverShowsMayHideTheDoorsAndFallsBackToTheFirst)
{
	std::ranges::find(GameStats::Instance()->m_RoomUpgradeStats, "HALL_01.jpg", &RoomUpgradeStats::filename)
		->has_doors = true;
	Play("goto hall\nlitter hall 0");
	auto LeftDoor = [] { return OnScreen(125, 250); };
	auto LeftWall = [] { return OnScreen(180, 250); };
	uint32_t uiWall = LeftWall(), uiDoor = LeftDoor();
	// The two points must differ at the start, or a hidden door could not be told from a visible
	// one.
	ASSERT_NE(uiDoor, uiWall);

	Play("decorate hall 1\nwait 0.2");
	EXPECT_NE(LeftWall(), uiWall);
	EXPECT_NE(LeftDoor(), uiDoor);

	Play("decorate hall 12\nwait 0.2");
	EXPECT_EQ(R("hall")->GetWallpaper(), 0);
	EXPECT_EQ(LeftDoor(), uiDoor);
}

TEST_F(Decor, ARedrawNeverFlashesAndARoomThatIsLeftKeepsNoPicture)
{
	// These rooms are visited once before the count, so that what stays loaded from a first visit
	// is already in it.
	Play("goto Ada\ndecorate Ada 1 0\ngoto livingroom\ngoto hall\ngoto exterior");
	TextureManager* pTextures = TextureManager::Instance();
	int iTextures = pTextures->GetTextureCount();
	Play("goto hall\nlitter hall 0");
	uint32_t uiFloor = Floor();
	int iOnRearLayer = R("hall")->GetLayer(Room::kiRoomLayerRear)->numChildren();
	R("hall")->redraw();
	EXPECT_EQ(Floor(), uiFloor);
	EXPECT_EQ(R("hall")->GetLayer(Room::kiRoomLayerRear)->numChildren(), iOnRearLayer);

	// Left again before its picture has come.
	R("livingroom")->SetIsDisplayed(true);
	R("livingroom")->SetIsDisplayed(false);
	Play("goto Ada\ngoto exterior");
	EXPECT_EQ(pTextures->GetTextureCount(), iTextures);
	for (std::string sFile : {"HALL_00.jpg", "LIVINGROOM_00.jpg", "DIRTY_ROOM.jpg"})
		EXPECT_FALSE(BitmapManager::Instance()->ContainsBitmap("room/backgrounds/" + sFile)) << sFile;
}

TEST_F(Decor, EveryRoomIsAsWideAsItsPictureAndFillsTheScreen)
{
	for (Room* pRoom : TheHouse().GetRooms()) {
		uint32_t uiID = pRoom->GetRoomID();
		if (uiID == House::m_iFriendsRoomID || uiID == House::kiRoomTemplateID || !pRoom->ShouldSave())
			continue;
		TheHouse().TraverseToRoom(pRoom);
		Play("wait 0.8");
		ASSERT_EQ(TheHouse().GetCurrentRoom(), pRoom) << uiID;
		auto* pBackground = dynamic_cast<Sprite*>(pRoom->getChildAt(0));
		ASSERT_GT(pBackground->numChildren(), 0) << uiID;
		// The picture itself is as wide as the room, but the whole background must cover the 1136
		// of the screen: a room of 1024 needs 56 more on each side.
		EXPECT_EQ(pBackground->getChildAt(0)->width(), pRoom->GetRoomWidth()) << uiID;
		display::Rectangle covered = pBackground->bounds(&TheHouse());
		EXPECT_TRUE(covered.x <= 0 && covered.right() >= 1136) << uiID;
	}
}
} // namespace
