/*
 * Tests the figures in steps: the curves that a movement's keys describe, the poses a rig works
 * out from them, and the XML that CompileRig writes for the game. Small rigs are given as text
 * through ReadRig, while the last tests read the real figures from content/skeletons. The leg
 * serves both the pose and the compiler test. Its bones are listed as foot, shin, thigh, body, and
 * poses and compiled parts keep that order, so 0 is the foot and 3 the body.
 */
#include <cmath>
#include <fstream>

#include <gmock/gmock.h>

#include "pack/RigCompiler.h"

namespace fs = std::filesystem;

namespace {

Rig ReadRig(const std::string& sRows)
{
	// The name holds only the process number, so each call in a process uses the same file again;
	// it is removed before the next call.
	const fs::path file = fs::temp_directory_path() / ("Rig" + std::to_string(getpid()) + ".xml");
	// The stream is a temporary that closes at the end of this statement, so the text is on disk
	// before Source opens the file.
	std::ofstream(file) << sRows;
	const Source source(file);
	fs::remove(file);
	return Rig(source);
}

const Rig& People()
{
	// Read once, on first use, and then shared by all who ask.
	static const Rig rig{Source(fs::path(SOURCE_TREE) / "content/skeletons/Male.xml")};
	return rig;
}

// A leg of two bones with a foot, under a body that is free to move.
constexpr const char* ksLeg = R"(<Rig scale="0.5">
	<Bone name="foot" on="shin" size="20 10" pivot="5 2" at="5 30" reach="right"/>
	<Bone name="shin" on="thigh" size="10 34" pivot="5 2" at="5 28"/>
	<Bone name="thigh" on="body" size="10 32" pivot="5 2" at="20 40"/>
	<Bone name="body" size="40 42" pivot="20 40" at="50 40"/>
	<Animation name="BOB" frames="20">
		<Move bone="body" y="0:0 10:12" turn="0:-20 10:30"/>
	</Animation>
</Rig>)";

} // namespace

TEST(RigCurve, RestsWhereItTurnsRoundAndFlowsBetween)
{
	// Each key is frame:value, and true makes the curve a loop of 40 frames, so it runs from 30:0
	// back into 0:0.
	const RigCurve curve("0:0 10:10 20:20 30:0", 40, true);
	EXPECT_DOUBLE_EQ(curve.At(10), 10);
	EXPECT_NEAR(curve.At(20.1), 20, 0.05) << "rests at the top";
	// A steady climb of 1 a frame would give 0.2 here. A curve that rested at each key would give
	// almost nothing.
	EXPECT_GT(curve.At(10.1) - curve.At(9.9), 0.15) << "passes the middle without a stop";
	EXPECT_NEAR(curve.At(39.999), curve.At(0), 0.01) << "the loop has no seam";
	// Moved 5 frames later, the curve has at 15 what it had at 10.
	EXPECT_DOUBLE_EQ(curve.Later(5).At(15), 10);
}

TEST(RigCurve, FallsFasterTowardsACorner)
{
	// The ! marks a corner, where the curve arrives at full speed instead of coming to rest.
	const RigCurve curve("0:-40 20:0! 40:-40", 40, false);
	// From -40 to 0 a quarter of the way is 10, hence -30. An even pace would be at -20 by now.
	EXPECT_NEAR(curve.At(10), -30, 0.01) << "half the time is a quarter of the way";
	// An even pace would cover 2 in this last frame; the fall covers nearly 4.
	EXPECT_GT(curve.At(20) - curve.At(19), 3);
}

TEST(Rig, AFootStandsWhereItIsWhateverTheBodyDoes)
{
	const Rig rig = ReadRig(ksLeg);
	const auto& animation = rig.Animations().front();
	const auto start = rig.Pose(animation, 0);
	for (int iFrame = 1; iFrame < animation.iFrames; ++iFrame) {
		const auto pose = rig.Pose(animation, iFrame);
		// The body sinks by 12 and turns from -20 to 30 meanwhile, so thigh and shin have to make
		// up for it.
		EXPECT_NEAR(pose[0].place.x, start[0].place.x, 0.1) << iFrame;
		EXPECT_NEAR(pose[0].place.y, start[0].place.y, 0.1) << iFrame;
		EXPECT_EQ(pose[0].fTurn, 0);
	}
	// Frame 10 is a key with a turn of 30. Without this check a body that never moved would pass
	// as well.
	EXPECT_GT(rig.Pose(animation, 10)[3].fTurn, 20) << "while the body turns";
}

TEST(RigCompiler, WritesEachBoneInEachFrameBeforeTheGamesScale)
{
	const CompiledRig compiled = CompileRig(ReadRig(ksLeg));
	pugi::xml_document sheets, animations;
	ASSERT_TRUE(sheets.load_string(compiled.sSheets.c_str()));
	ASSERT_TRUE(animations.load_string(compiled.sAnimations.c_str()));
	const auto body = sheets.document_element().child("TextureSheet").last_child();
	EXPECT_STREQ(body.attribute("name").value(), "body");
	EXPECT_EQ(body.attribute("zIndex").as_int(), 3);
	// The body is 40 wide in the rig. The game multiplies by the scale of 0.5, so 80 is written.
	EXPECT_EQ(body.attribute("width").as_int(), 80);

	const auto animation = animations.document_element().child("Animation");
	EXPECT_EQ(animation.attribute("frameCount").as_int(), 20);
	// Only the body has a Move, yet all four bones need a Part, with a key for each frame from 0
	// to 19 in order.
	int iParts = 0;
	for (const auto part : animation.children("Part")) {
		int iFrame = 0;
		for (const auto key : part.children("Frame"))
			EXPECT_EQ(key.attribute("index").as_int(), iFrame++);
		EXPECT_EQ(iFrame, 20);
		++iParts;
	}
	EXPECT_EQ(iParts, 4);
	// The body turns 20 degrees to the left about its hips at 50, 40: its corner lies lower and further left.
	const auto key = animation.last_child().first_child();
	// Times 0.5 leads back to the rig's units: 50 - 18.79 - 13.68 = 17.53, so about 35.05 stands
	// in the file.
	EXPECT_NEAR(key.attribute("x").as_double() * 0.5,
				50 - 20 * cos(20 * M_PI / 180) - 40 * sin(20 * M_PI / 180), 0.01);
	EXPECT_NEAR(key.attribute("rotation").as_double(), -20, 0.01);
}

TEST(Rig, SaysWhatIsWrongAndWhere)
{
	const std::vector<std::pair<const char*, const char*>> aCases{
		{R"(<Bone name="a" on="b"/>)", "there is no bone \"b\""},
		{R"(<Bone name="a" on="b"/><Bone name="b" on="a"/>)", "in a ring"},
		{R"(<Bone name="a"/><Bone name="a"/>)", "a name of its own"},
		{R"(<Bone name="a"/><Animation name="X" frames="9"><Move bone="a" turn="5:1 3:2"/></Animation>)",
		 "not later"},
		{R"(<Bone name="a"/><Animation name="X" frames="9"><Move bone="a" trun="5"/></Animation>)",
		 "no \"trun\""},
		{R"(<Bone name="a"/><Animation name="X" frames="0"/>)", "at least one frame"},
	};
	for (const auto& [pRows, pText] : aCases)
		try {
			ReadRig(std::string("<Rig>\n") + pRows + "</Rig>");
			// Reached only when the rig was accepted although it is wrong.
			ADD_FAILURE() << pRows;
		} catch (const Fault& fault) {
			EXPECT_THAT(fault.what(), testing::HasSubstr(pText));
		}
}

// A figure without a movement that the game asks for would stand still, or worse.
TEST(Figures, HaveEveryMovementThatTheGamePlays)
{
	// Each list is the least a figure must have; further animations in its file do no harm. The
	// first name is both the file's and the one the rig itself must give.
	const std::vector<std::pair<const char*, std::vector<const char*>>> aCases{
		{"Male",
		 {"STAND_NO_ANIM", "IDLE",		 "WAIT",	  "WALK2", "WALK5",		 "WALK_BABY",	  "HOLD_BABY",
		  "WAVE",		   "TALK",		 "SIT",		  "HUG",   "DANCE",		 "DANCE2",		  "DANCE3",
		  "BENDS",		   "KNEE_BENDS", "STAR_JUMP", "SWIM",  "TODDLE_SIT", "TODDLER_GET_UP"}},
		{"Baby", {"SLEEP", "CRY", "HAPPY"}},
		{"Dog",
		 {"idle", "walk", "head_lean_in", "head_lean_out", "trick", "woof", "sit_down", "sitting", "sit_up",
		  "EAT"}},
		{"Cat",
		 {"IDLE", "WALK", "FUNNY WALK", "SIT", "PROD", "LICK", "STAND", "LIE", "WAKE", "STRETCH", "EAT"}},
		{"Bulldog",
		 {"IDLE", "TAIL WAG", "BASIC WALK CYCLE", "SIT", "PAW", "SIT IDLE", "SIT UP", "WOOF WOOF", "JUMP",
		  "SAD"}},
		{"ghost", {"ANIMATION"}},
		{"Bee", {"BUZZ"}},
		{"Mouse", {"ANTICIPATE", "WALK", "JUMP_RUN", "RUN"}},
		{"MouseFront", {"TWITCH", "SCRATCH", "HEAD SHAKE"}},
		{"MouseCage", {"HAND_MOVES", "SHAKE", "JUMP SHAKE"}},
		{"roach", {"ANTENNA", "scratch", "BLINK", "WALK", "EEK"}},
		{"roach_splat", {"ANIMATION"}},
		{"moth", {"ANIMATION"}},
		{"Bird", {"SIT", "FLY", "EAT"}},
		{"Rabbit", {"IDLE", "EAT", "RIPE"}},
		{"Alpaca", {"IDLE", "EAT", "RIPE"}},
		{"Sheep", {"IDLE", "EAT", "RIPE"}},
		{"Goat", {"IDLE", "EAT", "RIPE"}},
		{"horse", {"IDLE", "SAD", "EAT"}},
		{"horse_anda", {"IDLE", "SAD", "EAT"}},
		{"horse_shet", {"IDLE", "SAD", "EAT"}},
		{"horse_shire", {"IDLE", "SAD", "EAT"}},
	};
	for (const auto& [pFigure, aAnimations] : aCases) {
		const Rig rig{Source(fs::path(SOURCE_TREE) / "content/skeletons" / (std::string(pFigure) + ".xml"))};
		EXPECT_EQ(rig.Name(), pFigure);
		for (const char* pAnimation : aAnimations)
			EXPECT_TRUE(rig.Find(pAnimation)) << pFigure << ": " << pAnimation;
	}
}

// The game places a person by the box around the bones as an animation starts. Were it another one for each
// animation, people would jump whenever they began something new.
TEST(People, TakeTheSameRoomWhateverTheyStart)
{
	// Measure gives the index of the bone whose place and size serve as the box.
	const RigBone& room = People().Bones()[People().Measure()];
	for (const auto& animation : People().Animations()) {
		// Only frame 0 counts, since the box is taken as an animation starts; later frames may
		// reach outside.
		const auto aPoses = People().Pose(animation, 0);
		for (size_t i = 0; i < aPoses.size(); ++i) {
			// The place of each bone is measured from the box's corner and may lie on its edges.
			// The extent of the bone's picture is not looked at.
			const RigPoint in = aPoses[i].place - room.at;
			EXPECT_TRUE(in.x >= 0 && in.y >= 0 && in.x <= room.size.x && in.y <= room.size.y)
				<< People().Bones()[i].sName << " in " << animation.sName << ": " << in.x << ", " << in.y;
		}
	}
}
