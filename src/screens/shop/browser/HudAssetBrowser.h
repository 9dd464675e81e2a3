#pragma once

#include "screens/shop/browser/HudAssetBrowserContent.h"

class PageDots;
class UIButton;

struct BrowserOptions
{
	std::string sTitle{};
	double fContentWidth = 703, fContentHeight = 384; // five by two of the usual tiles
	std::function<void()> onClose{};
	std::vector<std::string> aTabNames{};  // none: one tab, "default", without a label
	std::vector<std::string> aTabIcons{};  // of the sheet "shop_menu"; none: the labels show the names
	double fTopBorder = 0;				   // 0: as the labels need it
	Ref<HudAssetBrowserContent> content{}; // a ready one, in place of the one that it would make
	std::function<void()> onTabSelect{};
	std::function<void()> onNextPage{}, onPrevPage{}; // before the page turns
};

// The window in which things are picked from tiles: a frame, a title, tabs, page buttons with dots, and a
// close button. Its owner puts it on the screen with the HUD's ShowBrowser, and at the end takes it off with
// RemoveBrowser and destroys it. Where a tab is named, no name means the first.
class HudAssetBrowser : public SpriteContainer
{
public:
	static constexpr double SIDE_BORDER_SIZE = 25, BOTTOM_BORDER_SIZE = 31;
	static constexpr double TOP_BORDER_NO_FILTERS_SIZE = 70, TOP_BORDER_WITH_ICONS_SIZE = 120;

	explicit HudAssetBrowser(const BrowserOptions& options);
	// Gives all pictures back. Harmless the second time.
	void Destroy() override;

	void SetTitleText(const std::string& sText) { titleText->SetText(sText); }
	void SetCloseButtonEnabled(bool bEnabled);
	// Of the frame, over which buttons and the craftsman reach.
	Vec2F GetSize() const { return Vec2F(browserWidth, browserHeight); }
	// For a menu that shows the browser itself, in place of the HUD.
	void CentreIn(Sprite& menu);
	HudAssetBrowserContent* GetContentView() const { return contentView; }

	// ---- Tabs

	HudAssetBrowserTab* GetTab(const std::string& sTab) const { return contentView->GetTab(sTab); }
	int GetTabCount() const { return contentView->GetTabCount(); }
	void SetTabProperties(const std::string& sTab, int iColumns, int iRows, double fTileWidth,
						  double fTileHeight);
	void SetAllTabProperties(int iColumns, int iRows, double fTileWidth, double fTileHeight);
	// At its first page.
	void SetActiveTabByName(const std::string& sTab);
	void SetTabEnabled(const std::string& sTab, bool bEnabled);
	void SetEmptyTabSprite(const std::string& sTab, display::Node* pPicture);
	void SetEmptyTabText(const std::string& sTab, const std::string& sText);

	// ---- Tiles

	void AddAssets(const BrowserTiles& aTiles, const std::string& sTab = "", int iPageCount = -1);
	// For long lists: only the page on show has tiles.
	void AddAssetsByPage(int iCount, TileMaker makeTile, const std::string& sTab = "");
	void RemoveAssets(const std::string& sTab) { contentView->RemoveAssets(sTab); }
	void RemoveAllTabAssets() { contentView->RemoveAllTabAssets(); }
	void RemoveAssetWithID(int iID, const std::string& sTab) { contentView->RemoveAssetWithID(iID, sTab); }
	BrowserTiles GetAssets(const std::string& sTab = "") const;
	HudAssetBrowserTile* FindAssetByID(int iID) const { return contentView->FindAssetByID(iID); }
	HudAssetBrowserTile* FindAssetWithTabNameAndID(const std::string& sTab, int iID) const;
	void LoadTiles(const std::string& sTab = "");
	void UpdateAssetLocks() { contentView->UpdateAssetLocks(); }
	void UpdateAssetLocksWithUpgrade(int iLevel) { contentView->UpdateAssetLocksWithUpgrade(iLevel); }

	// ---- Pages

	int GetCurrentPage() const { return contentView->GetCurrentPage(); }
	int GetPageCount(int iTabIndex) const { return contentView->GetPageCount(iTabIndex); }
	void SetActiveTabPage(int iPage, int iPageCount = -1);
	void SetPagingEnabled(bool bEnabled);
	// The buttons and dots follow the active tab, but for what is given here.
	virtual void SetPagingButtons(int iPageCount = -1, int iCurrentPage = -1);
	void StartNextButtonPulsing();
	void StopNextButtonPulsing();

	// The workshop's old man and his bubble, at the upper left corner. His sheet has to be there.
	void addCraftMan();
	void setCraftManText(const std::string& sText);

protected:
	~HudAssetBrowser() override;

	virtual void HandleTabSelect();
	virtual void NextPage();
	virtual void PrevPage();
	virtual void Close();

	Ref<HudAssetBrowserContent> contentView;
	double browserWidth, browserHeight;

private:
	Ref<UIButton> AddButton(const std::string& sPicture, double x, double y,
							void (HudAssetBrowser::*pAction)());

	Ref<TextObject> titleText, dialogTopText;
	Ref<UIButton> nextButton, prevButton, closeButton;
	Ref<PageDots> pageIndicator;
	bool pagingEnabled = true;
	std::function<void()> m_OnClose, tabSelectCallback, nextPageCallback, prevPageCallback;
};
