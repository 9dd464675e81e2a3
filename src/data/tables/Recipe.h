#pragma once

#include "data/tables/RecipeIngredient.h"

// What a meal, a juice, a cloth or a piece of craft is made of, and how long that takes.
class Recipe
{
public:
	// The names and the counts are two lists with commas: "Peas,Tomato" and "10,5".
	void SetupRecipe(const ConsumableSettings& settings, std::string_view sNames, std::string_view sCounts,
					 int32_t iRecipeIndex, int32_t iCategoryIndex);

	const std::string& GetTitle() const { return m_Name; }
	const std::string& GetDescription() const { return m_Description; }
	// Seconds.
	int32_t GetCookingTime() const;
	// Minutes.
	int32_t GetServingTime() const;
	// The coins for what must be bought.
	int32_t GetCookingCost() const;
	int32_t GetNumIngredients() const { return int32_t(m_Ingredients.size()); }
	RecipeIngredient* GetIngredient(int32_t iPosition);
	int32_t GetRecipeIndex() const { return m_iRecipeIndex; }
	int32_t GetCategoryRecipeIndex() const { return m_iCategoryRecipeIndex; }

private:
	std::string m_Name, m_Description;
	double m_CookingTime = 0, m_ServingTime = 0;
	std::vector<RecipeIngredient> m_Ingredients;
	int32_t m_iRecipeIndex = 0, m_iCategoryRecipeIndex = 0;
};
