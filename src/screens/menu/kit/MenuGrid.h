#pragma once

#include "engine/sprite/Sprite.h"

class MenuPager;

struct MenuGridLayout
{
	int iColumns = 5, iRows = 2;
	double fTileWidth = 130, fTileHeight = 180, fGap = 8;

	double Width() const { return iColumns * (fTileWidth + fGap) - fGap; }
	double Height() const { return iRows * (fTileHeight + fGap) - fGap; } // the pager comes below that
};

// Tiles in rows, a page at a time, with a pager below. Only the tiles of the page in view exist, so a list
// of hundreds opens as fast as one of ten.
class MenuGrid : public Sprite
{
public:
	// Makes the tile of that index, from its own (0, 0).
	using TileMaker = std::function<Ref<Sprite>(int iIndex)>;

	MenuGrid(const MenuGridLayout& layout, int iCount, TileMaker makeTile);

	// Makes the page anew, for a list that has changed; it stays on its page while there is one.
	void SetCount(int iCount);
	void ShowPage(int iPage);
	int GetPage() const;
	// None unless it is on the page in view.
	Sprite* GetTile(int iIndex) const;

private:
	int PerPage() const { return m_Layout.iColumns * m_Layout.iRows; }

	MenuGridLayout m_Layout;
	int m_iCount;
	TileMaker m_MakeTile;
	Weak<MenuPager> m_pPager;
	std::vector<Ref<Sprite>> m_aTiles;
};
