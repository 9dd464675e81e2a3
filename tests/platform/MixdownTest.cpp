/*
 * Feeds made-up tones into a Mixdown and measures the peaks of what it renders, so no sound device
 * is needed. Each call of Hear() moves the mix on by that many seconds, so the numbers in a test
 * depend on all calls before them.
 */
#include "platform/device/Mixdown.h"

#include <gtest/gtest.h>

#include <cmath>
#include <numbers>

namespace {

// A tone of half the loudest there is, for so many seconds.
std::shared_ptr<Track> Tone(double fSeconds)
{
	auto samples = std::make_shared<std::vector<int16_t>>(size_t(fSeconds * Mixdown::kiRate));
	for (size_t i = 0; i < samples->size(); ++i)
		(*samples)[i] = int16_t(16384 * std::sin(2 * std::numbers::pi * 441 * double(i) / Mixdown::kiRate));
	auto track = std::make_shared<Track>();
	track->aSamples = *samples;
	track->pOwner = samples;
	track->fHeard = 1;
	return track;
}

std::vector<float> Hear(Mixdown& mix, double fSeconds)
{
	std::vector<float> aHeard(size_t(fSeconds * Mixdown::kiRate));
	mix.Render(aHeard);
	return aHeard;
}

float Peak(const std::vector<float>& aHeard)
{
	float fPeak = 0;
	for (const float f : aHeard)
		fPeak = std::max(fPeak, std::abs(f));
	return fPeak;
}

} // namespace

TEST(Mixdown, NeverClipsAndLeavesAloneWhatIsNotTooLoud)
{
	Mixdown mix;
	mix.Add(Tone(5));
	EXPECT_NEAR(Peak(Hear(mix, 1)), 0.5, 0.01);
	for (int i = 0; i < 30; ++i)
		mix.Add(Tone(0.2));
	// 31 tones in step would add up to 31 * 0.5 = 15.5 if nothing held them down.
	const float fCrowd = Peak(Hear(mix, 0.2));
	EXPECT_GT(fCrowd, 0.7);
	EXPECT_LE(fCrowd, 0.91);
	Hear(mix, 0.6);
	EXPECT_NEAR(Peak(Hear(mix, 0.2)), 0.5, 0.01) << "it comes back";
}

TEST(Mixdown, FadesEvenlyAndLetsGoOfWhatHasFadedAway)
{
	Mixdown mix;
	std::shared_ptr<Track> track = Tone(60);
	track->fHeard = 0;
	// The seconds a whole fade takes: after 0.25 of 0.5 the tone is at half its volume, 0.5 * 0.5
	// = 0.25.
	track->fGlide = 0.5f;
	mix.Add(track);
	EXPECT_NEAR(Peak(Hear(mix, 0.25)), 0.25, 0.02);
	Hear(mix, 0.3);
	EXPECT_NEAR(Peak(Hear(mix, 0.1)), 0.5, 0.01);

	track->bStopped = true;
	// From here on the mix alone owns the track, so expired() shows when it lets go. The fade ends
	// after 0.5 seconds, and 0.25 + 0.2 + 0.1 = 0.55 have passed by then.
	const std::weak_ptr<Track> stopped = std::exchange(track, nullptr);
	EXPECT_NEAR(Peak(Hear(mix, 0.25)), 0.5, 0.02);
	EXPECT_NEAR(Peak(Hear(mix, 0.2)), 0.25, 0.02);
	Hear(mix, 0.1);
	EXPECT_TRUE(stopped.expired());
	EXPECT_EQ(Peak(Hear(mix, 0.1)), 0);
}
