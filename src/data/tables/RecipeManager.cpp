/*
 * Keeps recipes in named lists and finds them by list and position. A list must be created before
 * AddRecipe, which fills the last one.
 */
#include "data/tables/RecipeManager.h"

#include "data/player/inventory/InventoryItem.h"

void RecipeManager::CreateNewRecipeList(const std::string& sCategory)
{
	// Recipes have numbers of their own, which are neither inventory ids nor ever saved.
	constexpr int32_t kiFirstIndex = 4000, kiIndexesPerList = 200;
	// The first list counts from 4000 and the second from 4200, so a list of more than 200 recipes
	// would run into the next one's numbers.
	m_aLists.push_back({sCategory, kiFirstIndex + kiIndexesPerList * int32_t(m_aLists.size()), {}});
}

void RecipeManager::AddRecipe(const ConsumableSettings& settings, std::string_view sNames,
							  std::string_view sCounts)
{
	List& list = m_aLists.back();
	const int32_t iPosition = int32_t(list.aRecipes.size());
	// Growing a deque at its end leaves its elements where they are, so recipe pointers handed out
	// earlier stay valid.
	list.aRecipes.emplace_back().SetupRecipe(settings, sNames, sCounts, list.iFirstIndex + iPosition,
											 iPosition);
}

Recipe* RecipeManager::GetRecipeFromType(const std::string& sCategory, int32_t iPosition)
{
	for (List& list : m_aLists)
		if (list.sCategory == sCategory && iPosition >= 0 && iPosition < std::ssize(list.aRecipes))
			return &list.aRecipes[iPosition];
	return nullptr;
}

Recipe* RecipeManager::GetRecipe(int32_t iMeal)
{
	return GetRecipeFromType(
		"Oven", iMeal >= InventoryItem::kiMealOffset ? iMeal - InventoryItem::kiMealOffset : iMeal);
}
