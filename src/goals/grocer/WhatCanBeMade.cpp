/*
 * Decides whether an item is within the player's reach now. CanMake looks up the item's table row
 * and checks the level, then asks either its producer or, where there is none, CanBeFound. A
 * producer's recipe leads back to CanMake for each ingredient that isn't in stock, so the answer
 * covers the whole chain. The recursion relies on recipes that never lead back to their own item.
 */
#include "goals/grocer/WhatCanBeMade.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GoodsKinds.h"
#include "data/tables/RecipeManager.h"
#include "game/play/InPlay.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/house/House.h"
#include "world/house/special/grounds/CavesRoom.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/Orchard.h"
#include "world/object/mining/MetalSeam.h"

namespace {
using Item = InventoryItem;

bool LiesInTheCaves(int iMetal)
{
	// A room counts if it is open, its seam bears this metal and the seam hasn't been collected
	// yet.
	for (int i = 0; i < CrystalCaves::NUM_CAVE_ROOMS; ++i)
		if (!CrystalCaves::Instance()->IsRoomLockedByID(i) && MetalSeam(i).GetRow() == iMetal &&
			MetalSeam(i).GetState() != MetalSeam::STATE_COLLECTED)
			return true;
	return false;
}

// What no producer makes.
bool CanBeFound(const GoodsKind& goods, const ConsumableSettings& row)
{
	constexpr int kiNearFruits = 4; // the others grow beyond the bush
	const House& house = TheHouse();
	switch (goods.iFirstItem) {
	case Item::kiCropOffset:
		return house.GetGarden()->IsUnlocked();
	case Item::kiTreeCropOffset:
		// Types 0 to 3 need only the open orchard; type 4 and up need it extended as well.
		return house.GetOrchard()->IsUnlocked() &&
			   (row.m_iType < kiNearFruits || house.GetOrchard()->IsExtended());
	case Item::kiMetalOffset:
		return house.GetCavesRoom()->IsUnlocked() && LiesInTheCaves(row.m_iType);
	default:
		return goods.iFirstItem == Item::kIngredientOffset; // these are bought with the recipe
	}
}

bool HasOrCanMake(const RecipeIngredient& part)
{
	// Stock must cover the full number, else the part must be makeable. With 2 of 3 in stock, the
	// answer rests on CanMake alone.
	return Inventory::Instance()->GetNumItem(part.m_iIngredientIndex) >= part.m_iNumIngredients ||
		   CanMake(part.m_iIngredientIndex);
}

bool CanMakeParts(Recipe* pRecipe)
{
	// A null recipe skips the loop and counts as having no parts to wait for.
	for (int i = 0; pRecipe && i < pRecipe->GetNumIngredients(); ++i)
		if (!HasOrCanMake(*pRecipe->GetIngredient(i)))
			return false;
	return true;
}
} // namespace

bool CanMake(int32_t iItem)
{
	const GoodsKind* pGoods = GoodsKind::Of(iItem);
	// An unknown id gets an empty table, so the search fails and the method returns before pGoods
	// is used again.
	const StockSlots::Table rows = pGoods ? StockSlots::TableOf(pGoods->pCategory) : StockSlots::Table();
	const auto row = std::ranges::find(rows, iItem, &ConsumableSettings::m_iInventoryIndex);
	if (row == rows.end() || row->m_iLevelUnlocked > PlayerStats::Instance()->GetLevel())
		return false;
	const FunctionalObject* pMaker = FunctionalObjectManager::Instance()->GetMakerOf(iItem);
	if (!pMaker)
		return CanBeFound(*pGoods, *row);
	// Tested first, so that repair, upgrade, quest lock and ingredients no longer matter once the
	// producer has it.
	return pMaker->HasConsumable(row->m_iType) ||
		   (pMaker->IsInOrder() && pMaker->GetUpgradeLevel() >= row->m_iUpgradeLevel &&
			!pMaker->IsQuestLocked(*row) &&
			CanMakeParts(Recipes().GetRecipeFromType(pGoods->pCategory, row->m_iType)));
}
