/*
 * Lets a play follow the tutorial's arrow and ask for achievements and the current step. The arrow
 * verb runs the game frame by frame until the pointer has come to rest, then taps or drags on the
 * stage where it points, so game time passes while it works. The two values only read.
 */
#include "debug/Finger.h"
#include "debug/PlayVerbs.h"

#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementDefBase.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/tutorial/Tutorial.h"
#include "goals/tutorial/TutorialGuide.h"
#include "goals/tutorial/TutorialPointer.h"
#include "platform/Loop.h"
#include "platform/display/Stage.h"
#include "platform/script/Script.h"
#include "platform/script/ShownTexts.h"

namespace tutorial_verbs {

std::string Achieved(const std::string& sName)
{
	const AchievementManager& all = *AchievementManager::Instance();
	// The name is what follows "AchievementDef" in the type: "Painter" finds
	// "AchievementDefPainter". The first match counts.
	for (int i = 0; i < all.GetAchievementCount(); ++i)
		if (const AchievementDefBase& def = *all.GetAchievementDef(i);
			def.GetType() == "AchievementDef" + sName)
			return std::to_string(def.progress);
	return "none";
}

// Where the arrow's tip is on the stage, once it has shown and stood still long enough to be noticed.
display::Point WaitForArrow()
{
	constexpr int kiStillFrames = 24, kiLongest = 30 * 60;
	Vec2F vTip;
	for (int i = 0, iStill = 0; i < kiLongest; ++i) {
		Loop::Advance(Finger::kfFrame);
		if (!FindThing("TutorialPointer")) {
			// An arrow that vanishes for even one frame must begin its rest anew.
			iStill = 0;
			continue;
		}
		const Vec2F vNow = Tutorial::Instance()->Guide().GetPointer().GetTarget();
		// The exchange stores the new tip and hands back that of the frame before. A frame counts
		// as still when the tip moved by less than 3, and it takes 24 of them in a row.
		iStill = vNow.DistanceFrom(std::exchange(vTip, vNow)) < 3 ? iStill + 1 : 0;
		if (iStill == kiStillFrames)
			return PlayScreen().localToGlobal(vTip.x, vTip.y);
	}
	throw ScriptError{"no arrow shows"};
}

// arrow, arrow tap, arrow drag
bool Arrow(const Script::Words& words)
{
	const display::Point tip = WaitForArrow();
	// A tip to the left or right of the screen cannot be touched, so the verb throws even when it
	// was only to wait.
	if (tip.x < 0 || tip.x >= QMR::kiScreenWidth)
		throw ScriptError{"the arrow points beyond the screen"};
	if (words.size() == 1)
		return true;
	display::Stage* pStage = display::Stage::Instance();
	const bool bDrag = words[1] == "drag";
	pStage->forgetLastTap();
	pStage->touch(0, display::Phase::Began, tip.x - (bDrag ? 100 : 0), tip.y);
	// A drag starts 100 to the left and closes in by 20 a frame, at -100, -80 and so on to 0, so
	// the last move lands on the tip. A tap is held for the same six frames without moving.
	for (int iLeft = 5; iLeft >= 0; --iLeft) {
		Loop::Advance(Finger::kfFrame);
		if (bDrag)
			pStage->touch(0, display::Phase::Moved, tip.x - 20 * iLeft, tip.y);
	}
	pStage->touch(0, display::Phase::Ended, tip.x, tip.y);
	// One more frame lets the game act on the lifted finger before the script goes on.
	Loop::Advance(Finger::kfFrame);
	return bDrag || words[1] == "tap";
}

} // namespace tutorial_verbs

void AddTutorialVerbs()
{
	Script::AddValues("achieved", tutorial_verbs::Achieved);
	Script::AddVerb("arrow", tutorial_verbs::Arrow);
	Script::AddValue("step", [] { return std::to_string(Tutorial::Instance()->GetState()); });
}
