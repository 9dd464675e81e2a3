/*
 * Shows one level of the shop at a time and keeps its place in two values: m_iCategory, the open
 * category, and m_pItems, the node whose pieces show. Taps lead from CreateShopTiles through
 * BaseTileClick and OpenRange to ShowItems, and Back reads the two values to find the level above.
 * A level clears the old tiles before it adds its own, and ends in RefreshControls, which works
 * out the arrows and dots from that same state. m_pItems points into m_Options, which is const, so
 * it stays valid as long as the window does.
 */
#include "screens/shop/furniture/ShopHudAssetBrowser.h"

#include "data/player/PlayerStats.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/widgets/UIButton.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/kit/PageDots.h"
#include "screens/shop/furniture/AskedForFurniture.h"
#include "screens/shop/furniture/HudAssetBrowserTileShop.h"
#include "screens/shop/furniture/HudAssetBrowserTypeTile.h"

ShopHudAssetBrowser::ShopHudAssetBrowser(ShopFrontOptions options) : m_Options(std::move(options))
{
	Sprite* pWindow = getSprite();
	pWindow->AddTouchEvent(); // no touch on it reaches the room
	pWindow->addChild(DialogBase::CreateCard(browserWidth, browserHeight));
	pWindow->addChild(titleText = New<TextObject>("", 75, 14,
												  TextOptions{.iSize = 36,
															  .iWidth = browserWidth - 150,
															  .iHeight = 54,
															  .uiColour = TextLook::kuiOutline,
															  .bOutline = false,
															  .bShrinkToFit = true}));
	pWindow->addChild(pageIndicator = New<PageDots>(400));
	pageIndicator->setPosition(browserWidth / 2, browserHeight - 20);

	constexpr int kiButtonsY = 441, kiButtonSize = 64;
	using Window = ShopHudAssetBrowser;
	closeButton = AddButton("CloseButton", browserWidth - 70, 6, Bind(this, &Window::Close));
	homeButton =
		AddButton("arrow_back", (browserWidth - kiButtonSize) / 2, kiButtonsY, Bind(this, &Window::Back));
	prevButton = AddButton("prev_1", 60, kiButtonsY, Bind(this, &Window::TurnPage, -1));
	nextButton =
		AddButton("next_1", browserWidth - 60 - kiButtonSize, kiButtonsY, Bind(this, &Window::TurnPage, 1));
	SetTitleText(m_Options.sTitle);
	// Nothing is open yet, so this hides the arrows. The tiles come with a later call to
	// CreateShopTiles or BaseTileClick.
	RefreshControls();
}

ShopHudAssetBrowser::~ShopHudAssetBrowser() = default;

Ref<UIButton> ShopHudAssetBrowser::AddButton(const std::string& sPicture, double x, double y,
											 ClickCallback onClick)
{
	const std::string sFile = "hud/" + sPicture + ".png";
	Ref<UIButton> button = New<UIButton>(std::move(onClick), sFile, sFile, sFile);
	button->setPosition(x, y);
	getSprite()->addChild(button);
	return button;
}

void ShopHudAssetBrowser::Destroy()
{
	DestroyTiles();
	dispose();
}

void ShopHudAssetBrowser::Close() { m_Options.onClose(); }

void ShopHudAssetBrowser::SetTitleText(std::string sText)
{
	// InWords has to come before the capitals, as it looks for "Sofas" spelt just so: "Economy
	// Sofas" becomes "ECONOMY COUCHES".
	sText = TypedTileStats::InWords(sText);
	std::ranges::transform(sText, sText.begin(), [](unsigned char c) { return std::toupper(c); });
	titleText->SetText(sText);
}

// ---- The three levels

void ShopHudAssetBrowser::CreateShopTiles()
{
	constexpr int kiColumns = 4, kiMost = 12, kiStepX = HudAssetBrowserTileShop::kiSize + 30,
				  kiStepY = HudAssetBrowserTileShop::kiSize + 6;
	DestroyTiles();
	// A null m_pItems hides the paging arrows, and a category of -1 hides the back arrow.
	m_bHasTopLevel = true, m_iCategory = -1, m_pItems = nullptr;
	SetTitleText(m_Options.sTitle);
	// Four to a row: tile 5 is in column 1 of row 1, at x 50 + 169 = 219 and y 80 + 145 = 225.
	// Categories past the twelfth get no tile.
	for (int i = 0; i < std::min<int>(m_Options.aCategories.size(), kiMost); ++i)
		AddTile(New<HudAssetBrowserTileShop>(m_Options.aCategories[i], i,
											 Bind(this, &ShopHudAssetBrowser::BaseTileClick)),
				50 + i % kiColumns * kiStepX, 80 + i / kiColumns * kiStepY);
	RefreshControls();
}

void ShopHudAssetBrowser::BaseTileClick(int iCategory)
{
	using Tile = HudAssetBrowserTypeTile;
	const TypedTileStats& category = m_Options.aCategories.at(iCategory);
	m_iCategory = iCategory, m_pItems = nullptr;
	SetTitleText(category.tileName);
	// ShowItems clears the tiles and refreshes the controls itself, so a category without ranges
	// can leave here.
	if (category.subtypes.empty())
		return ShowItems(category);

	DestroyTiles();
	constexpr int kiGap = 13;
	const int iRanges = std::min<int>(category.subtypes.size(), Tile::kiNumRanges);
	// Centres the row. A gap is counted for each tile and the last one given back: three ranges
	// take 3 * 229 - 13 = 674 of the 753, which leaves 39 on the left.
	const int iLeft = (browserWidth - iRanges * (Tile::kiWidth + kiGap) + kiGap) / 2;
	for (int i = 0; i < iRanges; ++i) {
		AddTile(New<Tile>(category.subtypes[i], i, Bind(this, &ShopHudAssetBrowser::OpenRange)),
				iLeft + i * (Tile::kiWidth + kiGap), 105);
		m_aTiles.back()->fadeIn(0.5, 0);
	}
	RefreshControls();
}

void ShopHudAssetBrowser::OpenRange(int iRange)
{
	const TypedTileStats& category = m_Options.aCategories[m_iCategory];
	SetTitleText(category.subtypes[iRange].tileName + " " + category.tileName);
	ShowItems(category.subtypes[iRange]);
}

// Needs an open category, as at() throws for -1. Paging goes off before ShowItems, so that it
// starts at the first page, and stays off until SetPagingEnabled turns it on. Without an Economy
// range the category's own first six pieces show.
void ShopHudAssetBrowser::ShowAssets(const std::string& sTitle)
{
	const TypedTileStats& category = m_Options.aCategories.at(m_iCategory);
	const TypedTileStats* pRange = category.GetSubtypeByName("Economy");
	SetTitleText(sTitle);
	pagingEnabled = false;
	ShowItems(pRange ? *pRange : category);
}

void ShopHudAssetBrowser::ShowItems(const TypedTileStats& node)
{
	const auto isAskedFor = [](const FurnitureSettings& row) {
		return AskedForFurniture::IsAskedFor(row, *HudManager::CurrentRoom());
	};
	// The window opens at the page of the first piece that is asked for: index 14 gives 14 / 6,
	// page 2 counted from 0.
	const auto row = std::ranges::find_if(node.aRows, isAskedFor);
	m_pItems = &node;
	// Where no page can be turned, the first has to do.
	currentPage =
		pagingEnabled && row != node.aRows.end() ? int(row - node.aRows.begin()) / assetsPerPage : 0;
	TurnPage(0);
}

// A step of 0 draws the current page anew. The new page is not checked here; the arrows that step
// it are hidden at either end.
void ShopHudAssetBrowser::TurnPage(int iBy)
{
	constexpr int kiColumns = 3;
	using Tile = HudAssetBrowserTileFurniture;
	currentPage += iBy;
	DestroyTiles();
	const int iFirst = currentPage * assetsPerPage;
	for (int i = 0; i < assetsPerPage && size_t(iFirst + i) < m_pItems->aRows.size(); ++i) {
		Ref<Tile> tile = New<Tile>(m_pItems->aRows[iFirst + i], *HudManager::CurrentRoom(), m_Options.onBuy,
								   Bind(this, &ShopHudAssetBrowser::DeselectTiles));
		AddTile(tile, 26 + i % kiColumns * (Tile::kiWidth + 5), 70 + i / kiColumns * (Tile::kiHeight + 5));
		tile->UpdateLock(PlayerStats::Instance()->GetLevel(), 0);
		tile->LoadTile();
		// The tiles appear one after another, the sixth with a delay of 0.25.
		tile->fadeIn(0.5, 0.05 * i);
	}
	RefreshControls();
}

void ShopHudAssetBrowser::Back()
{
	// A range is another node than its category, so its pieces lead back to the ranges. In a
	// category without ranges m_pItems is the category itself, and BaseTileClick would only show
	// the same pieces again.
	if (m_pItems && m_pItems != &m_Options.aCategories[m_iCategory])
		BaseTileClick(m_iCategory);
	else if (m_bHasTopLevel)
		CreateShopTiles();
	else
		m_Options.onBackOut();
}

// ---- Tiles and controls

void ShopHudAssetBrowser::AddTile(Ref<HudAssetBrowserTile> tile, double x, double y)
{
	tile->SetXY(x, y);
	getSprite()->addChild(tile->getSprite());
	m_aTiles.push_back(std::move(tile));
}

void ShopHudAssetBrowser::DestroyTiles()
{
	// m_aTiles is empty before the first tile goes, while the list taken out of it keeps the tiles
	// alive through the loop.
	for (HudAssetBrowserTile* pTile : std::exchange(m_aTiles, {})) {
		pTile->Destroy();
		pTile->getSprite()->removeFromParent();
	}
}

// One tile at a time asks for its currency.
void ShopHudAssetBrowser::DeselectTiles()
{
	for (HudAssetBrowserTile* pTile : m_aTiles)
		pTile->HideCurrencyPicker();
}

void ShopHudAssetBrowser::RefreshControls()
{
	// Rounds up: 13 pieces give 18 / 6 = 3 pages, 12 give 2, and none give 0.
	const int iPages =
		m_pItems && pagingEnabled ? (int(m_pItems->aRows.size()) + assetsPerPage - 1) / assetsPerPage : 0;
	// currentPage keeps its old value on the upper levels, so the number of pages has to be tested
	// as well.
	prevButton->setVisible(iPages > 0 && currentPage > 0);
	nextButton->setVisible(currentPage + 1 < iPages);
	pageIndicator->Show(iPages, currentPage);
	homeButton->setVisible(m_iCategory >= 0 && (m_pItems ? m_bBackFromItems : m_bBackFromRanges));
}

void ShopHudAssetBrowser::SetPagingEnabled(bool bEnabled)
{
	pagingEnabled = bEnabled;
	RefreshControls();
}

void ShopHudAssetBrowser::SetCloseButtonEnabled(bool bEnabled) { closeButton->SetIsGreyed(!bEnabled); }

// bShowOnItems can add the arrow but not take it away: with bVisible false it leaves the arrow at
// the pieces alone. The top level has none either way.
void ShopHudAssetBrowser::SetHomeButtonVisibility(bool bVisible, const HomeButtonOptions& options)
{
	m_bBackFromRanges = bVisible, m_bBackFromItems = bVisible || options.bShowOnItems;
	RefreshControls();
}
