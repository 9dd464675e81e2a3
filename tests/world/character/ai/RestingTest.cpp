/*
 * Sends people to seats and beds and checks who holds them, who is turned out and when they are
 * free again. Some tests go through the screen with Play, others call the AI directly and let time
 * pass with Live. The rules between them are that Ada's choice goes before a relative's, that a
 * new goal gives up the old place, and that an ill person's claim to the bed outlasts other
 * orders.
 */
#include "data/player/CoolDown.h"
#include "data/player/PlayerStats.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "tests/world/character/LivelyHouse.h"
#include "world/furniture/Bed.h"
#include "world/furniture/Sofa.h"

namespace {
using Rest = LivelyHouse;

// The pictures show whether bottoms are on the seat and heads on the pillow.
TEST_F(Rest, EveryAgeSitsAndSleeps)
{
	Play("relative father Tom\nrelative mother Sue\nopen Tom Sue\nresize Sue 1\nlitter Tom 0\nlitter Sue 0\n"
		 "furnish Sue Sofas 0 3 2\nfurnish Sue Armchairs 0 15 2\nfurnish Sue Chairs 0 23 2\nfurnish Tom Beds "
		 "0 5 3\n"
		 "stand Tom hall 500 500\nstand Sue hall 500 500");
	for (const std::string sAge : {"adult", "child", "toddler"}) {
		// "adult" matches neither name, so both flags are false in that round; setting both each
		// time also clears the age of the round before.
		BodyOf("Ada").SetIsChild(sAge == "child");
		BodyOf("Ada").SetIsToddler(sAge == "toddler");
		Play("goto Sue\nwait 0.3");
		for (FurnitureObject* pSeat : R("Sue")->GetFurniture()) {
			// Only seats may get as far as the static_cast to Sofa below, which doesn't check the
			// type.
			if (!pSeat->IsSeat())
				continue;
			Play("roam Ada Sue 1100 570");
			R("Sue")->SetRoomOffsetX(400 - pSeat->GetPosition().x, true);
			EXPECT_TRUE(MindOf("Ada").PlayerSit(static_cast<Sofa*>(pSeat)));
			Play("wait until doing Ada sitting\nwait 0.5\npicture sitting_" + pSeat->GetCategory() + "_" +
				 sAge);
			EXPECT_EQ(MindOf("Ada").GetSofa(), pSeat);
		}
		Play("goto Tom\nwait 0.3");
		for (const std::string sWay : {"plain", "flipped"}) {
			Play("roam Ada Tom 850 570");
			EXPECT_TRUE(MindOf("Ada").PlayerSleep(R("Tom")->GetBed()));
			Play("wait until doing Ada sleeping\nwait 0.5\npicture sleeping_" + sWay + "_" + sAge);
			MindOf("Ada").CancelCurrentAction();
			// Flipped once after each way, so twice per age: the next age finds the bed as this
			// one did.
			R("Tom")->GetBed()->FlipHorizontally();
		}
	}
}

TEST_F(Rest, WhoIsAskedForARelativeStandsBesideTheBedAfterwards)
{
	Play("relative father Tom\nopen Tom\nfurnish Tom Beds 0 8 3\ngoto Tom\nroam Ada Tom 500 570\nwait 0.3");
	ASSERT_TRUE(MindOf("Ada").PlayerSleep(R("Tom")->GetBed()));
	Play("wait until doing Ada sleeping");
	// Read while she sleeps. After the cancelled dialog she must be more than 50 away from here,
	// not lying down again.
	const Vec2F vPillow = BodyOf("Ada").GetPosition();
	GameMain::Instance()->BeginAddRelationDialog(Who("Ada"));
	Play("wait 3.6\ntouch \"CANCEL\"\nwait 0.1\nexpect play free");
	EXPECT_GT(BodyOf("Ada").GetPosition().DistanceFrom(vPillow), 50);
}

TEST_F(Rest, AVisitorIsOfferedASeatButNoBonus)
{
	Play("furnish Ada Armchairs 0 4 2\ngoto Ada\nroam Ada Ada 700 570\nwait 0.3");
	const auto& coolDown = *PlayerStats::Instance()->m_pSofaInteractionTimer;
	// The visiting round has to come first, since the other one leaves the timer at 1 or more, and
	// the visitor's check could then find that. It also leaves the mode switched off for later
	// tests.
	for (const bool bVisiting : {true, false}) {
		QMR::m_bVisitingMode = bVisiting;
		R("Ada")->GetSofa()->Tap({});
		Play("wait until doing Ada sitting");
		EXPECT_EQ(coolDown.m_fTimer < 1, bVisiting);
		MindOf("Ada").CancelCurrentAction();
	}
}

TEST_F(Rest, SeatsAndBedsAreTakenAndGivenBack)
{
	Play("relative father Tom\nopen Tom\nfurnish Tom Armchairs 0 0 2\nfurnish Tom Beds 0 8 3\ngoto Tom\n"
		 "roam Tom Tom 500 500\nwait 0.3");
	Sofa* pSeat = R("Tom")->GetSofa();
	Bed* pBed = R("Tom")->GetBed();
	AI &ada = MindOf("Ada"), &tom = MindOf("Tom");

	// The owner turns him out, and then stays for as long as she likes.
	ASSERT_TRUE(LiveUntil([&] { return BodyOf("Tom").GetIsSitting(); }, 3000));
	EXPECT_TRUE(ada.PlayerSit(pSeat));
	EXPECT_FALSE(BodyOf("Tom").GetIsSitting());
	Live(60);
	EXPECT_TRUE(BodyOf("Ada").GetIsSitting());
	// She is already sitting there, so asking again is refused.
	EXPECT_FALSE(ada.PlayerSit(pSeat));

	// Whatever gives her another goal frees the seat.
	tom.SetAIMode(AI::kiAIModeHome);
	ASSERT_TRUE(LiveUntil([&] { return BodyOf("Tom").GetIsSleeping(); }, 600));
	EXPECT_TRUE(ada.PlayerSleep(pBed));
	// One order has three effects: she leaves the seat, the seat is free, and Tom is out of the
	// bed.
	EXPECT_FALSE(BodyOf("Ada").GetIsSitting() || pSeat->IsSofaOccupied() || BodyOf("Tom").GetIsSleeping());
	Live(5);

	// The ill have their bed back, and keep it until three seconds after the cure.
	BodyOf("Tom").SetIsIll(true);
	EXPECT_FALSE(BodyOf("Ada").GetIsSleeping());
	Live(30);
	tom.CancelCurrentAction();
	// Neither the cancelled action nor the order to go to the hall keeps him away for long; thirty
	// seconds later he must be back in bed.
	tom.SendToRoom(R("hall"));
	Live(30);
	EXPECT_TRUE(BodyOf("Tom").GetIsSleeping());
	tom.Dance(2); // they obey that, and go back afterwards
	Live(1);
	EXPECT_FALSE(BodyOf("Tom").GetIsSleeping());
	Live(10);
	EXPECT_TRUE(BodyOf("Tom").GetIsSleeping());
	BodyOf("Tom").SetIsIll(false);
	// 2.9 and then 0.2 seconds lie on either side of the three.
	Live(2.9);
	EXPECT_TRUE(BodyOf("Tom").GetIsSleeping());
	// Locked while he still sleeps: this must neither keep him in bed nor keep the bed reserved.
	tom.LockPosition();
	Live(0.2);
	EXPECT_FALSE(BodyOf("Tom").GetIsSleeping() || pBed->GetReservedForPerson());

	// Something new for his room brings him home to dance.
	Play("roam Tom Ada 500 500");
	tom.PlacedNewFurnitureInRoom(pSeat, 7000);
	EXPECT_TRUE(LiveUntilDoing("Tom", AI::kiActionDance, 7));
	EXPECT_FALSE(tom.GetGoalGeneratesRewards());
}

TEST_F(Rest, WhoChoosesTheirSeatAgainHoldsIt)
{
	Play("relative father Tom\nrelative mother Sue\nrelative son Bob\nrelative daughter Eve\nopen Tom\n"
		 "furnish Tom Sofas 0 3 2\ngoto Tom\nroam Ada Tom 700 570");
	for (Person* pPerson : FamilyManager::Instance()->GetAllPeople())
		if (!pPerson->GetIsHouseOwner())
			Play("roam " + pPerson->GetForename() + " Tom 500 500");
	Sofa& sofa = *R("Tom")->GetSofa();
	// Goes by which sofa the people themselves believe they have, while holdsSeat goes by the
	// sofa's own reservations. The test fails when the two disagree.
	auto sitters = [&] {
		Person::People aPeople = FamilyManager::Instance()->GetAllPeople();
		std::erase_if(aPeople, [&](const Person* p) { return AI::Of(p)->GetSofa() != &sofa; });
		return aPeople;
	};
	auto holdsSeat = [&](Person* pPerson) {
		Vec2F vSeat;
		return sofa.ReserveSeat(pPerson, vSeat, {.bLookupOnly = true}) != Sofa::kiSeatNotReserved;
	};

	// A look at the family doesn't disturb it.
	ASSERT_TRUE(LiveUntil([&] { return BodyOf("Tom").GetIsSitting(); }, 3000));
	Play("touch control_family\nwait 1");
	EXPECT_TRUE(BodyOf("Tom").GetIsSitting());
	Play("touch CloseButton\nwait 0.5");

	int iChosenAgain = 0;
	for (int i = 0; i < 400; ++i) {
		Live(0.2);
		// Taking all seats away makes people choose anew. Who has this sofa again straight
		// afterwards must hold a seat on it too, or another could be given the same one.
		sofa.CancelAllReservations(true);
		iChosenAgain += int(sitters().size());
		ASSERT_TRUE(std::ranges::all_of(sitters(), holdsSeat)) << i;
	}
	// all_of is also true for an empty list, so without this the loop could pass with nobody ever
	// choosing the sofa again.
	EXPECT_GT(iChosenAgain, 0);

	// And who is turned out for the player doesn't get in first.
	for (int i = 0; i < 10; ++i) {
		ASSERT_TRUE(LiveUntil([&] { return sitters().size() == 3; }, 3000)) << i;
		ASSERT_TRUE(MindOf("Ada").PlayerSit(&sofa)) << i;
		// Checked before any time passes: of the three who were just turned out, none may have
		// taken the seat ahead of her.
		ASSERT_TRUE(holdsSeat(Ada())) << i;
		MindOf("Ada").CancelCurrentAction();
	}
}
} // namespace
