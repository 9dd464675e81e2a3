/*
 * Plays through the jobs that relatives ask of Ada: finding the one who hides, another person or a
 * lost object. Ask puts everybody in place and starts a job, the test answers the dialog and
 * touches what was wanted, and ExpectPaid checks the thanks and the coins. A job that is cancelled
 * or can't go on must not stand in the way of the next.
 */
#include "goals/quest/QuestManager.h"
#include "screens/WhatIsOpen.h"
#include "tests/world/character/LivelyHouse.h"
#include "world/object/HiddenObject.h"

namespace {
class OddJob : public LivelyHouse
{
protected:
	void SetUp() override
	{
		LivelyHouse::SetUp();
		Play("relative father Tom\nrelative mother Sue\nrelative son Bob\n"
			 "open Tom Sue Bob\ngoto livingroom");
	}

	// He asks, in the living room; all others are in Ada's room.
	void Ask(const std::string& sName, const std::string& sKind)
	{
		Play("stand Tom Ada 300 500\nstand Sue Ada 500 500\nstand Bob Ada 700 500\ngoto livingroom\n"
			 "roam Ada livingroom 250 500\nroam " +
			 sName + " livingroom 600 500\nodd_job " + sName + " " + sKind + "\ntouch_person " + sName +
			 "\nwait 0.6");
	}
	// Takes the player there, with that spot in view and nothing lying about.
	void LookAt(Room& room, double x)
	{
		Play("litter " + std::to_string(room.GetRoomID()) + " 0\ngoto " + std::to_string(room.GetRoomID()));
		room.StopTrackingPlayer();
		// Room x plus offset comes to 500: a spot at 1200 gets an offset of -700.
		room.SetRoomOffsetX(500 - x, true);
		Play("wait 0.3");
	}
	// The caller must read iCoinsBefore before the touch that ends the job. The new total is
	// compared only once no pickups are left, as the 110 would otherwise not all be counted.
	void ExpectPaid(const std::string& sThanks, int iCoinsBefore)
	{
		Play("wait 0.5\nexpect \"" + sThanks + "\"\ntouch \"OK\"\nwait until pickups 0");
		EXPECT_EQ(Coins(), iCoinsBefore + 110);
		EXPECT_FALSE(Quests().isRandomQuestRunning());
	}
};

TEST_F(OddJob, EachKindIsFoundAndPaid)
{
	Ask("Tom", "hide");
	EXPECT_TRUE(MindOf("Ada").IsLocked());
	Play("picture odd_job_asked\ntouch \"OK\"");
	ASSERT_TRUE(LiveUntilDoing("Tom", AI::kiActionHiding));
	EXPECT_NE(Who("Tom")->GetLocation(), R("livingroom"));
	int iCoins = Coins();
	LookAt(*Who("Tom")->GetLocation(), BodyOf("Tom").GetPosition().x);
	Play("touch_person Tom");
	ExpectPaid("You found me! That was quick! Here’s 110 coins for your trouble.", iCoins);

	BodyOf("Bob").SetIsBaby(true); // which leaves Sue
	Ask("Tom", "person");
	Play("expect \"I'm looking for Sue Smith. Can you find her for me?\"\ntouch \"OK\"");
	iCoins = Coins();
	Play("goto Ada\ntouch_person Sue");
	ExpectPaid("You found them! Thanks for that! Here’s 110 coins for your trouble.", iCoins);

	// The hider of a game that was given up is no way to end the next task.
	Ask("Tom", "hide");
	Play("touch \"CANCEL\"\nwait 0.5");
	// Cancelling ends the job but not his hiding, so he can still be found during Sue's job. That
	// must end his hiding and leave her job taken.
	EXPECT_TRUE(BodyOf("Tom").m_bIsHiding);
	Ask("Sue", "object");
	Play("touch \"OK\"\ngoto Ada\ntouch_person Tom\nexpect odd_job taken");
	EXPECT_FALSE(BodyOf("Tom").m_bIsHiding);

	auto place = std::ranges::find_if(TheHouse().GetRooms(), [](Room* p) { return p->GetHiddenObject(); });
	ASSERT_NE(place, TheHouse().GetRooms().end());
	Room& room = **place;
	const Vec2F vLost = room.GetHiddenObject()->GetPosition().Add({38, 32});
	LookAt(room, vLost.x);
	// Converted only after LookAt, which shifts the room and with it the place of the spot on the
	// stage.
	const display::Point onStage = room.localToGlobal(vLost.x, vLost.y);
	iCoins = Coins();
	Play("picture odd_job_lost\ntouch " + std::to_string(int(onStage.x)) + " " +
		 std::to_string(int(onStage.y)));
	ExpectPaid("Here’s 110 coins for your trouble.", iCoins);
	EXPECT_EQ(room.GetHiddenObject(), nullptr);
}

TEST_F(OddJob, ATaskThatCannotGoOnMakesWayForTheNext)
{
	Play("odd_job Bob hide");
	BodyOf("Bob").SetIsBaby(true);
	Play("expect odd_job none");

	BodyOf("Sue").SetIsBaby(true); // so there is nobody to look for
	// Bob is still a baby from the step before, so with Sue a baby too only the asker himself is
	// left.
	Ask("Tom", "person");
	Play("expect odd_job none");
	EXPECT_FALSE(MindOf("Ada").IsLocked());
	EXPECT_TRUE(MayNow(Want::Control));

	Ask("Tom", "object");
	Play("touch \"CANCEL\"\nexpect odd_job none\nexpect pickups 0");
	EXPECT_TRUE(std::ranges::none_of(TheHouse().GetRooms(), [](Room* p) { return p->GetHiddenObject(); }));
}
} // namespace
