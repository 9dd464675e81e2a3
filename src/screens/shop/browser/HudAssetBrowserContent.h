#pragma once

#include "screens/shop/browser/HudAssetBrowserTab.h"

struct BrowserContentOptions
{
	std::vector<std::string> aTabNames{}; // none: one tab, "default", without a label
	std::vector<std::string> aTabIcons{}; // none: the labels show the names
	std::string sSheet = "shop_menu";	  // of the icons
	std::function<void()> onTabSelect{};  // a tap has brought another tab to the front
};

// The tabs of a browser, stacked in one place with their labels above it; at first the first is in front. It
// can stand without the window. Where a tab is named, no name means the first, and an unknown one nothing.
class HudAssetBrowserContent : public SpriteContainer
{
public:
	HudAssetBrowserContent(double fWidth, double fHeight, const BrowserContentOptions& options = {});
	void Destroy() override;

	HudAssetBrowserTab* GetTab(const std::string& sTab) const;
	HudAssetBrowserTab* GetTabByIndex(int iIndex) const;
	int GetTabCount() const { return int(tabs.size()); }
	HudAssetBrowserTab* GetActiveTab() const { return tabs[m_iActiveTab]; }
	int GetActiveTabIndex() const { return m_iActiveTab; }
	// Neither calls back, and the tab keeps its page.
	void SetActiveTabByIndex(int iIndex);
	void SetActiveTabByName(const std::string& sTab);
	// To show some of the tabs only, in another order.
	void removeAllTabs();
	void addTabs(const std::vector<std::string>& aNames);

	void AddAssets(const BrowserTiles& aTiles, const std::string& sTab = "");
	void AddAssetsByPage(int iCount, TileMaker makeTile, const std::string& sTab = "");
	void AddPageOfAssets(const BrowserTiles& aTiles, const std::string& sTab, int iPage = -1);
	void DestroyPageOfAssets(const std::string& sTab, int iPage);
	void DestroyAllPages();
	void RemoveAssets(const std::string& sTab);
	void RemoveAllTabAssets();
	void RemoveAssetWithID(int iID, const std::string& sTab);
	void SetEmptyTabSprite(const std::string& sTab, display::Node* pPicture);
	HudAssetBrowserTile* FindAssetByID(int iID) const;

	// Of the active tab.
	void NextPage() { GetActiveTab()->NextPage(); }
	void PreviousPage() { GetActiveTab()->PrevPage(); }
	int GetCurrentPage() const { return GetActiveTab()->GetCurrentPage(); }
	Sprite* GetPageSprite(int iPage) const { return GetActiveTab()->GetPageSprite(iPage); }
	// -1 when there is no such tab.
	int GetPageCount(int iTabIndex) const;

	void UpdateAssetLocks() { UpdateAssetLocksWithUpgrade(INT_MAX); }
	void UpdateAssetLocksWithUpgrade(int iUpgradeLevel);
	// For the pages that are added later too.
	void SetCostsVisible(bool bVisible);

private:
	int IndexOf(const std::string& sTab) const;
	void HandleTabSelect(int iIndex);
	double LabelX(int iPlace) const { return 20 + iPlace * (m_bIcons ? 76 : 110); }

	std::vector<Ref<HudAssetBrowserTab>> tabs;
	int m_iActiveTab = 0;
	std::function<void()> tabSelectedCallback;
	bool m_bIcons, costsVisible = true;
};
