/*
 * Turns a ShopDescription into an asset browser for a single visit. LoadTab is the hub: it fetches
 * the rows of the tab in front into m_aRows, has the base browser lay them out page by page
 * through MakeTile, and picks the page to show. A tap comes back as a row index, so m_aRows must
 * stay in step with the tiles. Open and Close bracket the visit and share the hold on the house;
 * hiding for a purchase question leaves that hold alone.
 */
#include "screens/shop/ShopWindow.h"

#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/ShopTile.h"

static BrowserOptions BrowserFor(const ShopDescription& shop)
{
	BrowserOptions options{.sTitle = shop.sTitle};
	for (const ShopTab& tab : shop.aTabs) {
		options.aTabNames.push_back(tab.sName);
		options.aTabIcons.push_back(tab.sIcon);
	}
	return options;
}

// A row of n tiles has n - 1 gaps, so one gap is added to the whole before dividing and taken off
// each share again. Rounding down keeps the tiles inside the content.
static Vec2F TileSizeOn(const ShopTab& tab)
{
	auto share = [](double fAll, int iTiles) {
		return std::floor((fAll + HudAssetBrowserTab::ASSETS_SPACING) / iTiles) -
			   HudAssetBrowserTab::ASSETS_SPACING;
	};
	return Vec2F(share(671, tab.iColumns), share(365, tab.iRows));
}

static void HoldHouseForShop(bool bHold)
{
	LockCharacter(bHold);
	Quests().SetQuestIconsVisible(!bHold);
}

// The base reads description before m_Description takes it over, and the page list is sized from
// m_Description, which therefore has to stay declared ahead of it.
ShopWindow::ShopWindow(ShopDescription description)
	: HudAssetBrowser(BrowserFor(description)),
	  m_Description(std::move(description)),
	  m_aPageOfTab(m_Description.aTabs.size(), kiNotSeen)
{
	for (const ShopTab& tab : m_Description.aTabs)
		SetTabProperties(tab.sName, tab.iColumns, tab.iRows, TileSizeOn(tab).x, TileSizeOn(tab).y);
}

bool ShopWindow::Open(const std::string& sTab)
{
	if (!MayNow(Want::Browser))
		return false;
	contentView->SetActiveTabByName(sTab);
	LoadTab(kiNotSeen);
	HoldHouseForShop(true);
	StartNextButtonPulsing();
	ShowShopFront();
	return true;
}

void ShopWindow::Close()
{
	if (std::exchange(m_bClosed, true))
		return;
	// Without this reference the window could die once the HUD lets go of it, before Destroy and
	// onClosed.
	Ref<ShopWindow> held = this;
	HideShopfront();
	Destroy();
	HoldHouseForShop(false);
	if (m_Description.onClosed)
		m_Description.onClosed();
}

bool ShopWindow::IsActive() const { return HudManager::Instance()->ContainsBrowser(this); }

void ShopWindow::HideShopfront() { HudManager::Instance()->RemoveBrowser(this); }

void ShopWindow::ShowShopFront()
{
	if (!m_bClosed)
		HudManager::Instance()->ShowBrowser(
			this, {.dy = 25, .bBounceIn = true, .fWidth = browserWidth, .fHeight = browserHeight + 19});
}

void ShopWindow::Buy(Purchase purchase)
{
	purchase.onEnded = [window = Ref(this), onEnded = std::move(purchase.onEnded)](bool bBought) {
		bBought && window->m_Description.bOnePurchase ? window->Close() : window->ShowShopFront();
		if (onEnded)
			onEnded(bBought);
	};
	if (purchase.Ask())
		HideShopfront();
}

// ---- Tabs and tiles

void ShopWindow::HandleTabSelect()
{
	HudAssetBrowserTab* pLeft = contentView->GetTabByIndex(previousTab);
	// The page is read before DestroyAllPages resets it to 0; previousTab still names the tab
	// being left until LoadTab moves it on.
	m_aPageOfTab[previousTab] = pLeft->GetCurrentPage();
	pLeft->DestroyAllPages();
	LoadTab(m_aPageOfTab[contentView->GetActiveTabIndex()]);
}

void ShopWindow::Refresh()
{
	if (!m_bClosed)
		LoadTab(GetCurrentPage());
}

void ShopWindow::LoadTab(int iPage)
{
	const ShopTab& tab = ActiveTab();
	previousTab = contentView->GetActiveTabIndex();
	SetTitleText(tab.sTitle.empty() ? m_Description.sTitle : tab.sTitle);
	// Filled ahead of AddAssetsByPage, which makes the first tiles from m_aRows at once.
	m_aRows = tab.rows();
	AddAssetsByPage(m_aRows.size(), Bind(this, &ShopWindow::MakeTile), tab.sName);
	if (m_aRows.empty())
		SetEmptyTabText(tab.sName, "There is nothing for this room.");
	contentView->GetActiveTab()->SetPage(iPage == kiNotSeen ? PageOfAskedFor() : iPage);
	SetPagingButtons();
	UpdateAssetLocks();
}

int ShopWindow::PageOfAskedFor() const
{
	const auto row = std::ranges::find(m_aRows, true, &ShopRow::bAskedFor);
	// With four columns and two rows, row 9 is on page 9 / 8 = 1.
	return row == m_aRows.end() ? 0 : int(row - m_aRows.begin()) / (ActiveTab().iColumns * ActiveTab().iRows);
}

Ref<HudAssetBrowserTile> ShopWindow::MakeTile(int iRow)
{
	return New<ShopTile>(m_aRows[iRow], TileSizeOn(ActiveTab()), iRow, Bind(this, &ShopWindow::RowTapped));
}

void ShopWindow::RowTapped(int iRow)
{
	if (!MayNow(Want::TouchWindow))
		return;
	const ShopRow row = m_aRows[iRow]; // the tap may ask for the rows again
	if (std::string sRefusal = row.refusal ? row.refusal() : ""; !sRefusal.empty())
		Ghost::Instance()->ShowText(sRefusal);
	else if (row.onTap)
		row.onTap(*this);
	else if (row.purchase)
		Buy(*row.purchase);
}
