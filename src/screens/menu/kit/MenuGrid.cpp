/*
 * Lays out one page of tiles and rebuilds it whenever the page or the count changes. An arrow in
 * the pager calls ShowPage(), which disposes of the old tiles and asks the maker for the new ones.
 */
#include "screens/menu/kit/MenuGrid.h"

#include "screens/menu/kit/MenuPager.h"

MenuGrid::MenuGrid(const MenuGridLayout& layout, int iCount, TileMaker makeTile)
	: m_Layout(layout), m_iCount(iCount), m_MakeTile(std::move(makeTile))
{
	Ref<MenuPager> pager = New<MenuPager>(layout.Width(), Bind(this, &MenuGrid::ShowPage));
	pager->setY(layout.Height() + layout.fGap);
	addChild(pager);
	m_pPager = pager.get();
	ShowPage(0);
}

int MenuGrid::GetPage() const { return m_pPager ? m_pPager->GetPage() : 0; }

void MenuGrid::SetCount(int iCount)
{
	m_iCount = iCount;
	ShowPage(GetPage());
}

void MenuGrid::ShowPage(int iPage)
{
	if (!m_pPager)
		return; // disposed of
	for (const Ref<Sprite>& tile : std::exchange(m_aTiles, {}))
		tile->dispose();
	// Rounds up: 11 tiles at 10 a page make 2 pages. The pager may clamp the page asked for, so
	// the first tile is worked out from GetPage() and not from iPage.
	m_pPager->SetPages((m_iCount + PerPage() - 1) / PerPage(), iPage);
	int iFirst = GetPage() * PerPage();
	for (int i = 0; i < PerPage() && iFirst + i < m_iCount; ++i) {
		Ref<Sprite> tile = m_MakeTile(iFirst + i);
		tile->setPosition(i % m_Layout.iColumns * (m_Layout.fTileWidth + m_Layout.fGap),
						  i / m_Layout.iColumns * (m_Layout.fTileHeight + m_Layout.fGap));
		addChild(tile);
		m_aTiles.push_back(std::move(tile));
	}
}

Sprite* MenuGrid::GetTile(int iIndex) const
{
	int iPlace = iIndex - GetPage() * PerPage();
	return iPlace >= 0 && iPlace < std::ssize(m_aTiles) ? m_aTiles[iPlace].get() : nullptr;
}
