/*
 * Describes the three clients: when each one calls, what can be ordered, how long an order lasts
 * and what the ladder of rewards pays. The descriptions are constant data with plain functions in
 * them, which a list calls when it needs an answer, so the goods on offer follow the player's
 * present level and rooms. The candidate functions return inventory ids, and the Pay functions
 * hand out a reward for the step they are given.
 */
#include "goals/grocer/OrderDescription.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "goals/grocer/ChallengeManager.h"
#include "goals/grocer/WhatCanBeMade.h"
#include "goals/quest/QuestGroup.h"
#include "world/clothing/ClothingManager.h"
#include "world/furniture/FurnitureManager.h"
#include "world/house/House.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/PressingRoom.h"
#include "world/pets/Pet.h"
#include "world/pets/PetManager.h"

namespace {
using OrderGoods = std::vector<int32_t>;

// ---- What is ordered

template <class Test> void AddOrderGoods(OrderGoods& aGoods, const char* pTable, Test test)
{
	// A table that can't be found adds nothing, so the list merely has fewer goods to choose from.
	if (const std::vector<ConsumableSettings>* pRows = GameStats::Instance()->GetConsumableCategory(pTable))
		for (const ConsumableSettings& row : *pRows)
			if (test(row))
				aGoods.push_back(row.m_iInventoryIndex);
}

// From the level after the one that brings it.
bool IsOpenToOrders(const ConsumableSettings& row)
{
	// The comparison is strict: a good unlocked at level 5 is first ordered at level 6, and then
	// only if it can be made.
	return row.m_iLevelUnlocked < PlayerStats::Instance()->GetLevel() && CanMake(row.m_iInventoryIndex);
}

// The getter is passed as a member pointer, so that one test serves the garden and the pressing
// room alike.
template <class Kind> bool RoomSupplies(Kind* (HouseRooms::*pGet)() const)
{
	// Without a loaded house, or without that room in it, the answer is simply no.
	const House* pHouse = LoadedHouse();
	const Room* pRoom = pHouse ? (pHouse->*pGet)() : nullptr;
	return pRoom && pRoom->IsUnlocked();
}

OrderGoods GrocerGoods()
{
	constexpr int kiOrderedMeals = 37;
	OrderGoods aGoods;
	// With no garden the result is empty, which makes GenerateList refuse and leave the list as it
	// was.
	if (!RoomSupplies(&House::GetGarden))
		return aGoods;
	AddOrderGoods(aGoods, "Garden", IsOpenToOrders);
	AddOrderGoods(aGoods, "Tree", IsOpenToOrders);
	// Only meals of types 0 to 36 are ordered, whatever else the oven's table holds.
	AddOrderGoods(aGoods, "Oven",
				  [=](auto& row) { return row.m_iType < kiOrderedMeals && IsOpenToOrders(row); });
	return aGoods;
}

OrderGoods SewingGoods()
{
	OrderGoods aGoods;
	// Sewing has no level test of its own; being able to make the garment is enough.
	AddOrderGoods(aGoods, "Sewing", [](auto& row) { return CanMake(row.m_iInventoryIndex); });
	return aGoods;
}

OrderGoods CraftingGoods()
{
	OrderGoods aGoods;
	AddOrderGoods(aGoods, "Crafting", [](auto& row) {
		// A piece must also have furniture settings under its name. Without them HasItem would
		// stay false, and the order could never be handed over.
		return IsOpenToOrders(row) &&
			   FurnitureManager::Instance()->GetSettingsFromName(row.m_NameString, "CraftingItems");
	});
	return aGoods;
}

bool SewingClientCalls() { return IsQuestDone(QuestGroup::kiQuestSewingDIY); }

// ---- What is earned

template <int... aRows> void PayGifts(int)
{
	(FurnitureManager::Instance()->CreateFurnitureItem(aRows, "Gifts"), ...);
}

// The payments share one signature so that they fit the same field of the reward table. Those that
// pay the same whatever the step leave the number unnamed.
void PayExperience(int) { PlayerStats::Instance()->AddXP(500); }
void PayFertilizer(int) { Inventory::Instance()->AddItem(InventoryItem::kiItemFertilizer, 100); }
void PayGrowSpray(int) { Inventory::Instance()->AddItem(InventoryItem::kiItemGrowSpray, 100); }
void PayJewels(int) { PlayerStats::Instance()->AddPremiumCurrency(50, "Grocer reward jewels"); }
// The step itself chooses the costume, so a change in the order of the sewing rewards must be
// matched by the clothing that is made for each step.
void PayCostume(int iStep) { ClothingManager::Instance()->CreateSewingRewardItem(iStep); }

void PayBedroomSet(int iStep)
{
	// The bed comes from another category than the gifts, so it is made separately.
	FurnitureManager::Instance()->CreateFurnitureItem(86, "Beds");
	// PayGifts makes one piece for each row in its brackets, from left to right: here rows 5 and
	// 3.
	PayGifts<5, 3>(iStep);
}

void PayGrowthPack(int iStep)
{
	// The pack is two gifts and the usual 100 of each growing aid, paid through the same functions
	// as the single rewards, so a change to those amounts alters the pack too.
	PayGifts<7, 8>(iStep);
	PayFertilizer(iStep);
	PayGrowSpray(iStep);
}

void PayGownAndPoodle(int iStep)
{
	PayCostume(iStep);
	// The poodle appears in the room the player is in, at a random place across but a fixed
	// height.
	HousePets().CreatePet(Pet::kiPetPoodleDog, TheHouse().GetCurrentRoom(),
						  Vec2F(MathsHelper::RandomInt(300, 700), 400));
}

void PayCurio(int iStep)
{
	// The curios lie one after another in the gifts table, in the order of the steps: step 2 gives
	// row 11 + 2 = 13. Each comes with that step's costume.
	constexpr int kiFirstCurio = 11;
	PayCostume(iStep);
	FurnitureManager::Instance()->CreateFurnitureItem(kiFirstCurio + iStep, "Gifts");
}
} // namespace

// The entries must stand in the order of their kinds, because ChallengeManager finds a list by its
// position. The array is static since each GrocersList keeps a reference to its entry. Times are
// in minutes: 2160 for the grocer, 17280 for sewing and 7200 for crafting. A full grocer's list
// earns 3 * 5 + 10 = 25 points, as much as one garment or piece. The paired texts go before and
// after the time left. Crafting's and sewing's rewards depend on the step, so moving a row there
// changes what is paid under its text.
const std::array<OrderDescription, 3>& OrderDescription::All()
{
	using Item = InventoryItem;
	// clang-format off
	static constexpr std::array<OrderDescription, 3> kaLists = {{
		{.iKind = ChallengeManager::CHALLENGE_GROCER, .iItems = 3, .iMinutes = 36 * 60,
		 .iPoints = 5, .iSkipFee = 1, .iWholeListBonus = 10, .bSoldAtStall = true,
		 .iFirstWord = Item::kiGrocerItem1, .iPointsItem = Item::kiGrocerFirePoints, .iFirstFlag = Item::kiGrocerRewards,
		 .isUnlocked = [] { return PlayerStats::Instance()->CheckLevel(9); },
		 .candidates = GrocerGoods,
		 .pSheet = "exterior", .pHead = "STALL_HEAD", .pPointsIcon = "Stall/WEE_FLAME", .pPointsName = "FP",
		 .aComeBackText = {"Come back in ", " to get more tasks."},
		 .aSellText = {"Sell me these items for extra income, You have ", " Left."},
		 .pLadderText = "Complete my tasks to earn more Fire Points and unlock great rewards!",
		 .aRewards = {{
			{"You've earned 500 XP",                             "hud",      "LEVEL_BIG",                   PayExperience},
			{"You've earned 100 Fertiliser",                     "hud",      "FERTILIZER",                  PayFertilizer},
			{"You've earned a Bookcase",                         "exterior", "MIDRANGE_BOOKCASE_THUMBNAIL", PayGifts<6>},
			{"You've earned 100 Insta-grow",                     "hud",      "INSTANT_GROW",                PayGrowSpray},
			{"You've earned a Luxury painting",                  "exterior", "LUX_PAINTING_THUMBNAIL",      PayGifts<1>},
			{"You've earned 50 Quill Jewels",                    "hud",      "JEWELS_VIDEO",                PayJewels},
			{"You've earned the Luxury Millionaire bedroom set", "exterior", "LUXURY_BED_thumbnail",        PayBedroomSet},
			{"You've earned the Growth pack",                    "exterior", "GROWTH_PACK_THUMBNAIL",       PayGrowthPack},
			{"You've earned the Millionaire's pack",             "exterior", "MILLIONAIRES_PACK_THUMBNAIL", PayGifts<2, 9, 0, 10>},
		 }}},

		{.iKind = ChallengeManager::CHALLENGE_SEWING, .iItems = 1, .iMinutes = 12 * 24 * 60,
		 .iPoints = 25, .iSkipFee = 10, .iWholeListBonus = 0, .bSoldAtStall = false,
		 .iFirstWord = Item::kiSewingChallengeItem, .iPointsItem = Item::kiSewingChallengePoints, .iFirstFlag = Item::kiSewingRewards,
		 .isUnlocked = SewingClientCalls,
		 .candidates = SewingGoods,
		 .pSheet = "sewingroom", .pHead = "SEWING_HEAD_01", .pPointsIcon = "BUTTON_01", .pPointsName = "Points",
		 .aComeBackText = {"We’ve got all we need for now. I’ll need new material in ", "."},
		 .aSellText = {"I need to buy this piece for a fashion spread! You have ", " to make it."},
		 .pLadderText = "Make more clothes to earn more points and unlock great rewards!",
		 .aRewards = {{
			{"You've earned the Artist costume.",              "sewingroom", "artist_thumb",       PayCostume},
			{"You've earned the Basketball Kit.",              "sewingroom", "basketball_thumb",   PayCostume},
			{"You've earned the High School Kit.",             "sewingroom", "college_thumb",      PayCostume},
			{"You've earned the Construction Worker costume.", "sewingroom", "construction_thumb", PayCostume},
			{"You've earned the Junior Doctor costume.",       "sewingroom", "doctor_thumb",       PayCostume},
			{"You've earned the College Graduate costume.",    "sewingroom", "grad_thumb",         PayCostume},
			{"You've earned the Emerald Dress.",               "sewingroom", "emerald_thumb",      PayCostume},
			{"You've earned the Prom Suit.",                   "sewingroom", "prom_thumb",         PayCostume},
			{"You've earned the Pink Silk Gown and Poodle.",   "sewingroom", "dress_poodle_thumb", PayGownAndPoodle},
		 }}},

		{.iKind = ChallengeManager::CHALLENGE_CRAFTING, .iItems = 1, .iMinutes = 5 * 24 * 60,
		 .iPoints = 25, .iSkipFee = 10, .iWholeListBonus = 0, .bSoldAtStall = false,
		 .iFirstWord = Item::kiCraftingChallengeItem, .iPointsItem = Item::kiCraftingChallengePoints, .iFirstFlag = Item::kiCraftingRewards,
		 .isUnlocked = [] { return RoomSupplies(&House::GetPressRoom) && PlayerStats::Instance()->CheckLevel(21); },
		 .candidates = CraftingGoods,
		 .pSheet = "pressroom", .pHead = "CASH_CARPENTER_01", .pPointsIcon = "NAILS", .pPointsName = "Points",
		 .aComeBackText = {"I’ve got all I need for now. I’ll be back in ", "."},
		 .aSellText = {"I’ve got a client that demands this item! You have ", " to make it for me."},
		 .pLadderText = "Make more furniture to earn more points and unlock great rewards!",
		 .aRewards = {{
			{"You've earned Tribal Art",          "pressroom", "AFRICAN_SCULPTURE", PayCurio},
			{"You've earned an Anchor",           "pressroom", "ANCHOR",            PayCurio},
			{"You've earned a Doll House",        "pressroom", "DOLLS_HOUSE",       PayCurio},
			{"You've earned a Movie Light",       "pressroom", "FILM_LAMP",         PayCurio},
			{"You've earned a Stuffed Trout",     "pressroom", "FISH_TROPHY",       PayCurio},
			{"You've earned a Flamingo",          "pressroom", "FLAMINGO",          PayCurio},
			{"You've earned a Route 66 Gas Pump", "pressroom", "GAS_RETRO",         PayCurio},
			{"You've earned a Love Sign",         "pressroom", "LOVE_SIGN",         PayCurio},
			{"You've earned an Antique Map",      "pressroom", "WORLD_MAP",         PayCurio},
		 }}},
	}};
	// clang-format on
	return kaLists;
}
