#pragma once

#include <deque>

#include "data/tables/Recipe.h"

// The recipe books: one for the press, one for the oven, and so on.
class RecipeManager : public Single<RecipeManager>
{
public:
	void CreateNewRecipeList(const std::string& sCategory);
	// Into the newest list.
	void AddRecipe(const ConsumableSettings& settings, std::string_view sNames, std::string_view sCounts);

	// Null when there is none.
	Recipe* GetRecipeFromType(const std::string& sCategory, int32_t iPosition);
	// A meal, by its row or its inventory id.
	Recipe* GetRecipe(int32_t iMeal);

private:
	struct List
	{
		std::string sCategory;
		int32_t iFirstIndex;
		std::deque<Recipe> aRecipes;
	};
	std::deque<List> m_aLists;
};
