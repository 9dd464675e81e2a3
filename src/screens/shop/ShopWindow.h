#pragma once

#include "screens/shop/Purchase.h"
#include "screens/shop/ShopDescription.h"
#include "screens/shop/browser/HudAssetBrowser.h"

// A shop made from a description, for one visit. Only the page on show has tiles. While it is open the
// house's owner stands still and the quest icons are hidden.
class ShopWindow : public HudAssetBrowser
{
public:
	explicit ShopWindow(ShopDescription description);

	// On that tab, else on the first. While a dialog is active it is refused and changes nothing.
	bool Open(const std::string& sTab = "");
	// Ends the visit.
	void Close() override;
	// It is on the screen.
	bool IsActive() const;

	// The window makes way for the question, and is back before the purchase's onEnded runs.
	void Buy(Purchase purchase);
	// For a question of the shop's own. Tab and page stay as they are.
	void HideShopfront();
	void ShowShopFront();
	// Asks for the rows again.
	void Refresh();

private:
	void HandleTabSelect() override;
	void LoadTab(int iPage);
	int PageOfAskedFor() const;
	Ref<HudAssetBrowserTile> MakeTile(int iRow);
	void RowTapped(int iRow);
	const ShopTab& ActiveTab() const { return m_Description.aTabs[contentView->GetActiveTabIndex()]; }

	static constexpr int kiNotSeen = -1; // the page of a tab that hasn't been in front

	ShopDescription m_Description;
	std::vector<ShopRow> m_aRows; // of the tab in front
	std::vector<int> m_aPageOfTab;
	int previousTab = 0;
	bool m_bClosed = false;
};
