/*
 * Times animated skeletons against plain images that follow the same formula for their poses. The
 * poses are written once into XML as the skeleton's animation, and worked out anew in each frame
 * for the images. Both groups are built beforehand and take turns on the stage, so that each is
 * timed with the other one absent.
 */
#include <benchmark/benchmark.h>

#include "Ratio.h"
#include "engine/skeletal/SkeletalAnimationManager.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "platform/Common.h"
#include "platform/display/Image.h"
#include "platform/display/Screen.h"
#include "platform/display/Stage.h"
#include "platform/files/Xml.h"

using namespace display;

namespace {
constexpr int kiPeople = 200, kiBones = 19, kiFrames = 60;

// Where a bone stands in a frame: every bone moves and turns all the time.
struct Pose
{
	double x, y, fDegrees;
};
Pose PoseOf(int iBone, int iFrame)
{
	// Bone 2 in frame 8 stands at x = 6 + 1 = 7 and y = 10 + 3 = 13, turned by 48 + 2 = 50
	// degrees.
	return {iBone * 3.0 + iFrame % 7, iBone * 5.0 + iFrame % 5, iFrame * 6.0 + iBone};
}

void MakeSkeleton()
{
	// The frameCount written here has to agree with kiFrames, which sets how many frames each part
	// gets below.
	std::string sSheets = "<a><TextureSheet>", sAnimations = "<a><Animation name=\"WALK\" frameCount=\"60\">";
	for (int i = 0; i < kiBones; ++i) {
		std::string sName = "bone" + std::to_string(i);
		sSheets += "<Texture name=\"" + sName + "\" zIndex=\"" + std::to_string(i) + "\"/>";
		sAnimations += "<Part name=\"" + sName + "\">";
		for (int iFrame = 0; iFrame < kiFrames; ++iFrame) {
			Pose pose = PoseOf(i, iFrame);
			sAnimations += "<Frame index=\"" + std::to_string(iFrame) + "\" x=\"" + std::to_string(pose.x) +
						   "\" y=\"" + std::to_string(pose.y) + "\" rotation=\"" +
						   std::to_string(pose.fDegrees) + "\"/>";
		}
		sAnimations += "</Part>";
	}
	SkeletalAnimationManager::Instance()->AddAnimationContainer(
		"Walker", Xml::Parse(sSheets + "</TextureSheet></a>"), Xml::Parse(sAnimations + "</Animation></a>"));
}

} // namespace

// 200 people of 19 bones, animated and drawn, against as many plain images that move and turn alike. At most
// 2 times as long.
static void People(benchmark::State& state)
{
	Stage* pStage = Stage::Reload();
	MakeSkeleton();
	Texture sheet(New<Pixels>(256, 256, true, 0xFFE9708A));
	Ref<Texture> picture = New<Texture>(sheet, Rectangle{16, 16, 8, 8});
	Ref<Container> people = New<Container>(), plain = New<Container>();
	std::vector<Ref<SkeletalSprite>> aPeople;
	std::vector<Ref<Image>> aPlain;
	for (int i = 0; i < kiPeople; ++i) {
		SkeletalSprite* pPerson = aPeople.emplace_back(New<SkeletalSprite>("Walker"));
		// The names have to match those that MakeSkeleton gave its parts. Each bone has an image
		// of its own, but all share one texture.
		for (int iBone = 0; iBone < kiBones; ++iBone)
			pPerson->SetBoneBitmapFromImage("bone" + std::to_string(iBone), New<Image>(picture));
		pPerson->SetAnimation("WALK");
		// Twenty to a row: person 47 stands at x = 7 * 45 = 315 and y = 2 * 50 = 100.
		pPerson->setPosition(i % 20 * 45, i / 20 * 50);
		people->addChild(pPerson);
	}
	for (int i = 0; i < kiPeople * kiBones; ++i)
		plain->addChild(aPlain.emplace_back(New<Image>(picture)));

	FrameTimes peopleTimes, plainTimes;
	int iFrame = 0;
	for (auto _ : state) {
		++iFrame;
		plain->removeFromParent();
		pStage->addChild(people);
		// Drawn once outside the timing, so that the first draw after the swap does not count. The
		// images get the same below.
		Screen::Draw();
		peopleTimes.Add([&] {
			for (SkeletalSprite* pPerson : aPeople)
				pPerson->Update(1 / 60.0);
			Screen::Draw();
		});
		people->removeFromParent();
		pStage->addChild(plain);
		Screen::Draw();
		plainTimes.Add([&] {
			for (int i = 0; i < kiPeople * kiBones; ++i) {
				// The images lie person by person: number 1000 is bone 12 of person 52, as 52 * 19
				// + 12 = 1000. After frame 59 the poses start again at 0.
				Pose pose = PoseOf(i % kiBones, iFrame % kiFrames);
				int iPerson = i / kiBones;
				aPlain[i]->setPosition(iPerson % 20 * 45 + pose.x, iPerson / 20 * 50 + pose.y);
				// PoseOf gives degrees, and the factor, pi / 180, turns them into radians.
				aPlain[i]->setRotation(pose.fDegrees * 0.017453292519943295);
			}
			Screen::Draw();
		});
	}
	ReportRatio(state, "people", peopleTimes, "images", plainTimes);
	aPeople.clear();
	Stage::Destroy();
	SkeletalAnimationManager::Destroy();
}
BENCHMARK(People)->Unit(benchmark::kMillisecond)->Iterations(200);
