/*
 * Keeps the tiles of one tab and shows a page of them at a time inside a folder with a label. It
 * is filled either with ready tiles, spread over a sprite per page, or with a count and a maker,
 * where one sprite is refilled at each page turn. m_MakeTile being set tells the two apart, and
 * SetPage, ShowPage and DestroyAllPages branch on it. assets lists the tiles that exist now, so
 * lock levels and cost visibility are stored to reach tiles made later.
 */
#include "screens/shop/browser/HudAssetBrowserTab.h"

#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/SSSprite.h"
#include "screens/WhatIsOpen.h"
#include "screens/dialogs/CardPattern.h"

HudAssetBrowserTab::HudAssetBrowserTab(std::string sName, double fWidth, double fHeight,
									   TabLabelOptions label)
	: name(std::move(sName)),
	  tabWidth(fWidth),
	  tabHeight(fHeight),
	  selectedCallbackFn(label.onTap),
	  m_pFolder(New<Sprite>()),
	  m_pPageHolder(New<Sprite>())
{
	if (name != "default")
		CreateLabel(label);
	Ref<Grid9Sprite> background = New<Grid9Sprite>("shop_menu", "folderGrid9", fWidth, fHeight, 48, 48);
	background->setX(5);
	background->addChild(New<CardPattern>(fWidth, fHeight));
	m_pFolder->addChild(background);
	m_pFolder->addChild(m_pPageHolder);
	m_pPageHolder->setX(5); // the tiles stand in the middle of the folder
	getSprite()->addChild(m_pFolder);
}

void HudAssetBrowserTab::CreateLabel(const TabLabelOptions& label)
{
	tabSprite = New<Sprite>();
	if (label.sIcon.empty()) {
		constexpr int kiWidth = 106, kiHeight = 40;
		tabSprite->addChild(New<Grid9Sprite>("shop_menu", "Folder_TabCut", kiWidth, kiHeight, 37, 30));
		tabSprite->addChild(New<TextObject>(
			name, 4, 12,
			TextOptions{.iSize = 14, .iWidth = kiWidth - 8, .iHeight = 26, .bShrinkToFit = true}));
	} else {
		Ref<SSSprite> face = New<SSSprite>("shop_menu", "Folder_tab");
		m_tabIconBitmap = New<SSSprite>(label.sSheet, label.sIcon);
		m_tabIconBitmap->setPosition(std::round((face->width() - m_tabIconBitmap->width()) / 2),
									 std::round((face->height() - m_tabIconBitmap->height()) / 2) + 1);
		tabSprite->addChild(face);
		tabSprite->addChild(m_tabIconBitmap);
		tabSprite->setName(label.sIcon);
	}
	// Reads the height of child 0, so the face must be added first. A text label, 40 high, lands
	// at -37 and overlaps the folder by 3.
	tabSprite->setY(3 - tabSprite->getChildAt(0)->height());
	setTabSpriteX(label.x);
	tabSprite->AddTouchEvent({}, Bind(this, &HudAssetBrowserTab::LabelTapped));
	getSprite()->addChild(tabSprite);
}

void HudAssetBrowserTab::LabelTapped()
{
	if (enabled && selectedCallbackFn && MayNow(Want::TouchWindow))
		selectedCallbackFn();
}

void HudAssetBrowserTab::setTabSpriteX(double x)
{
	if (tabSprite)
		tabSprite->setX(x + 18);
}

void HudAssetBrowserTab::SetTabProperties(int iColumns, int iRows, double fTileWidth, double fTileHeight)
{
	// At least 1, as Place divides by columns.
	columns = std::max(iColumns, 1), rows = std::max(iRows, 1);
	assetWidth = fTileWidth, assetHeight = fTileHeight;
}

// ---- Filling

void HudAssetBrowserTab::AddAssets(const BrowserTiles& aTiles)
{
	// Those that come again, in a new order perhaps, are not destroyed with the rest.
	BrowserTiles aNew = aTiles;
	// aNew holds references, so tiles taken out of assets here survive DestroyAllPages and can be
	// placed again.
	for (HudAssetBrowserTile* pTile : aNew) {
		std::erase(assets, pTile);
		pTile->getSprite()->removeFromParent();
	}
	DestroyAllPages();
	// With eight to a page, tile 8 gives 8 % 8 = 0 and opens a page; tile 9 goes to place 1 of it.
	for (int i = 0; i < std::ssize(aNew); ++i)
		Place(aNew[i], i % PageSize() ? pages.back().get() : AppendPage(), i % PageSize());
	ShowPage();
}

void HudAssetBrowserTab::AddAssetsByPage(int iCount, TileMaker makeTile)
{
	// Has to come before the new maker and page count are set, since it clears both.
	DestroyAllPages();
	m_MakeTile = std::move(makeTile);
	m_iTileCount = iCount;
	// Rounds up: 17 tiles at eight to a page give (17 + 7) / 8 = 3 pages, and no tiles give none.
	totalPageCount = (iCount + PageSize() - 1) / PageSize();
	AppendPage();
	MakePage();
	ShowPage();
}

void HudAssetBrowserTab::MakePage()
{
	DestroyPageOfAssets(0);
	// On page 2 of 17 tiles, eight to a page, iFirst is 16 and the loop makes tile 16 alone, at
	// place 0 of the one sprite.
	int iFirst = currentPage * PageSize();
	for (int i = iFirst; i < std::min(iFirst + PageSize(), m_iTileCount); ++i) {
		Ref<HudAssetBrowserTile> tile = m_MakeTile(i);
		Place(tile, pages[0], i - iFirst);
		tile->LoadTile();
		if (!m_bCostsVisible)
			tile->SetCostVisible(false);
		if (m_LockLevels)
			tile->UpdateLock(m_LockLevels->iPlayer, m_LockLevels->iUpgrade);
	}
}

void HudAssetBrowserTab::AddPageOfAssets(const BrowserTiles& aTiles, int iPage)
{
	// -1 or a page that isn't there yet adds a page at the end, whatever number was asked for.
	Sprite* pPage = GetPageSprite(iPage) ? GetPageSprite(iPage) : AppendPage();
	for (int i = 0; i < std::ssize(aTiles); ++i)
		Place(aTiles[i], pPage, i % PageSize());
	ShowPage();
}

Sprite* HudAssetBrowserTab::AppendPage() { return pages.emplace_back(New<Sprite>()); }

void HudAssetBrowserTab::Place(HudAssetBrowserTile* pTile, Sprite* pPage, int iPlace)
{
	assets.push_back(pTile);
	// In four columns, place 5 falls in column 5 % 4 = 1 and row 5 / 4 = 1.
	pTile->SetPosition(Vec2F(ASSETS_STARTING_X + iPlace % columns * (assetWidth + ASSETS_SPACING),
							 ASSETS_STARTING_Y + iPlace / columns * (assetHeight + ASSETS_SPACING)));
	pPage->addChild(pTile->getSprite());
}

// ---- Emptying

void HudAssetBrowserTab::DestroyPageOfAssets(int iPage)
{
	Sprite* pPage = GetPageSprite(iPage);
	// Walks a copy, because assets shrinks inside the loop.
	for (const Ref<HudAssetBrowserTile>& tile : BrowserTiles(assets))
		if (pPage && pPage->contains(tile->getSprite())) {
			tile->Destroy();
			pPage->removeChild(tile->getSprite());
			std::erase(assets, tile);
		}
}

void HudAssetBrowserTab::DestroyAllPages()
{
	for (const Ref<HudAssetBrowserTile>& tile : std::exchange(assets, {})) {
		tile->Destroy();
		tile->getSprite()->removeFromParent();
	}
	for (const Ref<Sprite>& page : std::exchange(pages, {}))
		page->dispose();
	if (std::exchange(m_MakeTile, nullptr))
		totalPageCount = -1;
	currentPage = 0;
}

void HudAssetBrowserTab::RemoveAssets()
{
	DestroyAllPages();
	SetEmptySprite(nullptr);
}

void HudAssetBrowserTab::RemoveAssetWithID(int iID)
{
	// The reference holds the tile until the end, past its removal from assets. The other tiles
	// keep their places, so a gap stays.
	Ref<HudAssetBrowserTile> tile = FindAssetByID(iID);
	if (!tile)
		return;
	tile->Deactivate();
	tile->Destroy(); // nobody else would give its pictures back
	tile->getSprite()->removeFromParent();
	std::erase(assets, tile);
	ShowPage();
}

HudAssetBrowserTile* HudAssetBrowserTab::FindAssetByID(int iID) const
{
	auto found = std::ranges::find_if(assets, [=](HudAssetBrowserTile* pTile) { return pTile->id == iID; });
	return found == assets.end() ? nullptr : found->get();
}

void HudAssetBrowserTab::SetEmptySprite(display::Node* pPicture)
{
	if (emptySprite && emptySprite != pPicture)
		emptySprite->dispose();
	if (!(emptySprite = pPicture))
		return;
	pPicture->setPosition((tabWidth - pPicture->width()) / 2, (tabHeight - pPicture->height()) / 2);
	m_pFolder->addChild(pPicture);
	ShowPage();
}

// ---- Pages

Sprite* HudAssetBrowserTab::GetPageSprite(int iPage) const
{
	return iPage >= 0 && iPage < std::ssize(pages) ? pages[iPage].get() : nullptr;
}

void HudAssetBrowserTab::SetPage(int iPage)
{
	int iPages = m_MakeTile ? totalPageCount : int(pages.size());
	// Clamped: with three pages 7 becomes 2, and with none the -1 is raised to 0. With a maker, a
	// page turn makes new tiles; asking for the current page doesn't.
	iPage = std::max(std::min(iPage, iPages - 1), 0);
	if (std::exchange(currentPage, iPage) != iPage && m_MakeTile)
		MakePage();
	ShowPage();
}

void HudAssetBrowserTab::ShowPage()
{
	m_pPageHolder->removeChildren();
	if (Sprite* pPage = GetPageSprite(m_MakeTile ? 0 : currentPage))
		m_pPageHolder->addChild(pPage);
	if (emptySprite)
		emptySprite->setVisible(assets.empty());
}

// ---- States

void HudAssetBrowserTab::UpdateAssetLocksUpgrade(int iUpgradeLevel, int iLevel)
{
	// The upgrade level goes in first here, while UpdateLock takes the player's level first.
	m_LockLevels = {iUpgradeLevel, iLevel};
	for (HudAssetBrowserTile* pTile : assets)
		pTile->UpdateLock(iLevel, iUpgradeLevel);
}

void HudAssetBrowserTab::SetCostsVisible(bool bVisible)
{
	m_bCostsVisible = bVisible;
	for (HudAssetBrowserTile* pTile : assets)
		pTile->SetCostVisible(bVisible);
}

void HudAssetBrowserTab::SetEnabled(bool bEnabled)
{
	// The flag stops taps in LabelTapped. The tiles are hidden and an icon is dimmed, but a text
	// label keeps its look.
	enabled = bEnabled;
	m_pPageHolder->setVisible(bEnabled);
	if (m_tabIconBitmap)
		m_tabIconBitmap->setAlpha(bEnabled ? 1 : 0.25);
}

void HudAssetBrowserTab::Hide(bool bHidden)
{
	SetEnabled(!bHidden);
	getSprite()->setVisible(!bHidden);
}

void HudAssetBrowserTab::SetInFront(bool bInFront)
{
	// The folder alone disappears, so the labels of tabs behind stay there to be tapped.
	m_pFolder->setVisible(bInFront);
	getSprite()->setAlpha(bInFront ? 1 : 0.6);
}
