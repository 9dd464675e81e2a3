/*
 * Places three labels round after round, nearest first, and checks that one lying across an
 * earlier one fades out and comes back once it has room.
 */
#include "world/character/parts/GiveWay.h"

#include <gtest/gtest.h>

#include "platform/display/Container.h"

TEST(GiveWay, WhatLiesAcrossSomethingNearerFadesUntilThereIsRoom)
{
	GiveWay labels;
	Ref<display::Container> near = New<display::Container>(), behind = New<display::Container>(),
							aside = New<display::Container>();
	const auto frames = [&](double fBehindX) {
		for (int i = 0; i < 10; ++i) {
			labels.Clear();
			labels.Place(*near, {100, 50, 60, 20});
			labels.Place(*behind, {fBehindX, 60, 60, 20});
			labels.Place(*aside, {170, 60, 60, 20}); // beside the nearest, and across the one that gave way
		}
	};
	frames(130);
	EXPECT_EQ(near->alpha(), 1);
	EXPECT_EQ(behind->alpha(), 0);
	EXPECT_EQ(aside->alpha(), 1);
	// From 30 it reaches only to 90, short of the nearest, which starts at 100.
	frames(30);
	EXPECT_EQ(behind->alpha(), 1);
}
