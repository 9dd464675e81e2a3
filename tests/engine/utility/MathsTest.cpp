/*
 * Pins down the number helpers: the seeded generator, random ranges, interpolation, line crossings
 * and packed bit fields. Much of it concerns input at or beyond the limits, where a call must
 * refuse, clamp or leave its output alone.
 */
#include <gtest/gtest.h>

#include "engine/utility/Bitset.h"
#include "engine/utility/MathsHelper.h"
#include "engine/utility/SeededRand.h"
#include "platform/base/Random.h"

TEST(SeededRand, GivesTheSameCavesEverywhere)
{
	// The sequence for one seed is fixed here, so a change to the algorithm or its rounding shows
	// at once.
	SeededRand dice(0);
	for (int iExpected : {7, 8, 7, 5, 2, 5, 9, 4, 9, 2})
		EXPECT_EQ(dice.nextMinMax(0, 10), iExpected);
}

TEST(SeededRand, RefusedQuestionsTakeNoSample)
{
	// Both start from the same seed. The refused calls must throw before drawing, and the call
	// with equal ends draws once, so a single nextInt brings the second generator level again.
	SeededRand asked(5), fresh(5);
	EXPECT_THROW(asked.nextMinMax(4, 3), std::invalid_argument);
	EXPECT_THROW(asked.nextMax(-1), std::invalid_argument);
	EXPECT_THROW(asked.nextBytes(nullptr, 1), std::invalid_argument);
	EXPECT_EQ(asked.nextMinMax(3, 3), 3); // which takes one
	fresh.nextInt();
	EXPECT_EQ(asked.nextInt(), fresh.nextInt());
	// This range spans 4294967295, more than an int can hold, and the seed has no positive
	// counterpart in 32 bits.
	EXPECT_GE(SeededRand(INT32_MIN).nextMinMax(INT32_MIN, INT32_MAX), INT32_MIN);
}

TEST(MathsHelper, RandomIntIncludesBothEnds)
{
	Random::Seed(1);
	std::map<int, int> seen;
	for (int i = 0; i < 1000; ++i)
		++seen[MathsHelper::RandomInt(2, 4)];
	EXPECT_EQ(seen.size(), 3u);
	EXPECT_EQ(seen.begin()->first, 2);
	EXPECT_EQ(seen.rbegin()->first, 4);
}

TEST(MathsHelper, InterpolatesBetweenItsEnds)
{
	EXPECT_EQ(MathsHelper::Lerp(10, 20, 1.5), 20);
	EXPECT_EQ(MathsHelper::Lerp(10, 20, -1), 10);
	EXPECT_DOUBLE_EQ(MathsHelper::SmoothLerp(0, 1, 0.5), 0.5);
	// The curve is half a cosine: (1 - cos(pi / 4)) / 2 is about 0.1464.
	EXPECT_NEAR(MathsHelper::SmoothLerp(0, 1, 0.25), 0.1464, 0.0001);
	EXPECT_EQ(MathsHelper::Clamp(5, 0, 10), 5);
	// With the bounds the wrong way round the upper one wins.
	EXPECT_EQ(MathsHelper::Clamp(5, 10, 0), 0);
}

TEST(MathsHelper, FindsWhereLinesAndSegmentsCross)
{
	struct Case
	{
		Vec2F a1, a2, b1, b2;
		bool bLines, bSegments;
		Vec2F at;
	};
	// The cases are a plain crossing, two segments touching at their ends, a crossing beyond the
	// end of the first segment, and parallels. Where nothing is found the output must keep its 9.
	for (const Case& c : {Case{{0, 0}, {2, 0}, {1, -1}, {1, 1}, true, true, {1, 0}},
						  Case{{0, 0}, {1, 0}, {1, 0}, {1, 1}, true, true, {1, 0}},
						  Case{{0, 0}, {1, 0}, {2, -1}, {2, 1}, true, false, {2, 0}},
						  Case{{0, 0}, {1, 0}, {0, 1}, {1, 1}, false, false, {}}})
	{
		Vec2F line(9, 9), segment(9, 9);
		EXPECT_EQ(MathsHelper::LineIntersection(c.a1, c.a2, c.b1, c.b2, &line), c.bLines);
		EXPECT_EQ(MathsHelper::LineSegmentIntersection(c.a1, c.a2, c.b1, c.b2, &segment), c.bSegments);
		EXPECT_EQ(line.x, c.bLines ? c.at.x : 9);
		EXPECT_EQ(segment.x, c.bSegments ? c.at.x : 9);
	}
}

TEST(Bitset, KeepsTheOtherFieldsOfASavedWord)
{
	Bitset bits;
	// The arguments are value, first bit and number of bits, so this stores 5 << 3 = 40.
	bits.SetBits(5, 3, 3);
	EXPECT_EQ(bits.GetRawData(), 40u);
	EXPECT_EQ(bits.GetBits(3, 3), 5u);
	bits.SetBits(8, 0, 3);	// too large for its field
	bits.SetBits(1, 31, 2); // beyond the word
	EXPECT_EQ(bits.GetRawData(), 40u);
	EXPECT_TRUE(
		TraceLog::Contains("Bitset.SetBits() : Error, value cannot be stored in given number of bits."));
	EXPECT_TRUE(TraceLog::Contains("Bitset.SetBits() : Error, beyond bitset bounds."));
	bits.SetBits(0xFFFFFFFF, 0, 32);
	EXPECT_EQ(bits.GetBits(0, 32), 0xFFFFFFFF);
	bits.SetBits(0, 8, 8);
	EXPECT_EQ(bits.GetRawData(), 0xFFFF00FF);
	// Bits 30 to 32 reach past the word and read as 0, while 29 to 31 just fit.
	EXPECT_EQ(bits.GetBits(30, 3), 0u);
	EXPECT_EQ(bits.GetBits(29, 3), 7u);
}
