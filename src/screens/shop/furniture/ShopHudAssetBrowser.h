#pragma once

#include "engine/widgets/TouchButton.h"
#include "screens/shop/furniture/HudAssetBrowserTileFurniture.h"
#include "screens/shop/furniture/TypedTileStats.h"

class PageDots;
class UIButton;

struct ShopFrontOptions
{
	std::string sTitle{};
	std::vector<TypedTileStats> aCategories{};
	HudAssetBrowserTileFurniture::BuyCallback onBuy{};
	std::function<void()> onClose{};
	// The back arrow at the price ranges, in a window that was not opened at its categories.
	std::function<void()> onBackOut{};
};

struct HomeButtonOptions
{
	bool bShowOnItems = false; // though hidden over the price ranges
};

// The furniture shop's window. It leads from the categories through their price ranges to pages of pieces,
// and has tiles only for what it shows.
class ShopHudAssetBrowser : public SpriteContainer
{
public:
	static constexpr int browserWidth = 753, browserHeight = 535, assetsPerPage = 6;

	explicit ShopHudAssetBrowser(ShopFrontOptions options);
	void Destroy() override;

	// The top level: a tile for each category.
	void CreateShopTiles();
	// That category's price ranges; its pieces, if it has none.
	void BaseTileClick(int iCategory);
	// The cheapest pieces of the open category, under that title.
	void ShowAssets(const std::string& sTitle);

	void SetPagingEnabled(bool bEnabled);
	void SetCloseButtonEnabled(bool bEnabled);
	void SetHomeButtonVisibility(bool bVisible, const HomeButtonOptions& options = {});
	const std::vector<Ref<HudAssetBrowserTile>>& GetTiles() const { return m_aTiles; }

protected:
	~ShopHudAssetBrowser() override;

private:
	void SetTitleText(std::string sText);
	void OpenRange(int iRange);
	void ShowItems(const TypedTileStats& node);
	void TurnPage(int iBy);
	void Back();
	void Close();
	void DeselectTiles();

	void AddTile(Ref<HudAssetBrowserTile> tile, double x, double y);
	void DestroyTiles();
	void RefreshControls();
	Ref<UIButton> AddButton(const std::string& sPicture, double x, double y, ClickCallback onClick);

	const ShopFrontOptions m_Options;
	int m_iCategory = -1;					  // none at the top level
	const TypedTileStats* m_pItems = nullptr; // whose pieces show
	int currentPage = 0;
	bool m_bHasTopLevel = false, pagingEnabled = true;
	bool m_bBackFromRanges = true, m_bBackFromItems = true;

	std::vector<Ref<HudAssetBrowserTile>> m_aTiles;
	Ref<TextObject> titleText;
	Ref<UIButton> closeButton, homeButton, nextButton, prevButton;
	Ref<PageDots> pageIndicator;
};
