/*
 * Lets a house of twelve live by itself and checks rules that must hold whatever people choose to
 * do. SetUp gives each relative a room with beds and armchairs and stocks the things that get used
 * up. The long test advances time in quarter seconds, looks at everybody after each second and
 * keeps a diary per person and pet, from which it judges at the end whether their lives were
 * varied enough. The other tests look at reservations: a room or bath must be held by one who uses
 * it and be free again afterwards.
 */
#include <set>

#include "tests/world/character/LivelyHouse.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/appliances/Toilet.h"
#include "world/furniture/Bed.h"
#include "world/furniture/Sofa.h"
#include "world/pets/PetManager.h"

namespace {
// Twelve people in a furnished house with full cupboards.
class HouseholdLife : public LivelyHouse
{
protected:
	void SetUp() override
	{
		LivelyHouse::SetUp();
		Play("coins 100000\nopen kitchen bathroom laundry garden hub\nfurnish livingroom Sofas 0 30 3");
		for (const std::string sWho :
			 {"father Tom", "mother Sue", "husband Max", "son Bob", "daughter Eve", "sister Ivy",
			  "brother Sam", "wife Meg of Sam", "son Ben of Sam", "mother Joy of Tom", "father Ned of Sue"})
		{
			// The name is the three letters after the first blank: "wife Meg of Sam" gives "Meg".
			// A longer name would be cut short here, and the commands below would ask for somebody
			// else.
			const std::string sName = sWho.substr(sWho.find(' ') + 1, 3);
			Play("relative " + sWho + "\nopen " + sName + "\nfurnish " + sName + " Beds 0 8 3\nfurnish " +
				 sName + " Armchairs 0 0 2\nroam " + sName + " " + sName + " 500 500");
		}
		Play("wait 8");
		RestartToPlay();
		// A complaint about a room would hold everybody until the player has answered it.
		for (Person* pPerson : FamilyManager::Instance()->GetAllPeople())
			pPerson->SetWantsRoomImprovement(false);
		Play("looks Bob child 1\nlooks Eve toddler 1\nlooks Ned old 1");
		for (int iKind : {Objects::kiFunctionalObjectDVD, Objects::kiFunctionalObjectTable,
						  Objects::kiFunctionalObjectToilet, Objects::kiFunctionalObjectWashingBasket})
		{
			Objects::Instance()->GetFunctionalObject(iKind)->Stock(0);
			ASSERT_TRUE(Objects::Instance()->GetFunctionalObject(iKind)->HasConsumables()) << iKind;
		}
	}
	using Objects = FunctionalObjectManager;
	static Toilet& Bath() { return *Objects::Instance()->m_pToilet; }

	// A busy body only needs finite coordinates; if either is NaN or infinite, so is the sum.
	// Anybody else must be within the width of the room and its range of y, limits included.
	static bool IsOnTheFloor(const Person& person)
	{
		const Character& body = *person.GetCharacter();
		const auto [x, y] = body.GetPosition();
		const Room& room = *person.GetLocation();
		return body.IsBusy() ? std::isfinite(x + y)
							 : x >= 0 && x <= room.GetRoomWidth() && y >= room.m_iRoomCharacterMinY &&
								   y <= room.m_iRoomCharacterMaxY;
	}

	// Compares what the furniture says about its holders with what those people are doing. A bed,
	// seat or bath held for somebody with another goal would be lost to the others.
	static bool OnlyUsersHoldFurniture()
	{
		// No holder at all is fine, so callers can pass null.
		auto does = [](Person* p, int iAction) {
			return !p || p->GetCharacter()->GetAIController()->GetCurrentGoalAction() == iAction;
		};
		const Person::People aPeople = FamilyManager::Instance()->GetAllPeople();
		for (const Room* pRoom : TheHouse().GetRooms()) {
			if (Bed* pBed = pRoom->GetBed(); pBed && !does(pBed->GetReservedForPerson(), AI::kiActionSleep))
				return false;
			// The holders of a seat are found by asking for each person in turn; bLookupOnly keeps
			// the question from reserving a seat itself.
			if (Sofa* pSeat = pRoom->GetSofa(); pSeat && pSeat->IsSofaOccupied())
				for (Person* pPerson : aPeople)
					if (Vec2F v;
						pSeat->ReserveSeat(pPerson, v, {.bLookupOnly = true}) != Sofa::kiSeatNotReserved &&
						!does(pPerson, AI::kiActionSit))
						return false;
		}
		return does(Bath().GetPerson(), AI::kiActionBath);
	}
};

TEST_F(HouseholdLife, AnHourPasses)
{
	constexpr double kfStep = 0.25;
	// Serves people and pets alike; for a pet, aActions holds its states.
	struct Diary
	{
		std::set<int> aActions;
		std::set<Room*> aRooms;
		Vec2F vLastSpot;
		int iLastMoved = 0;
	};
	std::map<Person*, Diary> aDiaries;
	std::set<int> aAllActions;
	std::map<Pet*, Diary> aPetDiaries;
	PetManager& pets = HousePets();
	Play("seed 7\npet Rex 0 hall\npet Tib 3 kitchen\npet Butch 2 Tom\npet Bao 13 garden");
	pets.GetPet(0)->SetOwner(Who("Bob"));
	pets.GetPet(1)->SetOwner(Who("Sue"));
	for (int iSecond = 0; iSecond < 3600; ++iSecond) {
		// The player looks in now and then.
		if (iSecond % 600 == 0)
			Play(iSecond % 1200 ? "goto livingroom" : "goto Tom");
		// Four steps of 0.25 make up the second, and all checks below see only how things stand at
		// its end.
		Live(1, kfStep);
		ASSERT_TRUE(OnlyUsersHoldFurniture()) << "after " << iSecond << " s";

		for (Person* pPerson : FamilyManager::Instance()->GetAllPeople()) {
			const Character& body = *pPerson->GetCharacter();
			Diary& diary = aDiaries[pPerson];
			// The owner is exempt, as her left side is already true. For the others, exchange
			// stores the new spot and hands back the one of a second ago, so any distance above 0
			// counts as a move.
			if (body.IsOwner() ||
				std::exchange(diary.vLastSpot, body.GetPosition()).DistanceFrom(body.GetPosition()) > 0)
				diary.iLastMoved = iSecond;
			// Who last moved in second 100 fails in second 190.
			ASSERT_LT(iSecond - diary.iLastMoved, 90)
				<< pPerson->GetForename() << " is stuck after " << iSecond << " s";
			ASSERT_TRUE(IsOnTheFloor(*pPerson))
				<< pPerson->GetForename() << " at " << body.GetPosition().x << ", " << body.GetPosition().y
				<< " after " << iSecond << " s";
			diary.aRooms.insert(pPerson->GetLocation());
			if (body.GetAIController()->GetIsInGoalPosition())
				diary.aActions.insert(body.GetAIController()->GetCurrentGoalAction());
		}

		// Live calls the rooms and the family manager but not the pet manager, so the pets get
		// their second here, in the same four steps.
		for (int i = 0; i < 4; ++i)
			pets.Tick(kfStep);
		for (Pet* pPet : pets.GetAllPets()) {
			const auto [x, y] = pPet->GetPosition();
			const Room& room = *pPet->GetLocation();
			Diary& diary = aPetDiaries[pPet];
			if (std::exchange(diary.vLastSpot, Vec2F(x, y)).DistanceFrom({x, y}) > 0)
				diary.iLastMoved = iSecond;
			ASSERT_LT(iSecond - diary.iLastMoved, 300)
				<< pPet->petName() << " is stuck after " << iSecond << " s";
			ASSERT_TRUE(x >= 0 && x <= room.GetRoomWidth() && y >= room.m_iRoomCharacterMinY &&
						y <= room.m_iRoomCharacterMaxY)
				<< pPet->petName() << " at " << x << ", " << y << " after " << iSecond << " s";
			diary.aRooms.insert(pPet->GetLocation());
			diary.aActions.insert(pPet->GetState());
		}
	}
	for (const auto& [pPet, diary] : aPetDiaries) {
		EXPECT_GE(diary.aActions.size(), 3u) << pPet->petName();
		EXPECT_GE(diary.aRooms.size(), 4u) << pPet->petName();
	}

	ASSERT_EQ(aDiaries.size(), 12u);
	// Ada is counted among the twelve but judged no further: her actions must not help to complete
	// the list below either.
	aDiaries.erase(Ada());
	for (const auto& [pPerson, diary] : aDiaries) {
		EXPECT_GE(diary.aActions.size(), 6u) << pPerson->GetForename();
		EXPECT_GE(diary.aRooms.size(), 4u) << pPerson->GetForename();
		aAllActions.insert(diary.aActions.begin(), diary.aActions.end());
	}
	for (int iAction : {AI::kiActionTalk, AI::kiActionHug, AI::kiActionGreet, AI::kiActionSleep,
						AI::kiActionSit, AI::kiWaveToPlayer, AI::kiActionDealingWithNeed, AI::kiActionBath})
		EXPECT_TRUE(aAllActions.contains(iAction)) << iAction;
	EXPECT_FALSE(TraceLog::Contains("routefind error"));
}

// Waits until somebody has a callback as their goal, then takes everybody out of the AI's hands at
// once. Nobody arrives any more to free a room, so 21 seconds later the reservations must have
// gone without them.
TEST_F(HouseholdLife, WhoIsCalledAwayOnTheWayToARoomLeavesItToTheOthers)
{
	const Person::People aPeople = FamilyManager::Instance()->GetAllPeople();
	ASSERT_TRUE(LiveUntil(
		[&] {
			return std::ranges::any_of(aPeople, [](Person* pPerson) {
				return AI::Of(pPerson)->GetCurrentGoalAction() == AI::kiActionRunCallback;
			});
		},
		600));
	for (Person* pPerson : aPeople)
		AI::Of(pPerson)->SetAIControl(AI::kiAIControlPlayerControl);
	Live(21);
	for (const Room* pRoom : TheHouse().GetRooms())
		EXPECT_FALSE(pRoom->Reserved()) << pRoom->GetRoomID();
}

// Each of the three bathes in turn while Ada is made to want the bath as well. She must be refused
// with the message, and the bather must keep the bath until the test cancels the action.
TEST_F(HouseholdLife, OneBathesAtATime)
{
	for (Person* pPerson : FamilyManager::Instance()->GetAllPeople())
		if (pPerson != Ada())
			Play("stand " + pPerson->GetForename() + " hall 500 500");
	Play("litter bathroom 0\ngoto bathroom");
	for (const std::string sName : {"Tom", "Bob", "Eve"}) {
		Play("roam " + sName + " bathroom 400 500\nwait until doing " + sName +
			 " bathing\nwait 0.3\npicture bathing_" + sName);
		MindOf("Ada").ForceBath();
		EXPECT_EQ(Bath().GetPerson(), Who(sName));
		Play("wait for \"One person in the bath at a time!\" 3\nwait 1\ntouch \"OK\"\nwait 1");
		MindOf(sName).CancelCurrentAction();
		Play("stand " + sName + " hall 500 500");
		// Goes up one level per bather and stops at 2: starting from 0, they see levels 0, 1 and
		// 2, and Ada sees 2 again.
		Bath().Upgrade(std::min(2, Bath().GetUpgradeLevel() + 1));
	}
	Play("touch Toilet\nwait until doing Ada bathing");
	// Nobody calls her out, so the bath must end by itself within this time and be free again.
	Live(61);
	EXPECT_FALSE(BodyOf("Ada").GetIsBathing() || Bath().GetPerson());
}
} // namespace
