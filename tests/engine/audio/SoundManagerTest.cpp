/*
 * Drives SoundManager inside a running game and checks the channels it returns, and in one test
 * the samples that leave the mixer. Time passes only through Play("wait ...") or Loop::Advance(),
 * so fades and ends of sounds are reached by waiting in the script. Settings, mute and fades all
 * act on the volume of a channel, while ToggleMute() acts on the mixer as a whole.
 */
#include "engine/audio/SoundManager.h"

#include "platform/device/Mixer.h"
#include "tests/RunningGame.h"

using GameSounds = RunningGame;

TEST_F(GameSounds, AllThatPlaysFollowsTheSettingsAndTheMute)
{
	SoundManager::Init();
	SoundManager::SetMusicVolume(0.5);
	const Ref<SoundChannel> music = SoundManager::PlayGameAmbience();
	const Ref<SoundChannel> street = SoundManager::PlayExternalAmbience(false);
	const Ref<SoundChannel> oven = SoundManager::PlayRepeated("OvenCooking.mp3", 0.4, INT32_MAX);
	EXPECT_EQ(SoundManager::PlayExternalAmbience(true), street);
	// Music plays at 0.7 of its setting: 0.5 * 0.7 = 0.35. Effects multiply their own volume by
	// theirs, so the oven gets 0.4 * 0.25 = 0.1.
	EXPECT_DOUBLE_EQ(music->volume(), 0.35);
	SoundManager::SetSFXVolume(0.25);
	EXPECT_DOUBLE_EQ(street->volume(), 0.25);
	EXPECT_DOUBLE_EQ(oven->volume(), 0.1);
	EXPECT_DOUBLE_EQ(SoundManager::PlaySound("Dud.mp3", 0.4)->volume(), 0.1);

	SoundManager::Mute(true);
	// A second mute must not save the zeros as the volumes to bring back, and a single Mute(false)
	// ends both.
	SoundManager::Mute(true);
	const Ref<SoundChannel> unheard = SoundManager::PlaySound("harp.mp3");
	EXPECT_EQ(music->volume() + street->volume() + oven->volume(), 0);
	SoundManager::Mute(false);
	EXPECT_DOUBLE_EQ(music->volume(), 0.35);
	EXPECT_DOUBLE_EQ(street->volume(), 0.25);
	// It began during the mute, so it has no earlier volume to return to.
	EXPECT_EQ(unheard->volume(), 0);

	// The end of a mute that never began brings no old volume back, and leaves the switch alone.
	SoundManager::SetMusicVolume(1);
	SoundManager::ToggleMute();
	SoundManager::Mute(false);
	EXPECT_DOUBLE_EQ(music->volume(), 0.7);
	EXPECT_EQ(Mixer::Instance()->GetOverallVolume(), 0);
	SoundManager::ToggleMute();
	EXPECT_EQ(Mixer::Instance()->GetOverallVolume(), 1);
}

TEST_F(GameSounds, TheHousesMusicComesUpAndFadesAway)
{
	SoundManager::StopExternalAmbience();
	SoundManager::StopGameAmbience();
	// Lets what was stopped fade out before the recording begins.
	Play("wait 1");
	Mixer::Instance()->Record();
	const auto hear = [&](const char* sWait) {
		Play(sWait);
		const std::vector<float> aHeard = Mixer::Instance()->TakeRecording();
		// Gives the sample farthest from 0 with its sign, hence the std::abs() around the calls.
		// Each call hears only what came since the one before.
		return std::ranges::max(aHeard, {}, [](float f) { return std::abs(f); });
	};
	SoundManager::PlayGameAmbience();
	EXPECT_LT(std::abs(hear("wait 0.1")), 0.06);
	EXPECT_GT(std::abs(hear("wait 2")), 0.12);
	SoundManager::StopGameAmbience();
	// Reported as over at once, though the fade can still be heard for a while.
	EXPECT_FALSE(SoundManager::IsGameAmbiencePlaying());
	EXPECT_GT(std::abs(hear("wait 0.2")), 0.01);
	hear("wait 0.4");
	// By now 0.2 + 0.4 = 0.6 seconds have passed, and the silence must be exact.
	EXPECT_EQ(hear("wait 0.2"), 0);
}

// A handful of coins is one sound, but whoever waits for an end gets it.
TEST_F(GameSounds, ANameThatHasJustBegunIsLeftOut)
{
	int iOver = 0;
	const auto waitForIt = [&] { SoundManager::PlaySound("ScoreCoinIncrease.mp3", 1, [&] { ++iOver; }); };
	EXPECT_TRUE(SoundManager::PlaySound("ScoreCoinIncrease.mp3"));
	EXPECT_FALSE(SoundManager::PlaySound("ScoreCoinIncrease.mp3"));
	EXPECT_TRUE(SoundManager::PlaySound("ScoreXPIncrease.mp3"));
	// Both are repeats, but each has a callback for its end, and both callbacks must come.
	waitForIt(), waitForIt();
	Play("wait 0.05");
	EXPECT_FALSE(SoundManager::PlaySound("ScoreCoinIncrease.mp3"));
	// 0.05 seconds were too soon and 0.07 are enough.
	Play("wait 0.02");
	EXPECT_TRUE(SoundManager::PlaySound("ScoreCoinIncrease.mp3"));
	Play("wait 2");
	EXPECT_EQ(iOver, 2);
}

TEST_F(GameSounds, OnePieceFadesIntoAnotherAndUnknownNamesAreLoadedOnlyOnDemand)
{
	bool bFaded = false, bOver = false;
	const Ref<SoundChannel> first = SoundManager::PlayMusic("Dud.mp3", 0);
	const Ref<SoundChannel> second = SoundManager::PlayMusic(
		"harp.mp3", 1, [&] { bOver = true; }, 0);
	// The first number picks the piece, the second is the volume to reach and the third the step
	// per frame. After one frame 1 has become 0.75 and 0 has become 0.25.
	SoundManager::FadeMusic(0, 0, 0.25, [&] { bFaded = true; });
	SoundManager::FadeMusic(1, 0.6, 0.25);
	Loop::Advance(1 / 60.0);
	EXPECT_EQ(first->volume(), 0.75);
	EXPECT_EQ(second->volume(), 0.25);
	EXPECT_FALSE(bFaded);
	Play("wait 8");
	// Fading to 0 does not stop a piece.
	EXPECT_TRUE(bFaded && bOver && first->playing());
	// The last step is cut short: 0.25, 0.5, then 0.6 and not 0.75.
	EXPECT_EQ(second->volume(), 0.6);
	SoundManager::PlayMusic("NoSuchPiece.mp3", 0);
	// Starting another piece in its place ends the old one, even if the new name is unknown.
	EXPECT_FALSE(first->playing());

	SoundManager::Reload();
	EXPECT_FALSE(SoundManager::PlaySound("Dud.mp3"));
	EXPECT_TRUE(SoundManager::PlaySound("Dud.mp3", {.bLoadOnDemand = true}));
	// Names are told apart by upper and lower case.
	EXPECT_FALSE(SoundManager::PlaySound("dud.mp3"));
	const Ref<SoundChannel> missing =
		SoundManager::PlaySound("NoSuchSound.mp3", {.fDurationMs = 500, .bLoadOnDemand = true});
	Play("wait 0.1");
	EXPECT_FALSE(missing && missing->playing());
	// Has to come last, as nothing plays after it, not even on demand.
	SoundManager::SwitchOff();
	EXPECT_FALSE(SoundManager::PlaySound("harp.mp3", {.bLoadOnDemand = true}));
}
