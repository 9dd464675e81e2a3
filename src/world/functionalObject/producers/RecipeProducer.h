#pragma once

#include "world/functionalObject/producers/Producer.h"

class HudAssetBrowser;
class HudAssetBrowserTile;

struct RecipeBookSettings
{
	std::string sTitle{};					 // the producer's name if there is none
	std::string sTimeLabel = "Craft Time: "; // on the tiles
	std::string sProcess{};					 // in the recipe: "Cooking" Time
	std::string sStartLabel = "START";
	// What the player holds of these tables is listed on a second tab.
	std::vector<std::string> aLarder{};
	std::string sLarderIcon = "iconStock";
	bool bFootLine = false; // the kind writes under a tile's picture
};

// A producer whose rows are recipes: a tap opens its browser, and a tile the recipe, which takes the
// ingredients and starts the job. The recipes can be read while it works.
class RecipeProducer : public Producer
{
public:
	void MouseClick(const Vec2F& vTap) override;

protected:
	static constexpr double kfFootLine = 112;

	RecipeProducer(int x, int y, int iType, ProducerSettings settings, RecipeBookSettings book);

	virtual void InitBrowser();
	HudAssetBrowser& GetWindow() const;
	virtual void DecorateTile(HudAssetBrowserTile& tile, const ConsumableSettings& row);
	virtual void tabSelect() {}
	// A tile of the second tab was tapped.
	virtual void LarderTapped(int iInventoryID) {}

private:
	void OpenBrowser();
	void CreateFoodTab();
	Ref<HudAssetBrowserTile> MakeLarderTile(int iPosition);
	// The row is counted in the whole category.
	void SelectRecipe(int iRow);
	void ReturnFromRecipeMenu(int iPage);

	const RecipeBookSettings m_Book;
	std::vector<const ConsumableSettings*> m_aHeld; // of the larder, when the browser opened
};
