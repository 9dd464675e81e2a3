#pragma once

#include "world/functionalObject/producers/RecipeProducer.h"

// Cooks meals from recipes, which go to the kitchen table or into the inventory.
class Oven : public RecipeProducer
{
public:
	Oven(int x, int y, int iType);

	void SetupAnimation() override;
	// By its row or its inventory id.
	double GetTimeToCookItem(int iMeal) const override;

	// The word in which older saves keep the meal.
	uint32_t GetFlags() const override;
	void SetFlags(uint32_t uiWord) override;
	void AdoptLegacyState() override;

private:
	struct Serving
	{
		int iRow = 0;
		bool bFromInventory = false;
	};

	void ShowState() override;
	void DecorateTile(HudAssetBrowserTile& tile, const ConsumableSettings& row) override;
	void RunStoreMenu() override;
	void LarderTapped(int iInventoryID) override;

	void OfferToServe(Serving meal);
	void OnGhostAnswer(Serving meal, int iAnswer);
	void ServeFood(Serving meal);
};
