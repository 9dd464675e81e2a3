/*
 * Checks where rubbish comes to lie, that it can always be seen, and what cleaning it costs and
 * earns. Places are chosen at random, so the cases about placing try many times and look at the
 * set of columns, or at the distances between pieces. The others put pieces at fixed grid places,
 * tap them through the game and compare energy, coins and counters. Rubbish lies on a grid of 64,
 * and a room holds at most six pieces.
 */
#include <set>

#include "game/QMR.h"
#include "platform/display/Stage.h"
#include "tests/world/house/HouseGame.h"
#include "tests/world/house/room/Things.h"
#include "world/object/Rubbish.h"
#include "world/object/RubbishManager.h"

namespace {
class Dirt : public HouseGame
{
protected:
	static RubbishManager& Manager() { return *RubbishManager::Instance(); }

	// The columns in which pieces come to lie, in many tries.
	static std::set<int> FloorColumns(const Room* pRoom, int iRow)
	{
		// A thousand draws make it all but certain that each free column turns up. Row 6 means a
		// height of 384. The room needs a free floor place in some row, because value() throws
		// when there is none.
		std::set<int> aColumns;
		for (int i = 0; i < 1000; ++i)
			if (Vec2F vPlace = pRoom->FindValidRandomFloorPositionForObject().value(); vPlace.y == iRow * 64)
				aColumns.insert(int(vPlace.x) / 64);
		return aColumns;
	}
	static std::set<int> WallColumns(const Room* pRoom)
	{
		// Columns on the wall are counted from 145, where its grid begins. Here a room without a
		// free place is allowed and gives an empty set.
		std::set<int> aColumns;
		for (int i = 0; i < 500; ++i)
			if (std::optional<Vec2F> vPlace = pRoom->FindValidRandomWallPositionForObject(nullptr))
				aColumns.insert(int(vPlace->x - 145) / 64);
		return aColumns;
	}
};

TEST_F(Dirt, KeepsClearOfAppliancesStairsAndFurniture)
{
	using Columns = std::set<int>;
	for (const char* sRoom :
		 {"hall", "livingroom", "kitchen", "laundry", "hub", "petroom", "ballroom", "Ada"})
		R(sRoom)->DeleteExistingRubbish(); // what lies there already takes its place
	EXPECT_EQ(FloorColumns(R("kitchen"), 6), (Columns{2, 3, 4, 5}));
	EXPECT_EQ(FloorColumns(R("kitchen"), 8), (Columns{1, 2, 3, 4, 5}));
	EXPECT_EQ(FloorColumns(R("laundry"), 7), (Columns{2, 3, 4, 5, 6, 7, 8, 9, 10, 11}));
	EXPECT_EQ(FloorColumns(R("hall"), 6), Columns{});
	EXPECT_EQ(FloorColumns(R("hall"), 8), (Columns{2, 3, 4, 5, 6, 7, 8})) << "the gift hides the rest";
	EXPECT_EQ(FloorColumns(R("Ada"), 8), (Columns{7, 8, 9, 10, 11}));
	// A brother's door takes up the whole of row 8, but other rows stay free, so FloorColumns()
	// still gets its places.
	Play("relative son Ben");
	EXPECT_EQ(FloorColumns(R("Ada"), 8), Columns{});
	EXPECT_EQ(WallColumns(R("kitchen")), (Columns{0, 1, 2, 3, 4, 5, 6}));
	EXPECT_EQ(WallColumns(R("livingroom")), (Columns{0, 1, 2, 3, 8, 9, 10})) << "then comes the window";
	EXPECT_EQ(WallColumns(R("hub")), (Columns{0, 1, 2, 3, 4, 5})) << "then the stairs stand open";
	EXPECT_EQ(WallColumns(R("petroom")), (Columns{0, 1, 2, 3, 4, 5})) << "then comes the window";
	EXPECT_EQ(WallColumns(R("ballroom")), Columns()) << "it is all windows, and the chandelier";

	Ref<Piece> sofa = New<Piece>("Sofas", Piece::kiObjectFloor, 450);
	Ref<Piece> shelf = New<Piece>("Bookcases", Piece::kiObjectWall);
	sofa->SetWidth(3 * 64);
	// Covers the wall columns 0 to 3, so 4 is the first one left.
	shelf->fCoversUpTo = 145 + 4 * 64;
	R("Ada")->AddFurniture(sofa);
	R("Ada")->AddFurniture(shelf);
	EXPECT_EQ(FloorColumns(R("Ada"), 6), (Columns{2, 3, 8, 9, 10, 11})) << "its end is in column 7";
	EXPECT_EQ(WallColumns(R("Ada")), (Columns{4, 5, 6, 7})) << "the room's panel hides the rest";
	// Stored furniture no longer takes up room, so a column under the sofa is free again.
	sofa->Store();
	EXPECT_TRUE(FloorColumns(R("Ada"), 6).contains(5));
}

TEST_F(Dirt, LeavesEveryPieceToBeSeen)
{
	Room* pRoom = R("livingroom");
	// A single good arrangement could be luck, so it is repeated. Two pieces may share a column or
	// a row if they are at least 50 apart in the other direction.
	for (int iTime = 0; iTime < 20; ++iTime) {
		pRoom->DeleteExistingRubbish();
		pRoom->SetupRubbish(6);
		for (const Rubbish* pPiece : pRoom->GetRubbish())
			for (const Rubbish* pOther : pRoom->GetRubbish())
				EXPECT_TRUE(pPiece == pOther || std::abs(pPiece->x() - pOther->x()) >= 50 ||
							std::abs(pPiece->y() - pOther->y()) >= 50);
	}
}

TEST_F(Dirt, GoesOnTheWallWhenTheFloorIsTakenAndNeverPassesSix)
{
	// The carpet covers the floor from x 0 over 1024, which leaves only the wall. Of two billion
	// pieces asked for, six are made.
	Ref<Piece> carpet = New<Piece>("Toys", Piece::kiObjectFloor, 600);
	carpet->m_vFloorPos.x = 0;
	carpet->SetWidth(1024);
	R("Ada")->AddFurniture(carpet);
	Play("litter Ada 2000000000\nexpect rubbish Ada 6");
	for (Rubbish* pPiece : R("Ada")->GetRubbish())
		EXPECT_FALSE(pPiece->IsOnFloor());
	Play("litter friends 6\nexpect rubbish friends 6"); // it is 0 wide
}

// Whatever comes to stand before it, and by whichever way.
TEST_F(Dirt, ComesOutFromBehindFurniture)
{
	// A piece counts as hidden when two points on its diagonal, 30 and 60 from its corner, both
	// lie behind the furniture. Being covered at the edge is allowed.
	auto isHidden = [](const FurnitureObject& piece) {
		const display::Rectangle area{piece.m_vPosition.x, piece.m_vPosition.y, double(piece.GetWidth()),
									  double(piece.GetHeight())};
		return std::ranges::any_of(R("Ada")->GetRubbish(), [&](const Rubbish* p) {
			return area.contains(p->x() + 30, p->y() + 30) && area.contains(p->x() + 60, p->y() + 60);
		});
	};
	Play("resize Ada 2\nlitter Ada 0");
	// Furniture can arrive while the room is on show or while the player is elsewhere, and the
	// rubbish has to give way in both.
	for (const bool bShown : {false, true}) {
		Play(bShown ? "goto Ada" : "goto hall");
		for (int iColumn : {12, 20, 28})
			R("Ada")->SpawnRubbishGrid(iColumn, 3);
		Play("furnish Ada Wardrobes 0 6 2\nfurnish Ada Bookcases 0 14 2\nfurnish Ada Wardrobes 1 23 2\nwait "
			 "1");
		// The pieces must have moved: with one of them deleted, the check below would pass too
		// easily.
		EXPECT_EQ(R("Ada")->GetRubbish().size(), 3);
		for (const FurnitureObject* pPiece : R("Ada")->GetFurniture())
			EXPECT_FALSE(isHidden(*pPiece)) << pPiece->GetCategory() << bShown;
		Play("litter Ada 0");
		while (!R("Ada")->GetFurniture().empty())
			R("Ada")->RemoveFurniture(R("Ada")->GetFurniture().back());
	}
}

TEST_F(Dirt, ATapWithoutEnergyCleansNothingAndGoesNoFurther)
{
	Play("goto hall\nlitter hall 0\nenergy 0");
	R("hall")->SpawnRubbishGrid(1, 8, 0); // on the door to the street
	// The tap must end at the rubbish. If it went through to the door, the player would be out in
	// the street.
	Play("goto exterior\ngoto hall\nclean\nwait 1\nexpect rubbish hall 1\nexpect room hall\nexpect energy 0");
}

TEST_F(Dirt, ADoubleTapCleansAndLeavesTheDoorBehindAlone)
{
	Play("goto hall\nlitter hall 0\nenergy 9");
	R("hall")->SpawnRubbishGrid(1, 8, 0); // on the door to the street
	Play("goto exterior\ngoto hall\nwait 1");
	const Rubbish* pPiece = R("hall")->GetRubbish().front();
	// The tap is given in coordinates of the stage, so the piece's bounds are taken there and
	// their centre is used.
	const display::Rectangle seen = pPiece->bounds(PlayScreen().stage());
	// The first tap takes the piece away, and the second falls on the place where now only the
	// door is. The player has to stay in the hall.
	Play("double_tap " + std::to_string(int(seen.x + seen.width / 2)) + " " +
		 std::to_string(int(seen.y + seen.height / 2)) + "\nwait 3\nexpect rubbish hall 0\nexpect room hall");
}

TEST_F(Dirt, IsNeverHiddenByADoor)
{
	Play("litter hall 6\ngoto hall");
	Sprite* pLayer = R("hall")->GetLayer(Room::kiRoomLayerRear);
	// A later child is drawn on top, so the index of each piece has to be higher than that of the
	// door.
	for (Rubbish* pPiece : R("hall")->GetRubbish())
		EXPECT_GT(pLayer->getChildIndex(pPiece), pLayer->getChildIndex(DoorOf("hall", "hub")));
}

TEST_F(Dirt, APieceTappedOnTheWayOutIsPaidOnceAndStaysGone)
{
	// Taps a piece just inside its corner and leaves at once, before the cleaning has had time to
	// finish. A failed ASSERT_TRUE ends only this lambda, not the case.
	auto CleanAndLeave = [] {
		Rubbish* pPiece = R("hall")->GetRubbish().front();
		ASSERT_TRUE(R("hall")->CheckTouchRubbish(Vec2F(pPiece->x() + 5, pPiece->y() + 5)));
		TheHouse().TraverseToRoom(R("exterior"));
	};
	Play("goto hall\nlevel 7\nlitter Ada 0\nlitter livingroom 0\nlitter hall 2\nenergy 10\ncoins 0");
	CleanAndLeave();
	Play("expect energy 9\nwait 16\nexpect saved room/RoomID=2/DustNumber 2");
	// One piece costs one energy and pays 5 coins, once, although the player left while it was
	// being cleaned.
	Play("goto hall\nwait 1\nexpect rubbish hall 1\nexpect energy 9\nexpect coins 5");
	EXPECT_EQ(Manager().GetNumDirtCleaned(), 1u);

	// The last piece of the house earns its bonus all the same.
	CleanAndLeave();
	Play(
		"wait for \"handy robot\"\nwait 2\ntouch \"OK\"\nwait for \"100 extra coins\"\nwait 1\ntouch \"OK\"");
	// The sum is 5 for each of the two pieces and 100 for a clean house.
	Play("wait 6\nexpect coins 110\ndoor hall\nexpect room hall\nwait 2\nexpect play free");
}

TEST_F(Dirt, FloodsBuiltRoomsOnlyAndTheRobotTakesItAll)
{
	Play("litter kitchen 2\nlitter hall 1\nwait 8");
	// The kitchen isn't built and keeps its two pieces, while the hall and Ada's room are filled
	// up to six.
	Manager().FloodHouseWithRubbish();
	Play("expect rubbish hall 6\nexpect rubbish Ada 6\nexpect rubbish kitchen 2\nexpect rubbish exterior 0");
	EXPECT_EQ(Manager().GetNumDirtCleaned(), 0u);
	EXPECT_EQ(Manager().CalcMissedRubbishXP(1), 18);
	EXPECT_EQ(Manager().CalcMissedRubbishXP(3), 24);

	EXPECT_EQ(Manager().CollectAllRubbish(), 18);
	EXPECT_EQ(Manager().GetNumDirtCleaned(), 18u);
	// The two pieces in the kitchen don't stand in the way, as rooms that aren't built don't
	// count.
	EXPECT_TRUE(Manager().IsHouseClean());
	Play("wait 8\nrun parts/next_start.play\nexpect rubbish hall 0\nexpect rubbish Ada 0\nexpect rubbish "
		 "kitchen "
		 "2");
}

TEST_F(Dirt, AtANeighboursCostsAGoodTurnAndPaysCoinsOnly)
{
	Play("goto hall\nlevel 7\nenergy 10\ncoins 0");
	// Set by hand, this makes the player a visitor in the house, without loading another one.
	QMR::m_bVisitingMode = true;
	Manager().FloodHouseWithRubbish(false);
	Play("expect rubbish hall 1\nlitter livingroom 0\nlitter Ada 0\nclean\nwait 6");
	Play("expect rubbish hall 0\nexpect energy 10\nexpect coins 5\nexpect xp 0\nexpect no \"OK\"");
	// Cleaning for a neighbour takes one of the interactions of the visit instead of energy. It
	// gives no experience and isn't counted as dirt cleaned.
	EXPECT_EQ(PlayerStats::Instance()->GetNumNeighbourInteractions(),
			  PlayerStats::kiInteractionsPerVisit - 1);
	EXPECT_EQ(Manager().GetNumDirtCleaned(), 0u);
}

TEST_F(Dirt, WobblesNowAndThen)
{
	Play("goto hall\nlitter hall 1");
	const display::Node* pPicture = R("hall")->GetRubbish().front()->getChildAt(0);
	int iFramesAskew = 0;
	for (int i = 0; i < 610; ++i) {
		Loop::Advance(1.0 / 60);
		// Adds 1 for each frame in which the picture is tilted. Of about ten seconds this has to
		// be more than one and less than three and a half, so it moves at times but mostly lies
		// still.
		iFramesAskew += pPicture->rotation() != 0;
	}
	EXPECT_GT(iFramesAskew, 60);
	EXPECT_LT(iFramesAskew, 200);
}
} // namespace
