/*
 * Follows babies from pram to arms to cot, and through their moods as time passes. Kit and Joy get
 * rooms and prams in SetUp; the first test works through touches on the screen, the second mostly
 * by counting time.
 */
#include "data/player/inventory/Inventory.h"
#include "screens/hud/HudManager.h"
#include "tests/world/character/LivelyHouse.h"
#include "world/furniture/FurnitureObject.h"

namespace {
class Babies : public LivelyHouse
{
protected:
	void SetUp() override
	{
		LivelyHouse::SetUp();
		Play("relative son Kit\nrelative daughter Joy\nopen Kit Joy\nlooks Kit baby 1\nlooks Joy baby 1 skin "
			 "1\n"
			 "roam Kit Kit 0 0\nroam Joy Joy 0 0\nlitter Kit 0\nlitter Joy 0");
		// Comes last, since a pram needs both a baby and a room for it.
		FamilyManager::Instance()->CreatePrams();
	}
};

TEST_F(Babies, AreCarriedFromPramToCot)
{
	// Who has no room gets no pram.
	Play("relative son Ned\nlooks Ned baby 1");
	Person* pNed = Who("Ned");
	Room* pNursery = pNed->GetRoom();
	pNed->SetRoom(nullptr);
	FamilyManager::Instance()->CreatePrams();
	EXPECT_EQ(pNed->GetCharacter()->GetBabyFurniture(), nullptr);
	pNed->SetRoom(pNursery);

	// A pick-up that is given up is forgotten.
	Play(
		"goto Kit\nwait 0.3\ntouch Buggies\nroam Ada Kit 800 500\nfurnish Joy Baby 0 4 5\ngoto Joy\nwait "
		"0.3\n"
		"picture baby_in_pram\ntouch Buggies\nwait until doing Ada carrying\nwait 1.1\npicture baby_carried");
	EXPECT_EQ(BodyOf("Ada").GetBaby(), &BodyOf("Joy"));
	EXPECT_EQ(R("Joy")->GetPram()->GetBaby(), nullptr);
	EXPECT_EQ(R("Kit")->GetPram()->GetBaby(), &BodyOf("Kit"));

	// Each round puts Joy down, changes Ada's age and has her picked up again. "child 0" comes
	// first, so that the toddler isn't still a child.
	for (const std::string sAge : {"child", "toddler"}) {
		Play("touch Baby\nwait 0.1\nwait until doing Ada nothing\nwait 1.1\nlooks Ada child 0 " + sAge +
			 " 1\ntouch Baby\nwait until doing Ada carrying\ntouch 150 560\nwait 0.4\npicture "
			 "baby_carried_by_" +
			 sAge);
	}
	// The shop button is gone while Ada carries a baby and comes back once she has put it down.
	Play("expect no thing control_shop\ntouch Baby\nwait 0.1\nwait until doing Ada nothing\nwait 1\n"
		 "expect thing control_shop\npicture baby_in_cot\nwait 8");
	RestartToPlay();
	ASSERT_NE(BodyOf("Joy").GetBabyFurniture(), nullptr);
	EXPECT_EQ(BodyOf("Joy").GetBabyFurniture()->GetCategory(), "Baby");
}

TEST_F(Babies, SleepAndWakeAndCryUntilTheyAreBurped)
{
	Character& kit = BodyOf("Kit");
	// Counts steps of 0.1 seconds for as long as the mood lasts, so 600 steps give 60. Another
	// mood at the start gives 0, and one that never ends stops at 100.
	auto lasts = [&](int iMood) {
		int iSteps = 0;
		for (; kit.GetBabyState() == iMood && iSteps < 1000; ++iSteps)
			Live(0.1, 0.1);
		return std::lround(iSteps / 10.0);
	};
	EXPECT_EQ(lasts(Character::kiBabyStateSleeping), 60);
	EXPECT_EQ(lasts(Character::kiBabyStateCrying), 15);
	EXPECT_EQ(lasts(Character::kiBabyStateSleeping), 60);

	Play("goto Kit\nwait 0.3\ntouch Buggies\nwait for \"Time to burp baby! Time your pats carefully!\" "
		 "5\nwait 0.5");
	BodyOf("Ada").DropBaby(&kit);
	EXPECT_FALSE(BodyOf("Ada").isCarryingBaby());
	EXPECT_EQ(R("Kit")->GetPram()->GetBaby(), &kit);
	EXPECT_EQ(lasts(Character::kiBabyStateCrying), 15);

	// With this item, sleep is followed by ten happy seconds where there was crying before.
	Inventory::Instance()->SetItem(InventoryItem::kiItemBabyMGTS,
								   PlayerStats::Instance()->GetEstimatedServerTime());
	EXPECT_EQ(lasts(Character::kiBabyStateSleeping), 60);
	EXPECT_EQ(lasts(Character::kiBabyStateHappy), 10);
}
} // namespace
