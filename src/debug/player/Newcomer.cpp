/*
 * Repeats one small step until the game is playing and the tutorial's state is finished. Each step
 * waits, then fills in a form if one is showing, else follows the arrow or answers whatever is
 * open.
 */
#include "debug/player/Newcomer.h"

#include "data/player/PlayerStats.h"
#include "debug/player/Attention.h"
#include "debug/player/Hand.h"
#include "debug/player/Relatives.h"
#include "engine/utility/Vec2F.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/Tutorial.h"
#include "goals/tutorial/TutorialGuide.h"
#include "goals/tutorial/TutorialPointer.h"
#include "platform/display/Stage.h"
#include "screens/ghost/Ghost.h"
#include "world/furniture/RoomEditor.h"

void Newcomer::FollowTheTutorial()
{
	constexpr int kiMostSteps = 2000;
	auto isOver = [] {
		return QMR::GetGameState() == QMR::kiGameStatePlaying &&
			   honest::Purse().m_iTutorialState == Tutorial::kiTutorialStateFinished;
	};
	// Eight waits of 0.25 come before every look, so that the screen can change after the last
	// tap.
	for (int iStep = 0; !isOver(); ++iStep) {
		if (iStep > kiMostSteps)
			Hand::GiveUp("the tutorial doesn't go on");
		for (int iFrame = 0; iFrame < 8; ++iFrame)
			Hand::Wait(0.25);
		if (FillInForms())
			continue;
		// An OK button goes before the arrow.
		if (Hand::Sees("TutorialPointer") && !Hand::FindButton("OK"))
			FollowTheArrow();
		else
			Attention::AnswerOne();
	}
	Attention::Settle();
}

// Does one thing a call and answers whether it did, so that the next form is looked for only after
// a new wait.
bool Newcomer::FillInForms()
{
	if (Hand::Sees("FEMALE_BUTTON"))
		return Relatives::GiveName(), true;
	if (Hand::Sees("Title") && !Ghost::Instance()->Active())
		return Hand::Tap("Title"), true;
	for (const char* sLabel : {"NO_THANKS", "Add a Parent", "DONE"})
		if (Hand::Sees(sLabel))
			return Hand::Tap(sLabel), true;
	return false;
}

void Newcomer::FollowTheArrow()
{
	const Vec2F vTarget = Tutorial::Instance()->Guide().GetPointer().GetTarget();
	const display::Point tip = PlayScreen().localToGlobal(vTarget.x, vTarget.y);
	const RoomEditor* pEditor = RoomEditor::Instance();
	// A piece in hand is dragged: with the tip at x 400 the touch begins at 300 and ends at 400.
	// Over a locked cell, or with nothing held, a plain touch will do.
	if (pEditor->HasPickedObject() && !pEditor->IsOnLockedCell()) {
		display::Stage* pStage = display::Stage::Instance();
		pStage->touch(0, display::Phase::Began, tip.x - 100, tip.y);
		pStage->touch(0, display::Phase::Moved, tip.x, tip.y);
		pStage->touch(0, display::Phase::Ended, tip.x, tip.y);
	} else
		Hand::Touch(tip);
}
