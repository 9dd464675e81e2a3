/*
 * Checks that a drive pays exactly once however it is broken off, and that horses and their food
 * are neither overwritten nor used up for nothing. The fixture opens the garage and the stables
 * and marks their quests done. The tests then write raw inventory items through Play, call the
 * rooms directly to add cars and horses, and read the same items back.
 */
#include "data/player/inventory/Inventory.h"
#include "data/tables/ConsumableSettings.h"
#include "screens/ghost/Ghost.h"
#include "tests/world/house/HouseGame.h"
#include "world/character/Character.h"
#include "world/house/special/grounds/StablesRoom.h"
#include "world/house/special/street/Garage.h"
#include "world/object/car/Car.h"
#include "world/pets/horses/StableSlot.h"

namespace {
class CarAndHorses : public HouseGame
{
protected:
	void SetUp() override
	{
		HouseGame::SetUp();
		Ghost::Instance()->SaveMessage(Ghost::kiEnterGarage);
		Ghost::Instance()->SaveMessage(Ghost::kiEnterStables);
		Play("level 60\njewels 100\nopen garage stables\nquest done 230\nquest done 231");
	}
	static Garage& TheGarage() { return *TheHouse().GetGarage(); }
};

TEST_F(CarAndHorses, ADriveThatIsCutShortIsPaidOnceAndFreesTheDriver)
{
	Play("item 1200100002 9\ngoto garage\nwait 1");
	EXPECT_EQ(TheGarage().GetCar(), nullptr);
	for (auto [iType, sAge, iXP] : {std::tuple{1, "child", 500}, {2, "toddler", 2000}, {3, "old", 5000}}) {
		// Both ages are cleared first, or the child of the first round would still be set in the
		// second.
		Play(std::string("item 1200100002 0\nxp 0\nlooks Ada child 0 toddler 0\nlooks Ada ") + sAge + " 1");
		ASSERT_TRUE(TheGarage().AddCar(iType));
		EXPECT_FALSE(TheGarage().AddCar(0));
		Play("touch Car\nwait 4\npicture car_" + std::to_string(iType));
		ASSERT_TRUE(TheGarage().GetCar()->PersonInside());
		// The second round leaves after the drive's closing words, the others in the middle of the
		// drive; the pay must be the same full sum.
		Play(iType == 2 ? "wait for \"Later on...\" 15\ngoto hall" : "goto hall");
		Play("wait 3\nexpect no \"Later on...\"\nexpect xp " + std::to_string(iXP));
		EXPECT_TRUE(Ada()->GetCharacter()->isInside(R("hall")));
		Play("item 1200100002 0\ngoto garage\nwait 1");
	}

	// The tank fills while the ghost still asks.
	TheGarage().AddCar(0);
	// Two seconds short of four hours, so the tank fills by itself during the waits below, and the
	// YES that comes too late costs no jewels.
	Inventory::Instance()->SetItem(InventoryItem::kiGarageServiceTS,
								   PlayerStats::Instance()->GetEstimatedServerTime() - 14398);
	Play("touch Car\nwait for \"refuel now\" 2\nwait 3\ntouch \"YES\"\nwait 1\nexpect jewels 100");

	// The house itself goes in the middle of a drive.
	Play("xp 0\nitem 1200100003 0\nwait 8\ntouch Car\nwait 4\nvisit uid_Harold\nwait until visiting "
		 "uid_Harold\n"
		 "wait until state playing\nwait until xp 200\nexpect item 1200100003 > 0");
}

TEST_F(CarAndHorses, NoHorseIsReplacedAndNoFoodWasted)
{
	Play("item 1200100004 9\nitem Strawberry 1\ngoto stables\nwait 1");
	StablesRoom& stables = *TheHouse().GetStables();
	EXPECT_EQ(stables.GetSlots()[0]->GetHorse(), nullptr);
	for (int iBreed : {2, 3, 1})
		EXPECT_TRUE(stables.AddHorse(iBreed));
	EXPECT_FALSE(stables.AddHorse(0));
	// A slot keeps the breed plus one: 2, 3 and 1 are stored as 3, 4 and 2. The 9 set before
	// counted as an empty slot.
	Play("expect item 1200100004 3\nexpect item 1200100005 4\nexpect item 1200100006 2");

	ConsumableSettings food;
	food.m_iInventoryIndex = 7;
	Play("item 7 1\nxp 0");
	// With a taste of -1 nothing is eaten, so the food stays and the slot's record is untouched.
	food.m_HorseTaste = -1;
	stables.GetSlots()[0]->FeedHorse(food);
	Play("expect item 7 1\nexpect item 1200100007 0");
	food.m_HorseTaste = 2;
	stables.GetSlots()[0]->FeedHorse(food);
	Play("expect item 7 0\nwait for \"CHIEF HATES that!\" 3\nwait 1\ntouch \"OK\"\nwait until xp 10");
}
} // namespace
