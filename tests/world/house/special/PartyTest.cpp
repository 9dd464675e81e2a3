/*
 * Plays through the parties of the cinema, gym, pool and ballroom and checks who takes part, how
 * long they last, what they pay and how they end. Enter stores the room's name, and IsOn, Count,
 * Tap and WaitForEnd all work on that stored room, so a test has to enter a room before using
 * them. The quests are marked done first, because a room refuses its party until they are. Time
 * moves only through the waits in Play scripts, so the lengths measured here are game time.
 */
#include "debug/world/FamilyVerbs.h"
#include "engine/audio/SoundManager.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "goals/quest/QuestGroup.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/widgets/ProgressBar.h"
#include "tests/world/house/HouseGame.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/house/special/party/PartyRoom.h"
#include "world/house/special/party/PoolRoom.h"

class PartyRooms : public HouseGame
{
protected:
	void SetUp() override
	{
		// Names InstalledGame, not HouseGame, so any setup that HouseGame adds is passed over;
		// party_house.play provides the house.
		InstalledGame::SetUp();
		Play("run parts/party_house.play\nlevel 80\nxp 0");
		for (int iTip :
			 {Ghost::kiEnterCinema, Ghost::kiEnterGym, Ghost::kiEnterPoolRoom, Ghost::kiEnterBallRoom})
			Ghost::Instance()->SaveMessage(iTip);
	}

	void Done(std::initializer_list<uint32_t> aQuests)
	{
		for (uint32_t uiQuest : aQuests)
			Play("quest done " + std::to_string(uiQuest));
	}
	void Enter(const std::string& sRoom)
	{
		m_sRoom = sRoom;
		Play("goto " + sRoom + "\nwait 1");
	}
	// The cast is unchecked, so m_sRoom must name a room that really is a PartyRoom.
	bool IsOn() const { return static_cast<PartyRoom*>(R(m_sRoom))->IsPartyOn(); }
	// In seconds; `meanwhile` runs twice a second.
	double WaitForEnd(const std::function<void()>& meanwhile = [] {})
	{
		// Counts in half seconds, so a party that ends after 12.3 seconds gives 12.5. One that is
		// already over gives 0 without calling `meanwhile`, and one still on after 120 seconds
		// fails the check below.
		double fWaited = 0;
		for (; IsOn() && fWaited < 120; fWaited += 0.5) {
			meanwhile();
			Play("wait 0.5");
		}
		EXPECT_FALSE(IsOn());
		Play("wait 1\nexpect thing control_shop");
		return fWaited;
	}
	int Count(bool (Character::*pIs)() const) const
	{
		// Looks only at people who are in the room now; a guest who has gone home no longer
		// counts.
		return int(std::ranges::count_if(R(m_sRoom)->GetPeoplePresent(),
										 [&](Person* p) { return (p->GetCharacter()->*pIs)(); }));
	}
	// A tap on a point of the room.
	void Tap(int x, int y)
	{
		// x is counted from the room's left edge and y from the stage: in a room placed at 100, x
		// 645 becomes 745.
		Play("touch " + std::to_string(x + int(R(m_sRoom)->x())) + " " + std::to_string(y));
	}
	void Refused(const std::string& sText)
	{
		// The popup is closed as well, so that the next tap reaches the room.
		Play("wait for \"" + sText + "\" 5\nwait 1\ntouch \"OK\"\nwait 1");
	}

	std::string m_sRoom;
};

TEST_F(PartyRooms, AFilmSeatsTheFamilyAndPaysThreeTimes)
{
	Done({QuestGroup::kiQuestCinema1, QuestGroup::kiQuestCinema2, QuestGroup::kiQuestCinema3,
		  QuestGroup::kiQuestCinema4});
	Enter("cinema");
	// Zeroed after the quests, so that the 15 at the end is the film's own pay.
	Play("xp 0\ntouch Projector\nwait 16\npicture party_cinema");
	EXPECT_EQ(Count(&Character::GetIsSitting), 4);
	// The door must not work during the film; the same door is tried again once it is over.
	Play("door ballroom\nwait 2\nexpect room cinema");
	WaitForEnd();
	EXPECT_EQ(Count(&Character::GetIsSitting), 0);
	Play("expect xp 15\ndoor ballroom\nexpect room ballroom");
}

TEST_F(PartyRooms, AWorkoutEndsWithoutSoundAndWithAGuestWhoNeverComes)
{
	Done({QuestGroup::kiQuestGym1, QuestGroup::kiQuestGym2});
	Enter("gym");
	SoundManager::Destroy();									 // the next one knows no track
	PersonOfPlay("Tom").GetCharacter()->SetMovementLocked(true); // he is invited, and stuck on the way
	Play("xp 0\ntouch GymPlayer");
	int iHalfSeconds = 0;
	const double fLength = WaitForEnd([&] {
		// Call 110 comes at about 55 seconds, when the gym still waits for Tom, and call 130 at
		// about 65, when it has begun without him.
		if (++iHalfSeconds == 110)
			EXPECT_EQ(PersonOfPlay("Tom").GetLocation(), R("pool"));
		if (iHalfSeconds == 130)
			Play("picture party_gym");
	});
	EXPECT_NEAR(fLength, 60 + 30, 4) << "a minute for the guest, and half of one for a track without sound";
	Play("expect xp >= 20");
}

TEST_F(PartyRooms, ThePoolStaysShutWhileTheOwnerSwimsAndNobodySwimsOnceItIsEmpty)
{
	Done({QuestGroup::kiQuestPoolSwitch, QuestGroup::kiQuestPoolRoom});
	Enter("pool");
	Play("touch 645 280 0.6"); // the tap blinks under the finger
	Play("wait 0.8\npicture party_pool_filling");
	Tap(800, 520);
	Play("wait 8\npicture party_pool");
	// All five are in the water by now. After 21 more seconds only one is left, and that one alone
	// keeps the party on.
	EXPECT_EQ(Count(&Character::GetIsSwimming), 5);
	Play("wait 21");
	EXPECT_EQ(Count(&Character::GetIsSwimming), 1);
	EXPECT_TRUE(IsOn());

	// Tom is on his way to the steps when the last swimmer gets out.
	Play("roam Tom pool 200 500");
	Character& tom = *PersonOfPlay("Tom").GetCharacter();
	Tap(450, 450);
	// Tom is put back and sent in again twice a second, so one of his attempts falls close to the
	// moment the party ends.
	WaitForEnd([&] {
		tom.SetPosition({200, 500});
		tom.GetAIController()->EnterPool({500, 500});
	});
	Play("wait 5");
	EXPECT_EQ(Count(&Character::GetIsSwimming), 0);
}

TEST_F(PartyRooms, AGuestWhoComesToTheEmptyPoolGoesHome)
{
	Done({QuestGroup::kiQuestPoolSwitch, QuestGroup::kiQuestPoolRoom});
	Enter("pool");
	Tap(645, 280);
	Character& tom = *PersonOfPlay("Tom").GetCharacter();
	// At most 90 seconds in steps of 0.1. Moving Tom back at each step holds him at the same spot
	// for the whole party, and he must not start to swim from there.
	for (int i = 0; i < 900 && IsOn(); ++i) {
		tom.SetPosition({170, 580});
		Play("wait 0.1");
		ASSERT_FALSE(tom.GetIsSwimming());
	}
	Play("wait 10");
	EXPECT_FALSE(IsOn());
	EXPECT_FALSE(tom.GetIsSwimming());
	EXPECT_NE(PersonOfPlay("Tom").GetLocation(), R("pool"));
}

TEST_F(PartyRooms, ABabySwimsTooAndIsWheeledHome)
{
	Done({QuestGroup::kiQuestPoolSwitch, QuestGroup::kiQuestPoolRoom});
	Play("looks Eve baby 1\nroam Eve Eve 0 0");
	FamilyManager::Instance()->CreatePrams();
	Character& baby = *R("Eve")->GetOwner()->GetCharacter();
	Enter("pool");
	// The first round ends by itself and the second is broken off by leaving for the hall; both
	// have to bring the baby home. The second also shows that the first left her fit to be invited
	// again.
	for (const bool bCutShort : {false, true}) {
		static_cast<PoolRoom*>(R("pool"))->StartParty();
		for (int i = 0; i < 150 && !baby.GetIsSwimming(); ++i)
			Play("wait 0.1");
		Play("wait 0.7\npicture party_pool_baby");
		EXPECT_TRUE(baby.GetIsSwimming());
		if (bCutShort)
			Play("goto hall");
		WaitForEnd();
		Play("wait 30");
		EXPECT_EQ(baby.GetPerson()->GetLocation(), R("Eve"));
		EXPECT_TRUE(baby.isMovementLocked());
		EXPECT_NE(baby.GetBabySkeleton()->parent(), &baby) << "it lies in its furniture again";
	}
}

TEST_F(PartyRooms, ADanceLastsAsLongAsItsRecord)
{
	Done({QuestGroup::kiQuestBallRecord, QuestGroup::kiQuestBallRoom});
	Enter("ballroom");
	Play("xp 0\ntouch RecordPlayer\nwait 7\npicture party_ballroom\nexpect doing Ada dancing\nexpect doing "
		 "Tom dancing");
	// The 7 seconds already waited in the script belong to the dance too.
	const double fLength = 7 + WaitForEnd();
	EXPECT_GT(fLength, 25) << "the guests are on their way for a while";
	EXPECT_LT(fLength, 40);
	Play("expect doing Ada nothing\nexpect xp > 0");
	for (const char* pGuest : {"Tom", "Sue", "Bob", "Eve"}) // some stand before the gramophone
		Play("stand " + std::string(pGuest) + " hall 500 500");
	Play("touch RecordPlayer\nwait for \"for another dance\" 3");

	// Gives the moment at which the rest ends, not the time left, so the value holds still while
	// time passes: 300 left at 1000 and 290 left at 1010 both give 1300. That makes it comparable
	// across a restart.
	const auto RestEnds = [] {
		return Player().GetEstimatedServerTime() +
			   FunctionalObjectManager::Instance()
				   ->GetFunctionalObject(FunctionalObjectManager::kiFunctionalObjectRecordPlayer)
				   ->GetProgressBar()
				   ->GetTimeLeft();
	};
	const double fBefore = RestEnds();
	RestartToPlay();
	EXPECT_NEAR(RestEnds(), fBefore, 3);
}

TEST_F(PartyRooms, ARunDownRoomRefusesUntilItsQuestsAreDone)
{
	// The cinema has four quests and the table holds two for each room, so its first two are done
	// here.
	Done({QuestGroup::kiQuestCinema1, QuestGroup::kiQuestCinema2});
	struct Case
	{
		const char *pRoom, *pRefusal;
		int x, y;
		// With only uiFirst done, a tap on the starter must bring the refusal; uiRestoring then
		// lifts it.
		uint32_t uiFirst, uiRestoring;
	};
	for (const Case& test : std::initializer_list<Case>{
			 {"pool", "pool has been cleaned", 645, 280, QuestGroup::kiQuestPoolSwitch,
			  QuestGroup::kiQuestPoolRoom},
			 {"ballroom", "room has been restored", 700, 330, QuestGroup::kiQuestBallRecord,
			  QuestGroup::kiQuestBallRoom},
			 {"cinema", "ready for a premier", 524, 180, QuestGroup::kiQuestCinema3,
			  QuestGroup::kiQuestCinema4},
			 {"gym", "has been restored", 644, 300, QuestGroup::kiQuestGym1, QuestGroup::kiQuestGym2}})
	{
		SCOPED_TRACE(test.pRoom);
		Enter(test.pRoom);
		Play("picture run_down_" + m_sRoom);
		Done({test.uiFirst});
		Play("wait 0.1");
		Tap(test.x, test.y);
		Refused(test.pRefusal);
		Done({test.uiRestoring});
		Play("wait 1");
		EXPECT_FALSE(R(m_sRoom)->GetFunctionalRoomBGName().ends_with("DIRTY.jpg"));

		// Being taken away in the middle of it ends the party.
		Tap(test.x, test.y);
		Play("wait 9");
		EXPECT_TRUE(IsOn());
		// Goes through Play and not Enter, so m_sRoom still names the room that was left, and the
		// checks below look there.
		Play("goto hall");
		// Exactly 0 means the party was already off when the wait began.
		EXPECT_EQ(WaitForEnd(), 0);
		EXPECT_EQ(Count(&Character::GetIsSwimming) + Count(&Character::GetIsSitting), 0);
	}
}
