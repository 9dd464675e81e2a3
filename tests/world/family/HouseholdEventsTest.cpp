/*
 * Checks the burping game and the cure by juice, whose states and start times are kept as
 * inventory counts. The tests write an earlier time into those entries instead of waiting.
 */
#include "world/family/HouseholdEvents.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/ConsumableSettings.h"
#include "tests/RunningGame.h"

class HouseholdEventsTest : public RunningGame
{
protected:
	static Inventory* Items() { return Inventory::Instance(); }
	static int32_t Now() { return PlayerStats::Instance()->GetEstimatedServerTime(); }
};

TEST_F(HouseholdEventsTest, ABabyWantsBurpingOnceAnHour)
{
	EXPECT_TRUE(HouseholdEvents::BabyGameAvailable());
	// Without a stored time the game is open at once; afterwards it opens at exactly 3600 seconds,
	// not at 3599.
	for (int iAgo : {3599, 3600}) {
		Items()->SetItem(InventoryItem::kiItemBabyMGTS, Now() - iAgo);
		EXPECT_EQ(HouseholdEvents::BabyGameAvailable(), iAgo == 3600);
	}
}

TEST_F(HouseholdEventsTest, JuiceCuresForThreeDays)
{
	auto state = [] { return Items()->GetNumItem(InventoryItem::kiItemIllPersonState); };
	Items()->SetItem(InventoryItem::kiItemIllPersonState, 1);
	Items()->SetItem(InventoryItem::kiItemIllPersonNeed, 6);
	// Need 6 has no juice and gives null, so need 4 has to be set before the settings are used
	// below.
	EXPECT_EQ(HouseholdEvents::GetJuiceSettings(), nullptr);
	Items()->SetItem(InventoryItem::kiItemIllPersonNeed, 4);
	EXPECT_NE(HouseholdEvents::GetIllJuiceName().find("Peach"), std::string::npos);
	HouseholdEvents::UseIllJuice();
	EXPECT_EQ(state(), 1) << "without any juice";

	Items()->AddItem(HouseholdEvents::GetJuiceSettings()->m_iInventoryIndex, 1);
	HouseholdEvents::UseIllJuice();
	EXPECT_FALSE(HouseholdEvents::HasIllJuice());
	// 3 * 86400 = 259200 seconds still count as cured, and one more ends it. The longer time must
	// come second, as state 2 is not set again.
	for (auto [iAgo, iState] : {std::pair{259200, 2}, {259201, 0}}) {
		Items()->SetItem(InventoryItem::kiItemIllPersonTS, Now() - iAgo);
		HouseholdEvents::ProcessIllPerson();
		EXPECT_EQ(state(), iState) << iAgo;
	}
}
