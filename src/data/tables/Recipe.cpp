/*
 * Builds a recipe from its settings row and two comma lists that are read in step, one ingredient
 * for each name. Each name is turned into an inventory id, and ids in the range of bought
 * ingredients are linked to their shop row, from which the cost comes.
 */
#include "data/tables/Recipe.h"

#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "platform/base/Number.h"

namespace {
// Cuts the first entry off the list: "Peas,Tomato" gives "Peas" and leaves "Tomato". The last
// entry has no comma to remove, so min keeps the cut within the text.
std::string_view TakeEntry(std::string_view& sList)
{
	const std::string_view sEntry = sList.substr(0, sList.find(','));
	sList.remove_prefix(std::min(sEntry.size() + 1, sList.size()));
	return sEntry;
}

const ConsumableSettings* BoughtIngredient(int32_t iInventoryID)
{
	if (iInventoryID < InventoryItem::kIngredientOffset || iInventoryID > InventoryItem::kiMaxIngredients)
		return nullptr;
	const std::vector<ConsumableSettings>* pRows =
		GameStats::Instance()->GetConsumableCategory("Ingredients");
	const size_t iRow = iInventoryID - InventoryItem::kIngredientOffset;
	return pRows && iRow < pRows->size() ? &(*pRows)[iRow] : nullptr;
}
} // namespace

void Recipe::SetupRecipe(const ConsumableSettings& settings, std::string_view sNames,
						 std::string_view sCounts, int32_t iRecipeIndex, int32_t iCategoryIndex)
{
	m_iRecipeIndex = iRecipeIndex;
	m_iCategoryRecipeIndex = iCategoryIndex;
	m_Name = settings.m_NameString;
	m_Description = settings.m_DescString;
	m_CookingTime = settings.m_fTimeToStock / 60;
	m_ServingTime = settings.m_fEnergy;

	const ItemNames& names = *Inventory::Instance();
	// The names decide how many ingredients there are; surplus counts are ignored.
	while (!sNames.empty()) {
		const std::string sName(TakeEntry(sNames));
		const int32_t iID = names.GetItemIndex(sName);
		m_Ingredients.emplace_back(iID, ToInt32(ToNumber(TakeEntry(sCounts))), sName,
								   names.GetItemImageName(sName), BoughtIngredient(iID));
	}
}

int32_t Recipe::GetCookingTime() const { return ToInt32(m_CookingTime); }

int32_t Recipe::GetServingTime() const { return ToInt32(m_ServingTime); }

int32_t Recipe::GetCookingCost() const
{
	// Summed in 64 bits, so that the total is clamped at the end instead of overflowing on the
	// way.
	int64_t iCost = 0;
	for (const RecipeIngredient& ingredient : m_Ingredients)
		iCost += ingredient.m_iPurchaseCost;
	return ClampToInt32(iCost);
}

RecipeIngredient* Recipe::GetIngredient(int32_t iPosition)
{
	return iPosition >= 0 && iPosition < GetNumIngredients() ? &m_Ingredients[iPosition] : nullptr;
}
