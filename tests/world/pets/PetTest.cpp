/*
 * Lets pets live in the house and checks their moods, their ways between rooms, their meals and
 * baths, and how their records are saved and restored. Many tests skip the scripts and tick only
 * the pet manager, which lets minutes of pet life pass while the rest of the game stands still.
 * Where the player, the money or the saved state matters, Play moves the whole game on. Ids are
 * handed out from 0 in the order of adoption, which is why the tests can fetch a pet by a small
 * number.
 */
#include <set>

#include "data/tables/PetKinds.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "game/QMR.h"
#include "platform/base/Members.h"
#include "platform/picture/Pixels.h"
#include "screens/ghost/Ghost.h"
#include "tests/world/house/HouseGame.h"
#include "world/character/Character.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/cooldown/FoodBowl.h"
#include "world/functionalObject/cooldown/PetBath.h"
#include "world/pets/PetManager.h"

namespace {
class PetLife : public HouseGame
{
protected:
	static Pet& Adopt(int iType, const std::string& sRoom, const Vec2F& vAt = {500, 500})
	{
		// The result is dereferenced unchecked, so the kind and the room must exist.
		return *HousePets().CreatePet(iType, R(sRoom), vAt);
	}
	// Time passes for the pets alone. False when it hasn't come about.
	static bool PetsLiveUntil(const std::function<bool()>& hasHappened, double fAtMost = 60)
	{
		// The condition is asked before each step of 0.05 seconds and once more at the end. One
		// that keeps returning false just lets the time pass and can take notes at every step, as
		// several tests do.
		for (; !hasHappened() && fAtMost > 0; fAtMost -= 0.05)
			HousePets().Tick(0.05);
		return hasHappened();
	}
	static bool ComesTo(const Pet& pet, int iState, double fAtMost = 60)
	{
		return PetsLiveUntil([&] { return pet.GetState() == iState; }, fAtMost);
	}
};

// A picture that is missing fails the test by itself.
TEST_F(PetLife, EveryKindGoesThroughItsRepertoireInItsOwnPictures)
{
	Play("goto livingroom");
	const std::vector<PetKind>& aKinds = PetKinds::Instance()->All();
	std::vector<std::set<int>> aStates(aKinds.size());
	// Nine pets to a row, 110 apart, with 120 between rows: kind 10 stands at (310, 560).
	for (int iType = 0; iType < std::ssize(aKinds); ++iType)
		Adopt(iType, "livingroom", Vec2F(200 + iType % 9 * 110, 440 + iType / 9 * 120)).KeepInRoom();
	Play("wait 0.2\npicture pets_all");
	// Who set out for another room before being kept here gives it up.
	PetsLiveUntil([] { return false; }, 30);
	// 400 seconds are about 8000 looks at each pet, enough for the rarer states to turn up. The
	// sets are compared exactly, so a state that doesn't belong to a kind fails as well.
	PetsLiveUntil(
		[&] {
			for (const Pet* pPet : HousePets().GetAllPets())
				aStates[pPet->m_iType].insert(pPet->GetState());
			return false;
		},
		400);

	// Taken over all dogs, as no single breed has to show everything: the bulldog below neither
	// looks nor does tricks.
	std::set<int> aOfDogs;
	for (int iType = 0; iType < std::ssize(aKinds); ++iType)
		if (aKinds[iType].sSpecies == "Dog")
			aOfDogs.insert(aStates[iType].begin(), aStates[iType].end());
	const int IDLE = Pet::kiStateIdle, WALK = Pet::kiStateWalk, SIT = Pet::kiStateSit;
	EXPECT_EQ(aOfDogs, (std::set{IDLE, WALK, SIT, Pet::kiStateLook, Pet::kiStateTrick, Pet::kiStateBark,
								 Pet::kiStateSleeping}));
	EXPECT_EQ(aStates[Pet::kiPetTabbyCat], (std::set{IDLE, WALK, Pet::kiStateSleeping}));
	EXPECT_EQ(aStates[Pet::kiPetBullDog], (std::set{IDLE, WALK, SIT, Pet::kiStateBark}));
	EXPECT_EQ(aStates[Pet::kiPetPig], (std::set{IDLE, WALK, SIT, Pet::kiStateLook}));
	Play("wait 1\nexpect saved pets " + std::to_string(aKinds.size() - 2)); // not the pig, nor the goat

	for (const Pet* pPet : HousePets().GetAllPets())
		EXPECT_NE(pPet->GetFullShot()->getPixel(60, 64), 0u) << pPet->petName();

	// A tap wakes a sleeper, and a second one doesn't send it running.
	Pet& cat = *HousePets().GetPet(Pet::kiPetBlackCat);
	ASSERT_TRUE(ComesTo(cat, Pet::kiStateSleeping, 300));
	cat.PlayerTouched();
	cat.PlayerTouched();
	EXPECT_EQ(cat.GetState(), Pet::kiStateWokenUp);
	EXPECT_TRUE(ComesTo(cat, Pet::kiStateIdle, 3));
}

TEST_F(PetLife, WhoComesUpTheStairsLiesDownWhereItIsSeen)
{
	Play("goto Ada\nwait 1");
	constexpr double kfRailing = 500, kfStairsFrom = 100, kfStairsTo = 450;
	std::vector<Pet*> aCats;
	for (int i = 0; i < 8; ++i) {
		// The cats start at x 180 to 390 and y 570, inside the stretch behind the railing, so each
		// has to move before it may lie down.
		aCats.push_back(&Adopt(Pet::kiPetBlackCat, "Ada", Vec2F(180 + 30 * i, 570)));
		aCats.back()->KeepInRoom();
	}
	int iNaps = 0;
	PetsLiveUntil(
		[&] {
			for (const Pet* pCat : aCats)
				if (pCat->GetState() == Pet::kiStateSleeping) {
					// Counts sightings and not naps: one cat asleep for a second adds 20. The
					// check at the end only makes sure that somebody slept at all.
					++iNaps;
					const bool bHidden =
						pCat->y() > kfRailing && pCat->x() > kfStairsFrom && pCat->x() < kfStairsTo;
					EXPECT_FALSE(bHidden) << pCat->x() << " " << pCat->y();
				}
			// Stops at the first failure, or the same sleeper would be reported at every step.
			return HasFailure();
		},
		60);
	EXPECT_GT(iNaps, 0);
}

TEST_F(PetLife, PetsFollowTheirOwnersAndKeepOutOfUnbuiltRooms)
{
	Play("relative son Bob\nrelative son Ben\nopen Ben kitchen\ngoto hall");
	Pet &dog = Adopt(Pet::kiPetSandyDog, "hall"), &cat = Adopt(Pet::kiPetWhiteCat, "hall");
	dog.SetOwner(Ada());
	cat.SetOwner(Ada());
	dog.SetPosition(Ada()->GetCharacter()->GetPosition().Add({30, 0}));
	dog.RunToPlayer();
	ASSERT_TRUE(ComesTo(dog, Pet::kiStateTrick));
	EXPECT_EQ(dog.GetBody().GetDirection(), 1) << "it has stepped aside, and turned back to her";
	// Only the player is moved here; the pets have to find their own way after Ada.
	Play("goto kitchen");
	EXPECT_TRUE(PetsLiveUntil(
		[&] { return dog.GetLocation() == R("kitchen") && cat.GetLocation() == R("kitchen"); }, 30));

	// Ada's door to her children leads first to Bob's room, which isn't built.
	std::set<Room*> aVisited;
	const Pet& stray = Adopt(Pet::kiPetPug, "Ada");
	// The comma drops the result of the insertion and returns false, so the stray wanders for the
	// full 2000 seconds.
	PetsLiveUntil([&] { return aVisited.insert(stray.GetLocation()), false; }, 2000);
	EXPECT_GE(aVisited.size(), 4u);
	for (const Room* pRoom : aVisited)
		EXPECT_TRUE(pRoom->m_bBuilt && pRoom->CanAIEnter()) << pRoom->GetRoomID();
	EXPECT_EQ(dog.GetLocation(), R("kitchen"));

	// A pet that has been taken out of its room turns up in the hall at the next tick.
	stray.GetLocation()->RemovePetFromRoom(HousePets().GetPet(2));
	HousePets().Tick(0.05);
	EXPECT_EQ(stray.GetLocation(), R("hall"));
}

TEST_F(PetLife, AMealAndABathPayFiftyEachAndAnyCallEndsThem)
{
	Ghost::Instance()->SaveMessage(Ghost::kiEnterPetRoom);
	Play("level 20\nopen laundry petroom\ngoto petroom\nxp 0");
	FoodBowl& bowl = *FunctionalObjectManager::Instance()->m_pFoodBowl;
	PetBath& bath = *FunctionalObjectManager::Instance()->m_pPetBath;
	Play("pet Rex 1 hall");
	Pet& dog = *HousePets().GetPet(0);
	// Refers to the bone itself, so each check below reads its present state. The trunk is hidden
	// while the dog is in the bath and must come back whenever the bath ends.
	const BoneSprite& trunk = *dog.GetBody().GetSkeleton().GetBone("BODY");

	bowl.PetChosen(0);
	Play("wait until pet Rex eating\nwait 1.5\npicture pet_eating\ntouch_pet Rex\nexpect pet Rex eating");
	EXPECT_FALSE(dog.MouseClickTest(dog.x() + 300, dog.y())); // the rest of the room still answers
	Play("wait until xp 50");
	bath.PetChosen(0);
	Play("wait until pet Rex bathing\nwait 1.5\npicture pet_bathing");
	EXPECT_FALSE(trunk.visible());
	Play("wait until xp 100");
	EXPECT_TRUE(trunk.visible());

	bowl.PetChosen(0);
	Play("wait until pet Rex eating\nwait 3");
	// The morsels are children of the bowl's first and last child, one layer behind it and one in
	// front. The casts and the search rely on that order.
	auto doMorselsFly = [&] {
		auto* pBehindBowl = static_cast<Sprite*>(bowl.getChildAt(0));
		auto* pInFront = static_cast<Sprite*>(bowl.getChildAt(bowl.numChildren() - 1));
		for (Sprite* pLayer : {pBehindBowl, pInFront})
			for (int i = 0; i < pLayer->numChildren(); ++i)
				if (pLayer->getChildAt(i)->visible())
					return true;
		return false;
	};
	EXPECT_TRUE(doMorselsFly());
	// Calls the dog away in the middle of its meal; the morsels must have stopped by the time it
	// has bathed for a while.
	dog.GoToBath(&bath);
	ASSERT_TRUE(ComesTo(dog, Pet::kiStateBathing));
	Play("wait 6");
	EXPECT_FALSE(doMorselsFly());
	dog.GoToBath(&bath);
	ASSERT_TRUE(ComesTo(dog, Pet::kiStateBathing));
	dog.BeginLineUp({600, 500});
	// Checked before another tick: breaking off the bath has to put the body right at once, not
	// only when the dog reaches its place.
	EXPECT_TRUE(trunk.visible() && dog.GetBody().x() == 0);
	ASSERT_TRUE(ComesTo(dog, Pet::kiStateLineUp));
	// Standing in line has no end of its own; the dog holds it for 20 seconds and leaves only when
	// told to.
	EXPECT_FALSE(ComesTo(dog, Pet::kiStateIdle, 20));
	dog.EndLineUp();
	EXPECT_EQ(dog.GetState(), Pet::kiStateChangeRoom);
}

TEST_F(PetLife, OddRecordsAreRestoredOrSkippedAndNoIdIsGivenTwice)
{
	Play("relative father Tom");
	const int iNow = PlayerStats::Instance()->GetTimeStampAsSeconds();
	Person* pTom = R("Tom")->GetOwner();
	HousePets().InitFromServerData(Value::array({
		{{"pet_index", 5}, {"type", 8}, {"name", ""}, {"timestamp", iNow - 23 * 3600}, {"OwnerID", 999}},
		{{"pet_index", 1},
		 {"type", 3},
		 {"name", "Tib"},
		 {"timestamp", iNow + 99},
		 {"OwnerID", pTom->GetPersonID()}},
		{{"pet_index", 2}, {"type", 2}, {"OwnerID", Ada()->GetPersonID()}},
		{{"pet_index", 2}, {"type", 0}},
		{{"pet_index", 3}, {"type", 77}},
		"nonsense",
	}));
	// Three of the six records are left out: the second one with index 2, the one of kind 77 and
	// the bare string.
	ASSERT_EQ(HousePets().GetAllPets().size(), 3u);
	const Pet &stray = *HousePets().GetPet(0), &cat = *HousePets().GetPet(1);
	EXPECT_EQ(stray.petName(), "Sandy Dog");
	EXPECT_EQ(stray.GetOwner(), nullptr);
	// 23 of the 24 hours have passed, which leaves 3600 seconds. A time stamp that lies ahead,
	// like Tib's, counts as no wait at all.
	EXPECT_EQ(stray.GetInteractionTimeLeft(), 3600);
	EXPECT_EQ(cat.GetInteractionTimeLeft(), 0);
	EXPECT_TRUE(cat.GetOwner() == pTom && cat.GetLocation()->m_bBuilt);
	EXPECT_EQ(HousePets().GetPet(2)->GetLocation(), R("Ada"));
	// The next id follows the highest one restored, 5, and not the number of pets, or it could
	// meet an id in use.
	EXPECT_EQ(Adopt(Pet::kiPetLamb, "hall").m_iID, 6);

	HousePets().OnPersonDeleted(pTom);
	// The pet outlives its owner and is saved with -1 in the owner's place.
	Play("wait 2\nexpect saved pets 4\nexpect saved pets/pet_index=1/OwnerID -1");
}

TEST_F(PetLife, TheGiftDogComesBackOnceAndANeighboursPetPaysNothing)
{
	HousePets().CheckGiftDogIsStillAround();
	EXPECT_TRUE(HousePets().GetAllPets().empty());
	PlayerStats::Instance()->m_bDogUnlocked = true;
	HousePets().CheckGiftDogIsStillAround();
	// Called twice on purpose: the second call must find the dog and not add another.
	HousePets().CheckGiftDogIsStillAround();
	Play("goto hall\nwait 1\nexpect saved pets 1\nexpect saved pets/0/name \"White Dog\"");

	Pet& dog = *HousePets().GetPet(0);
	QMR::m_bVisitingMode = true;
	dog.PlayerTouched();
	// The flag is shared by the whole game, so it is put back before anything else runs.
	QMR::m_bVisitingMode = false;
	EXPECT_EQ(dog.GetInteractionTimeLeft(), 0);
	dog.PlayerTouched();
	EXPECT_EQ(dog.GetInteractionTimeLeft(), 24 * 3600);
}
} // namespace
