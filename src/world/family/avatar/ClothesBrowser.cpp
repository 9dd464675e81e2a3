/*
 * Lets the player leaf through clothes, with one tab for each outfit slot, and reports what is
 * tapped through onChosen. Choosing a tab builds m_Rail for its slot, from which MakeTile() makes
 * a tile for each hanger and ItemSelected() answers the taps. A change of tab or page ends in
 * SetPagingButtons() and onPageLeft; this first happens during construction, so that callback must
 * be ready by then. Tabs stand in the order of m_Options.aTabs, and one index serves both.
 */
#include "world/family/avatar/ClothesBrowser.h"

#include "data/tables/catalogues/AssetCategory.h"
#include "engine/audio/SoundManager.h"
#include "engine/widgets/UISpriteButton.h"
#include "screens/WhatIsOpen.h"
#include "screens/menu/kit/PageDots.h"
#include "screens/shop/browser/HudAssetBrowserContent.h"
#include "world/family/avatar/HudAssetBrowserTileHair.h"
#include "world/family/avatar/OutfitSlot.h"

static constexpr double kfClothesPagerY = ClothesBrowser::kfHeight + 28, kfClothesPagerReach = 130;

ClothesBrowser::ClothesBrowser(ClothesBrowserOptions options)
	: m_Options(std::move(options)), m_pDots(New<PageDots>(2 * kfClothesPagerReach - 80))
{
	BrowserContentOptions tabs{.onTabSelect = Bind(this, &ClothesBrowser::HandleTabSelect)};
	for (const OutfitSlot* pSlot : m_Options.aTabs) {
		tabs.aTabNames.push_back(pSlot->CategoryName(m_Options.iGender));
		tabs.aTabIcons.push_back(pSlot->pIcon);
	}
	m_pContent = New<HudAssetBrowserContent>(kfWidth, kfHeight, tabs);
	m_pContent->SetCostsVisible(m_Options.bShowPrices);
	m_pContent->UpdateAssetLocks();
	addChild(m_pContent->getSprite());

	m_pPrevious = AddArrow("prev_1", -1);
	m_pNext = AddArrow("next_1", 1);
	m_pDots->setPosition(kfWidth / 2, kfClothesPagerY);
	addChild(m_pDots);
	// Comes last because it sets the arrows and the dots, which must exist by then.
	HandleTabSelect();
}

ClothesBrowser::~ClothesBrowser() = default;

void ClothesBrowser::dispose()
{
	m_pContent->Destroy();
	Sprite::dispose();
}

void ClothesBrowser::SetCostumesEnabled(bool bEnabled)
{
	for (int i = 0; i < std::ssize(m_Options.aTabs); ++i)
		if (m_Options.aTabs[i]->IsCostume())
			m_pContent->GetTabByIndex(i)->SetEnabled(bEnabled);
}

// ---- Tabs and pages

Ref<TouchButton> ClothesBrowser::AddArrow(const char* pImage, int iStep)
{
	Ref<TouchButton> arrow = New<UISpriteButton>(Bind(this, &ClothesBrowser::TurnPage, iStep), "hud", pImage,
												 UISpriteButtonOptions{.bShadow = false});
	// iStep is the side as well as the direction: -1 puts the arrow's middle 130 to the left of
	// the centre, 1 as far to the right.
	arrow->setPosition(std::round((kfWidth - arrow->width()) / 2 + iStep * kfClothesPagerReach),
					   std::round(kfClothesPagerY - arrow->height() / 2));
	addChild(arrow);
	return arrow;
}

void ClothesBrowser::HandleTabSelect()
{
	// The old tiles go before the rail is replaced, since ItemSelected() pairs a tile's row with
	// whatever slot the rail has now.
	m_pContent->DestroyAllPages();
	m_Rail.emplace(*m_Options.aTabs[m_pContent->GetActiveTabIndex()], m_Options.iGender);
	m_pContent->GetActiveTab()->AddAssetsByPage(int(m_Rail->GetHangers().size()),
												Bind(this, &ClothesBrowser::MakeTile));
	SetPagingButtons();
	m_Options.onPageLeft();
}

void ClothesBrowser::TurnPage(int iStep)
{
	if (!MayNow(Want::AvatarEditor))
		return;
	SoundManager::PlaySound("LeftRight.mp3");
	// The page is not checked against the ends here; the arrows are hidden there instead.
	m_pContent->GetActiveTab()->SetPage(m_pContent->GetCurrentPage() + iStep);
	SetPagingButtons();
	m_Options.onPageLeft();
}

void ClothesBrowser::StepPagingLoop()
{
	int iPage = m_pContent->GetCurrentPage();
	// Turns round at the first page and at the last, or at index 7 if there are more: 12 pages run
	// from 0 to 7 and back, 4 pages from 0 to 3.
	if (iPage == 0 || iPage >= std::min(m_pContent->GetActiveTab()->GetPageCount() - 1, 7))
		m_iLoopStep = iPage == 0 ? 1 : -1;
	TurnPage(m_iLoopStep);
}

void ClothesBrowser::SetPagingButtons()
{
	int iPage = m_pContent->GetCurrentPage(), iCount = m_pContent->GetActiveTab()->GetPageCount();
	m_pPrevious->setVisible(iPage > 0);
	m_pNext->setVisible(iPage < iCount - 1);
	m_pDots->Show(iCount, iPage);
}

// ---- Tiles. A tile's id is its row of the catalogue.

Ref<HudAssetBrowserTile> ClothesBrowser::MakeTile(int iHanger)
{
	constexpr int kiTilesPerPage = 10;
	const ClothesRail::Hanger& aRows = m_Rail->GetHangers()[iHanger];
	// An empty hanger is the choice of wearing nothing, and reports row -1.
	if (aRows.empty()) {
		auto none =
			New<HudAssetBrowserTileClothing>(-1, Bind(this, &ClothesBrowser::ItemSelected), ClothingLabel{});
		none->AddText("None", 25, 0, 72);
		return none;
	}
	Ref<HudAssetBrowserTile> tile = MakeItemTile(aRows);
	tile->SetUnlockLevel(std::max(m_Rail->m_pCategory->GetLevelByIndex(aRows.back()) - 1, 0));
	// The stagger starts over every ten tiles: hanger 13 gets 3 * 0.05 = 0.15.
	tile->fadeIn(0.5, 0.05 * (iHanger % kiTilesPerPage));
	return tile;
}

Ref<HudAssetBrowserTile> ClothesBrowser::MakeItemTile(const ClothesRail::Hanger& aRows)
{
	const AssetCategory& category = *m_Rail->m_pCategory;
	const OutfitSlot& slot = m_Rail->m_Slot;
	// The last row speaks for the whole hanger in name, price and spares, but wearing any of its
	// rows marks the tile as worn.
	int iRow = aRows.back();
	auto worn = std::ranges::find(aRows, slot.RowIn(m_Options.worn));
	ClothingLabel label{
		.sName = category.GetAssetShopName(iRow),
		.price = ShopPrice::OfRow(category.GetCostByIndex(iRow), category.GetCostPremiumByIndex(iRow)),
		.bWorn = worn != aRows.end(),
		.iOwned = slot.CountSpares(m_Options.iGender, iRow)};
	HudAssetBrowserTile::TapCallback onTap = Bind(this, &ClothesBrowser::ItemSelected);
	if (!slot.IsHair()) {
		auto tile = New<HudAssetBrowserTileClothing>(iRow, onTap, label);
		tile->SetThumb(m_Rail->GetPicture(iRow));
		return tile;
	}
	// For hair each row is a colour, and the worn one is shown: rows 12, 13 and 14 with 13 worn
	// give index 1.
	HudAssetBrowserTileHair::Style style{.aVariants = {},
										 .iShown = label.bWorn ? int(worn - aRows.begin()) : 0,
										 .onOpened = Bind(this, &ClothesBrowser::HairItemGroupSelected)};
	for (int iColour : aRows)
		style.aVariants.push_back({iColour, m_Rail->GetPicture(iColour)});
	return New<HudAssetBrowserTileHair>(std::move(style), onTap, label);
}

void ClothesBrowser::ItemSelected(int iRow) { m_Options.onChosen(&m_Rail->m_Slot, iRow); }

void ClothesBrowser::HairItemGroupSelected(HudAssetBrowserTileHair* pTile)
{
	// Only another tile is deselected; the one just opened may be the current one already and must
	// stay open.
	if (currSelectedHairTile && currSelectedHairTile.get() != pTile)
		currSelectedHairTile->Deselect();
	currSelectedHairTile = pTile;
}
