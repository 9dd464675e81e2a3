/*
 * Feeds the animation state machine a set of inputs, lets it tick once and compares the state it
 * lands in with a table of cases. A second tick must do nothing, which shows that losing inputs
 * are not kept for later.
 */
#include "world/character/AnimFsm.h"

#include <gtest/gtest.h>

TEST(AnimFsm, TheTableAndNotTheOrderOfComingDecides)
{
	using A = AnimFsm;
	constexpr int kiIgnored = -1;
	// The last two waving cases show the point: running and sitting arrive in the same order, yet
	// WaveLeft ends in SitRight and WaveRight in RunRight.
	const struct
	{
		int iFrom;
		std::vector<int> aInputs;
		int iTo;
	} kaCases[] = {
		{A::kiAnimStand, {}, kiIgnored},
		{A::kiAnimStand, {A::kiAnimInputStand, A::kiAnimInputStopWalk, -1, 99}, kiIgnored},
		{A::kiAnimStand, {A::kiAnimInputWave, A::kiAnimInputWalkRight}, A::kiAnimWalkRight},
		{A::kiAnimWalkLeft, {A::kiAnimInputWalkRight, A::kiAnimInputStopWalk}, A::kiAnimStand},
		{A::kiAnimBends, {A::kiAnimInputBends}, A::kiAnimBends},
		{A::kiAnimDance, {A::kiAnimInputDance}, kiIgnored},
		{A::kiAnimDance, {A::kiAnimInputStopWalk}, A::kiAnimStand},
		{A::kiAnimSitLeft, {A::kiAnimInputStopWalk}, kiIgnored},
		{A::kiAnimSitLeft, {A::kiAnimInputStand}, A::kiAnimStand},
		{A::kiAnimWaveLeft, {A::kiAnimInputRunRight, A::kiAnimInputSitRight}, A::kiAnimSitRight},
		{A::kiAnimWaveRight, {A::kiAnimInputRunRight, A::kiAnimInputSitRight}, A::kiAnimRunRight},
		{A::kiAnimStandFaceRight, {A::kiAnimInputDance}, kiIgnored},
	};
	for (const auto& c : kaCases) {
		SCOPED_TRACE(&c - kaCases);
		AnimFsm machine;
		for (int iInput : c.aInputs)
			machine.AddInput(iInput);
		// Comes after the inputs on purpose: setting the state must not drop them.
		machine.Initialise(c.iFrom);
		// Tick tells whether a transition took place, which is also true for one that leads back
		// to the same state, as with kiAnimBends.
		EXPECT_EQ(machine.Tick(), c.iTo != kiIgnored);
		EXPECT_EQ(machine.GetCurrentAnimState(), c.iTo != kiIgnored ? c.iTo : c.iFrom);
		EXPECT_FALSE(machine.Tick()) << "what did not win is lost";
	}
}
