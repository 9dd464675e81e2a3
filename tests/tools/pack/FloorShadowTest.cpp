#include <gtest/gtest.h>

#include "pack/FloorShadow.h"

#include "pack/Image.h"

// A table of two thin legs, the right one a little shorter, whose top reaches further than they do.
TEST(FloorShadow, LiesBehindWhatTouchesTheFloorAndEndsWithinThePicture)
{
	constexpr int kiWidth = 200, kiHeight = 100;
	constexpr int kiFoot = kiHeight - int(FloorShadow::kfBelow);
	constexpr uint32_t kuiWood = 0xff885533;
	Image table(kiWidth, kiHeight);
	for (int y = 20; y < kiFoot; ++y)
		for (int x = 0; x < kiWidth; ++x)
			if (y < 30 || (x >= 50 && x < 56) || (x >= 140 && x < 146 && y < kiFoot - 5))
				table.At(x, y) = kuiWood;
	Image shown = table;
	FloorShadow::Draw(shown, 1);

	const auto strength = [&](int x, int y) { return int(shown.At(x, y) >> 24); };
	EXPECT_GT(strength(98, kiFoot - 2), 100);
	EXPECT_EQ(strength(98, kiFoot - 2), strength(120, kiFoot - 2)); // as dark everywhere between the legs
	EXPECT_EQ(strength(10, kiFoot - 2), 0) << "it is as wide as the table's top";
	for (int x = 0; x < kiWidth; ++x)
		EXPECT_LT(strength(x, kiHeight - 1), 40) << "the picture's edge cuts it off";
	for (int y = 0; y < kiHeight; ++y)
		for (int x = 0; x < kiWidth; ++x)
			if (table.At(x, y) || y < 80) {
				ASSERT_EQ(shown.At(x, y), table.At(x, y)) << x << " " << y;
			}
}
