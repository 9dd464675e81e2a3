/*
 * Plays the tutorial in a running game under awkward conditions: a checkpoint that does not fit
 * the house data, taps in wrong places, a player who waits instead of paying, and a gift that
 * arrives too early. The steps are scripts given to Play, while the tutorial object tells whether
 * it is still running and where its arrow points. Restarts in between show what has been kept.
 */
#include "tests/RunningGame.h"

#include <random>

#include "data/player/PlayerStats.h"
#include "game/QMR.h"
#include "goals/tutorial/Tutorial.h"
#include "goals/tutorial/TutorialGuide.h"
#include "goals/tutorial/TutorialPointer.h"
#include "online/facebookUtil/GiftHandler.h"
#include "platform/base/Value.h"
#include "platform/script/ShownTexts.h"
#include "world/furniture/RoomEditor.h"

class TutorialRepairs : public InstalledGame
{
protected:
	void ComeBackWith(const Value& houseData)
	{
		// The patch has to come before the next start, so that this start already meets the
		// changed house data.
		Play("service patch CC_GHD " + Value{{"houseData", houseData}}.dump());
		Play("guidance on\nrun parts/next_start.play\nwait 1");
	}
};

TEST_F(TutorialRepairs, ACheckpointThatCannotBeRightIsNotResumed)
{
	Play("run parts/at_home.play");
	const Value halfWay = Value::array({{{"TutorialFlags", 3}, {"CurrentLevel", 1}}});

	// The inventory knows that it is over.
	ComeBackWith({{"player", halfWay}});
	EXPECT_FALSE(Tutorial::Instance()->Running());
	Play("expect tutorial 7\nexpect room exterior");

	// The relative is lost: it begins again.
	ComeBackWith({{"player", halfWay}, {"inventory", Value::array()}});
	EXPECT_TRUE(Tutorial::Instance()->Running());
	Play("run parts/opt_out.play\narrow\nexpect step 1\nexpect jewels 50");
}

// Does what the arrow and the ghost ask, but taps somewhere else before each step.
class RestlessBeginner : public InstalledGame
{
protected:
	static bool Shows(const std::string& sText)
	{
		// The whole text has to match, so "OK" is not found inside a longer one.
		return std::ranges::count(ShownTexts(), sText, &ShownText::sText) > 0;
	}
	static std::string Place(double x, double y)
	{
		return std::to_string(int(x)) + " " + std::to_string(int(y));
	}

	void Stray()
	{
		Play("touch " + Place(m_Dice() % QMR::kiScreenWidth, m_Dice() % QMR::kiScreenHeight) + "\nwait 0.3");
	}

	// A picked object that is not yet on a locked cell is dragged, anything else is tapped. A tip
	// at 400 300 gives a drag from 250 300 to 430 325, a little beside the target. Without an
	// active arrow nothing happens.
	void FollowArrow()
	{
		const TutorialPointer& arrow = Tutorial::Instance()->Guide().GetPointer();
		const Vec2F vTip = arrow.GetTarget();
		const RoomEditor& editor = *RoomEditor::Instance();
		// A finger is no ruler.
		if (arrow.Active() && editor.HasPickedObject() && !editor.IsOnLockedCell())
			Play("drag " + Place(vTip.x - 150, vTip.y) + " to " + Place(vTip.x + 30, vTip.y + 25) + " 0.2");
		else if (arrow.Active())
			Play("touch " + Place(vTip.x, vTip.y));
	}

	void Step()
	{
		if (Shows("Add a Parent"))
			return Play(
				"wait 3.6\ntouch \"Add a Brother/Sister\"\ntouch 568 277\ntype \"Tom\"\ntouch MALE_BUTTON\n"
				"touch \"CONFIRM\"\nrun parts/dressed.play");
		if (Shows("OK"))
			Play("touch \"OK\"");
		else
			FollowArrow();
		Play("wait 0.6");
		// The relative's dialog is spared, because the next step expects it just as it was opened.
		if (Tutorial::Instance()->Running() && !Shows("Add a Parent"))
			Stray();
	}

	// The fixed seed repeats the same sequence of numbers in each run, so that a failure can be
	// reproduced.
	std::mt19937 m_Dice{1};
};

TEST_F(RestlessBeginner, ComesThroughAllTheSame)
{
	Play("run goals/parts/tutorial_owner.play\narrow tap\nwait for \"excuse the mess\" 15");
	// Nothing is saved before the first relative, but the house has its owner.
	Play("run parts/next_start.play\narrow\nexpect step 1\nexpect room exterior");

	// The limit ends a tutorial that has got stuck; the expectations below then fail instead of
	// the loop running forever.
	for (int i = 0; i < 400 && Tutorial::Instance()->Running(); ++i)
		Step();
	Play("wait 2\nexpect tutorial 7\nexpect people 2\nexpect furniture Tom 2\nexpect quests 2\nexpect built "
		 "kitchen yes");
}

using PatientBeginner = InstalledGame;

TEST_F(PatientBeginner, WaitsForTheBuildersAndPaysNoJewel)
{
	Play(R"(run goals/parts/tutorial_arrival.play
		arrow tap
		arrow tap
		wait for "Tap Skip" 5
		jewels 50
		wait for "Tap Unlock" 400
		arrow tap
		arrow tap
		wait until tutorial 2
		expect jewels 50)");
}

TEST_F(PatientBeginner, GetsTheComeBackGiftWhenTheTutorialIsOver)
{
	Play("run goals/parts/tutorial_owner.play\narrow");
	GiftHandler::Instance()->AddNotificationGift("2:20:9");
	Play("wait 5\nexpect no \"Gift Awarded!\"");
	// The gift has to outlast this restart, as it was held back during the tutorial. It then pays
	// 20 on top of 50, and the second restart shows that it does not pay again.
	RestartToPlay();
	Tutorial::Instance()->FinishTutorial();
	Play("wait for \"You have been awarded 20 Jewels.\" 5\nwait 1");
	RestartToPlay();
	Play("wait 5\nexpect no \"Gift Awarded!\"\nexpect jewels 70");
}
