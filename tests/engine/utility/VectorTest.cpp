/*
 * Checks the vectors where arithmetic has no plain answer: no length, a zero divisor, or a value
 * too large for an int.
 */
#include <gtest/gtest.h>

#include "engine/utility/Vec2F.h"

static void ExpectVector(const Vec2F& v, double x, double y)
{
	EXPECT_DOUBLE_EQ(v.x, x);
	EXPECT_DOUBLE_EQ(v.y, y);
}

TEST(Vec2F, NormalisesAndPointsDownWithoutALength)
{
	for (auto [from, to] :
		 {std::pair<Vec2F, Vec2F>{{0, 0}, {0, 1}}, {{3, 4}, {0.6, 0.8}}, {{0, -2}, {0, -1}}}) {
		from.Normalise();
		ExpectVector(from, to.x, to.y);
	}
}

TEST(Vec2F, DividingByZeroGivesZeroOrLeavesTheValue)
{
	Vec2F v(5, 4);
	// Divide turns the component with a zero divisor into 0, whereas DivideEquals keeps its 5.
	ExpectVector(v.Divide({0, 2}), 0, 2);
	v.DivideEquals({0, 2});
	ExpectVector(v, 5, 2);
}

TEST(Vec2I, CutsTowardZeroAndWrapsLikeTheStoredWords)
{
	Vec2I cut = Vec2F(-1.7, 2.9).ToInt(), quotient = Vec2I(-7, 7).Divide({2, 2});
	EXPECT_EQ(cut.x, -1);
	EXPECT_EQ(cut.y, 2);
	EXPECT_EQ(quotient.x, -3);
	EXPECT_EQ(quotient.y, 3);
	// Values wrap modulo 2^32, and infinity becomes 0.
	EXPECT_EQ(ToInt32(4294967295.0), -1);
	EXPECT_EQ(ToInt32(-2147483649.0), 2147483647);
	EXPECT_EQ(ToInt32(1e300 * 1e300), 0);
}
