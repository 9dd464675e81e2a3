#pragma once

#include <climits>

#include "screens/shop/browser/HudAssetBrowserTile.h"

using BrowserTiles = std::vector<Ref<HudAssetBrowserTile>>;
// Makes the tile for that place of a list, initialised and filled.
using TileMaker = std::function<Ref<HudAssetBrowserTile>(int iIndex)>;

struct TabLabelOptions
{
	double x = 20;
	std::string sIcon{}; // without one the label shows the tab's name
	std::string sSheet = "shop_menu";
	std::function<void()> onTap{};
};

// One tab of a browser: a folder with a label, and tiles on pages of which one shows.
class HudAssetBrowserTab : public SpriteContainer
{
public:
	static constexpr int DEFAULT_COLUMN_COUNT = 5, DEFAULT_ROW_COUNT = 2;
	static constexpr double DEFAULT_ASSET_WIDTH = 130, DEFAULT_ASSET_HEIGHT = 180;
	static constexpr double ASSETS_STARTING_X = 16, ASSETS_STARTING_Y = 11, ASSETS_SPACING = 5;

	// A tab named "default" has no label.
	HudAssetBrowserTab(std::string sName, double fWidth, double fHeight, TabLabelOptions label = {});

	const std::string name;

	// For the tiles that come afterwards.
	void SetTabProperties(int iColumns, int iRows, double fTileWidth, double fTileHeight);
	int numColumns() const { return columns; }
	int numRows() const { return rows; }

	// ---- Three ways to fill it. The first two replace what it held and show the first page.

	void AddAssets(const BrowserTiles& aTiles);
	// Only the page on show has tiles: a turn destroys them, and makes, loads and locks the next. A list of
	// any length costs what one page does.
	void AddAssetsByPage(int iCount, TileMaker makeTile);
	// Onto that page if there is one, else onto a new last page.
	void AddPageOfAssets(const BrowserTiles& aTiles, int iPage = -1);

	// The page itself stays, to be filled again.
	void DestroyPageOfAssets(int iPage);
	void DestroyAllPages();
	// The picture for an empty tab goes too.
	void RemoveAssets();
	// It leaves a gap.
	void RemoveAssetWithID(int iID);
	const BrowserTiles& GetAssets() const { return assets; }
	HudAssetBrowserTile* FindAssetByID(int iID) const;
	// Shows in the middle while there is no tile.
	void SetEmptySprite(display::Node* pPicture);

	// No turn goes past the first page or the last.
	void NextPage() { SetPage(currentPage + 1); }
	void PrevPage() { SetPage(currentPage - 1); }
	void SetPage(int iPage);
	int GetCurrentPage() const { return currentPage; }
	int GetPageCount() const { return totalPageCount != -1 ? totalPageCount : int(pages.size()); }
	void SetTotalPageCount(int iCount) { totalPageCount = iCount; }
	Sprite* GetPageSprite(int iPage) const;

	void UpdateAssetLocks(int iLevel) { UpdateAssetLocksUpgrade(INT_MAX, iLevel); }
	void UpdateAssetLocksUpgrade(int iUpgradeLevel, int iLevel);
	void SetCostsVisible(bool bVisible);

	// A disabled tab hides its page, and its label takes no taps.
	void SetEnabled(bool bEnabled);
	void Hide(bool bHidden);
	// Of a tab behind another only the label shows, faintly.
	void SetInFront(bool bInFront);
	// The label; none for the "default" tab.
	Sprite* GetTabSprite() const { return tabSprite; }
	void setTabSpriteX(double x);

private:
	void CreateLabel(const TabLabelOptions& label);
	void LabelTapped();
	int PageSize() const { return columns * rows; }
	Sprite* AppendPage();
	void Place(HudAssetBrowserTile* pTile, Sprite* pPage, int iPlace);
	void MakePage();
	void ShowPage();

	struct Levels
	{
		int iUpgrade, iPlayer;
	};

	double tabWidth, tabHeight;
	int columns = DEFAULT_COLUMN_COUNT, rows = DEFAULT_ROW_COUNT;
	double assetWidth = DEFAULT_ASSET_WIDTH, assetHeight = DEFAULT_ASSET_HEIGHT;
	BrowserTiles assets;
	std::vector<Ref<Sprite>> pages; // a tab filled by page has one, for whichever shows
	int currentPage = 0, totalPageCount = -1;
	TileMaker m_MakeTile;
	int m_iTileCount = 0;
	std::optional<Levels> m_LockLevels; // as last given
	bool enabled = true, m_bCostsVisible = true;
	std::function<void()> selectedCallbackFn;
	Ref<Sprite> m_pFolder, m_pPageHolder, tabSprite, m_tabIconBitmap;
	Ref<display::Node> emptySprite;
};
