/*
 * Plays crowded scenes of the game and measures how loud the mixed sound gets. A Scene names a
 * script that leads up to the moment and a second one that is recorded; the test plays the first,
 * starts the recording, plays the second and then examines the samples. It looks at single peaks
 * and at the loudest stretch.
 */
#include "platform/device/Mixer.h"
#include "tests/RunningGame.h"

namespace {

struct Scene
{
	std::string sName, sWay, sHeight;
};

// GoogleTest finds this by the type of its argument, so it must stay in Scene's namespace;
// failures then print the scene's name.
void PrintTo(const Scene& scene, std::ostream* pOut) { *pOut << scene.sName; }

// The line has to bring its own line break, as the copies are joined without one.
std::string Often(int iTimes, const std::string& sLine)
{
	std::string sLines;
	for (int i = 0; i < iTimes; ++i)
		sLines += sLine;
	return sLines;
}

const Scene kaScenes[] = {
	{"ThirtyCoins", "run parts/at_home.play", Often(30, "pickup coins 5 600 400\n") + "wait 3"},
	{"AShowerOfStarsAndCoins", "run parts/at_home.play",
	 Often(30, "pickup coins 5 600 400\npickup xp 2 500 400\nwait 0.05\n") + "wait 2"},
	{"AHarvestInOneStroke", R"(run parts/new_player.play
		run parts/moved_in.play
		level 8
		open garden
		coins 3000
		energy 60
		goto garden
		wait 1
		touch SEED_TOOL
		wait for "Crop Menu"
		wait 1
		touch "Strawberry"
		wait 1
		touch 440 410
		wait for "Remember to harvest promptly"
		wait 1
		touch "OK"
		wait 1.5
		drag 540 410 to 1000 410 0.5
		drag 300 480 to 1000 480 0.7
		wait 8
		background 320
		run parts/next_start.play
		goto garden
		wait 1)",
	 "drag 300 380 to 1000 380 0.5\ndrag 1000 480 to 300 480 0.5\nwait 3"},
	{"ADance", "run parts/at_home.play\nrun parts/full_house.play", "run parts/busy/ballroom.play\nwait 28"},
	{"TheMysteryBox", R"(run parts/at_home.play
		relative father Tom
		open Tom hub
		level 7
		wait 8
		run parts/next_start.play
		level_ups full
		goto hall
		wait for "A surprise gift has arrived" 5
		wait 1
		touch "OK"
		wait 1
		touch "OK"
		wait 1
		level_ups quiet
		wait 8
		background 700000
		run parts/next_start.play
		goto hall
		wait for "Welcome Back" 6
		wait 1
		touch "OK"
		wait 2)",
	 "touch MysteryBox\nwait 8"},
	{"ThirtyPeopleInARoom", "run parts/at_home.play\n" + Often(29, "relative sister Sue\n"), "wait 20"},
};

class LoudScenes : public InstalledGame, public testing::WithParamInterface<Scene>
{
};

} // namespace

// What reaches the loudspeaker never clips, nor is any crowd of small sounds louder than a fanfare.
TEST_P(LoudScenes, StayWithinTheLoudspeaker)
{
	constexpr float kfFanfare = 0.16f;
	// Multiplied first, because 2 / 5 alone would be 0 in whole numbers.
	constexpr size_t kuMoment = Mixdown::kiRate * 2 / 5;
	Play(GetParam().sWay);
	Mixer::Instance()->Record();
	Play(GetParam().sHeight);
	const std::vector<float> aHeard = Mixer::Instance()->TakeRecording();

	float fPeak = 0;
	double fMoment = 0, fLoudest = 0;
	for (size_t i = 0; i < aHeard.size(); ++i) {
		fPeak = std::max(fPeak, std::abs(aHeard[i]));
		// A running sum of squares: each sample enters, and the one kuMoment places back leaves.
		// Until the window is full nothing leaves, and the unsigned index would wrap below 0.
		fMoment += aHeard[i] * aHeard[i] - (i < kuMoment ? 0 : aHeard[i - kuMoment] * aHeard[i - kuMoment]);
		fLoudest = std::max(fLoudest, fMoment / kuMoment);
	}
	// Without this a silent recording would pass.
	EXPECT_GT(fPeak, 0.02) << "something was heard";
	EXPECT_LT(fPeak, 0.95);
	// The root of the mean square: a steady 0.2 gives 0.04, then 0.2 again, which is too loud.
	EXPECT_LT(std::sqrt(fLoudest), kfFanfare);
}

// The names become part of the test names, so they must be unique and hold only letters, digits
// and underscores.
INSTANTIATE_TEST_SUITE_P(, LoudScenes, testing::ValuesIn(kaScenes),
						 [](const auto& scene) { return scene.param.sName; });
