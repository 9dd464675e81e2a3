#pragma once

class ConsumableSettings;

// One line of a recipe: so many of this.
class RecipeIngredient
{
public:
	// With its row of the ingredients' table it is one that is bought, not grown or made.
	RecipeIngredient(int32_t iInventoryID, int32_t iNeeded, std::string sName, std::string sIcon,
					 const ConsumableSettings* pBought);

	// Counts again how many the player holds.
	void Update();
	// As of the last count.
	bool Complete() const { return m_iCurrentNumIngredients >= m_iNumIngredients; }

	int32_t m_iIngredientIndex;
	int32_t m_iNumIngredients, m_iCurrentNumIngredients = 0;
	std::string m_IngredientName, m_sIcon;
	bool m_bMustPurchase = false;
	int32_t m_iPurchaseCost = 0;
};
