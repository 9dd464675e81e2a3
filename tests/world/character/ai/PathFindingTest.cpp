/*
 * Checks the corner points of routes round rectangular tables, given as two opposite corners each.
 */
#include "world/character/ai/PathFinding.h"

#include <gtest/gtest.h>

#include "world/house/room/contents/RoomObstruction.h"

namespace {
using Points = std::vector<std::pair<double, double>>;

Points PointsOf(const std::vector<Vec2F>& aRoute)
{
	Points aPoints;
	for (const Vec2F& v : aRoute)
		aPoints.emplace_back(v.x, v.y);
	return aPoints;
}

TEST(PathFinding, GoesRoundWhatIsInTheWay)
{
	const std::vector<RoomObstruction> aTables = {{{300, 450}, {400, 550}}, {{600, 400}, {700, 500}}};
	const struct
	{
		const char* sCase;
		Vec2F vFrom, vTo;
		// The start is left out and the destination comes last. For "behind", passing the edge at
		// y 450 takes about 312, against 346 by the one at 550, so the route has the corners at
		// 450.
		Points aRoute;
	} kaCases[] = {
		{"a free way", {100, 570}, {900, 570}, {{900, 570}}},
		{"along an edge", {300, 450}, {500, 450}, {{500, 450}}},
		{"behind", {200, 500}, {500, 460}, {{300, 450}, {400, 450}, {500, 460}}},
		{"in front", {200, 500}, {500, 560}, {{300, 550}, {500, 560}}},
		{"clockwise when it is all the same", {200, 500}, {500, 500}, {{300, 450}, {400, 450}, {500, 500}}},
		{"one after the other",
		 {200, 480},
		 {800, 480},
		 {{300, 450}, {400, 450}, {600, 500}, {700, 500}, {800, 480}}},
	};
	for (const auto& c : kaCases)
		EXPECT_EQ(PointsOf(PathFinding::GetRouteAround(aTables, c.vFrom, c.vTo)), c.aRoute) << c.sCase;
}

TEST(PathFinding, GivesUpOnADestinationThatNoCornerSees)
{
	// The destination is inside the table, so every straight line from outside crosses it. The
	// route must still come to an end, with the destination as its fifth point.
	const Points aRoute =
		PointsOf(PathFinding::GetRouteAround({{{300, 450}, {400, 550}}}, {200, 500}, {350, 500}));
	EXPECT_EQ(aRoute.size(), 5u);
	EXPECT_EQ(aRoute.back(), std::pair(350.0, 500.0));
}
} // namespace
