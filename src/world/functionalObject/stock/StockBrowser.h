#pragma once

#include "screens/shop/ShopPrice.h"

class ConsumableSettings;
class FunctionalObject;
class HudAssetBrowser;
class HudAssetBrowserTile;

// As they stand they make the shop of an appliance: two large tiles to a page, each bought by a tap.
struct StockBrowserOptions
{
	std::string sTitle{};
	std::function<void(int iRow)> onChosen{}; // none: the object's Stock
	// The rows go on the first tab; the others are the owner's to fill.
	std::vector<std::string> aTabNames{}, aTabIcons{};
	std::function<void()> onTabSelect{};
	int iColumns = 2, iRows = 1, iTileWidth = 300, iTileHeight = 300;
	double fPictureFoot = 132;	// in a small tile
	bool bBuyButtons = false;	// a button chooses the row, not the tile
	std::string sButtonLabel{}; // in place of the price
	bool bCanClose = true;
	// Food is sold a level sooner than its row says, and is not unlocked early.
	bool bFoodShop = false;
	std::string sWhenEmpty{};
	std::function<std::string(const ConsumableSettings&)> pictureOf{}; // none: the row's own
	// For what else a tile shows; called whenever its page comes up.
	std::function<void(HudAssetBrowserTile&, const ConsumableSettings&)> decorate{};
};

// The window in which a row of a working object's table is chosen, in the order of their levels. It serves
// one opening, so its prices and locks are fresh. A tile's id is its row.
class StockBrowser : public Object
{
public:
	StockBrowser(FunctionalObject& object, StockBrowserOptions options);

	static ShopPrice PriceOf(const ConsumableSettings& row);
	static std::string LastsText(const ConsumableSettings& row);

	void Show();
	bool IsShown() const;
	void Close();
	HudAssetBrowser* GetWindow() const { return m_pWindow; }

protected:
	~StockBrowser() override;

private:
	void OrderRows();
	bool CanBeBought(const ConsumableSettings& row) const;
	static bool IsAskedFor(const ConsumableSettings& row);
	// Its place in the order. The window opens on that page.
	int FindWhatIsNeeded() const;
	void SayEmpty();
	int UnlockIDOf(const ConsumableSettings& row) const;
	Ref<HudAssetBrowserTile> MakeTile(int iPosition);
	void Describe(HudAssetBrowserTile& tile, const ConsumableSettings& row) const;
	void AddPrice(HudAssetBrowserTile& tile, const ConsumableSettings& row);
	void Choose(int iRow) { m_Options.onChosen(iRow); }

	FunctionalObject& m_Object;
	StockBrowserOptions m_Options;
	std::vector<const ConsumableSettings*> m_pOrderedConsumables;
	Ref<HudAssetBrowser> m_pWindow;
};
