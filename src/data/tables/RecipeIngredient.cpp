/*
 * Holds one ingredient with its needed amount and the player's stock of it. The stock is 0 until
 * Update asks the inventory, so call that before Complete.
 */
#include "data/tables/RecipeIngredient.h"

#include "data/player/inventory/Inventory.h"
#include "data/tables/ConsumableCategory.h"
#include "platform/base/Number.h"

RecipeIngredient::RecipeIngredient(int32_t iInventoryID, int32_t iNeeded, std::string sName,
								   std::string sIcon, const ConsumableSettings* pBought)
	: m_iIngredientIndex(iInventoryID),
	  m_iNumIngredients(iNeeded),
	  m_IngredientName(std::move(sName)),
	  m_sIcon(std::move(sIcon))
{
	// Ingredients without a shop row keep the name and icon passed in, and cost 0.
	if (!pBought)
		return;
	m_IngredientName = pBought->m_NameString;
	m_sIcon = ConsumableCategory::ksImageFolder + pBought->m_ImageString;
	m_bMustPurchase = true;
	m_iPurchaseCost = ToInt32(pBought->GetCost(false));
}

void RecipeIngredient::Update()
{
	m_iCurrentNumIngredients = Inventory::Instance()->GetNumItem(m_iIngredientIndex);
}
