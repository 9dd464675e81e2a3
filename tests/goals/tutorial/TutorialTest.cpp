#include "tests/RunningGame.h"

#include "data/player/PlayerStats.h"
#include "goals/tutorial/Tutorial.h"
#include "platform/base/Value.h"

class TutorialRepairs : public InstalledGame
{
protected:
	void ComeBackWith(const Value& houseData)
	{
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
