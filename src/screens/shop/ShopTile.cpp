/*
 * Fills a tile from a ShopRow: the name goes to the top, texts and prices are stacked upwards from
 * the bottom edge, and the picture gets the space between. AddFoot therefore runs before the
 * picture is placed and returns the y at which its stack ends. The row's own decoration follows,
 * and the locks come last.
 */
#include "screens/shop/ShopTile.h"

static constexpr int kiShopTileMargin = 8;

ShopTile::ShopTile(const ShopRow& row, const Vec2F& vSize, int iID, TapCallback onTap)
	: HudAssetBrowserTile(vSize.x, vSize.y, iID, std::move(onTap))
{
	Init();
	// Where the name's line ends: it runs from y = 8 to 58 on a tall tile, and from 8 to 34 on a
	// low one.
	double fTop = IsTall() ? 58 : 34;
	AddLine(row.sName, IsTall() ? 24 : 16, kiShopTileMargin, fTop - kiShopTileMargin);
	const double fBadge = row.iXP > 0 && !IsTall() ? 18 : 0;
	AddPicture(row, row.sName.empty() ? kiShopTileMargin : fTop + fBadge, AddFoot(row));
	if (row.iXP > 0)
		AddExperience(row.iXP, fTop);
	if (row.decorate)
		row.decorate(*this);
	SetUnlockLevel(row.iUnlockLevel, row.iUnlockID);
	if (!row.sLock.empty())
		SetLocked(true, {.sText = row.sLock});
}

void ShopTile::AddLine(const std::string& sText, int iSize, double y, int iHeight)
{
	if (!sText.empty())
		AddText(sText, iSize, kiShopTileMargin, y,
				{.iHeight = iHeight, .iWidth = int(tileWidth) - 2 * kiShopTileMargin})
			->GetTextField()
			->setVAlign(display::VAlign::Centre);
}

double ShopTile::AddFoot(const ShopRow& row)
{
	// The top of the stack so far. On a tile 300 high it starts at 292; a footnote moves it to 266
	// and one price to 232, which is returned if nothing else is shown. An empty text takes no
	// room.
	double y = tileHeight - kiShopTileMargin;
	auto stack = [&](const std::string& sText, int iSize, int iHeight) {
		if (!sText.empty())
			AddLine(sText, iSize, y -= iHeight, iHeight);
	};
	stack(row.sFootnote, 16, 26);
	// Backwards, since the stack grows upwards: the first price ends up on top.
	for (auto price = row.aPrices.rbegin(); price != row.aPrices.rend(); ++price)
		AddPriceLine(*price, y -= 34);
	if (row.aPrices.empty() && row.purchase)
		AddPriceLine(row.purchase->price, y -= 34);
	stack(row.sStatus, 22, 34);
	stack(row.sDescription, 17, tileWidth < 250 ? 72 : 50);
	stack(row.sTimeActive.empty() ? "" : "Time Active: " + row.sTimeActive, 16, 28);
	return y;
}

void ShopTile::AddPicture(const ShopRow& row, double fTop, double fBottom)
{
	TilePictureOptions box{.fWidth = tileWidth - 2 * kiShopTileMargin,
						   .fHeight = fBottom - fTop - 2,
						   .bServerImage = row.bServerPicture};
	if (!row.sSheet.empty())
		AddImageSpriteSheet(row.sSheet, row.sPicture, kiShopTileMargin, fTop, box);
	else
		AddImage(row.sPicture, kiShopTileMargin, fTop, box)->fadeIn(0.5, 0);
}

// Beside the name where there is room, else in a line of its own: never over the picture.
void ShopTile::AddExperience(int iXP, double y)
{
	constexpr int kiWidth = 52;
	// On a low tile 200 wide the star begins at x = 48 and its text at 84, to the right of it; on
	// a tall one the text stands 24 below the star.
	const Vec2F vStar =
		IsTall() ? Vec2F(tileWidth - kiWidth - 4, kiShopTileMargin) : Vec2F(tileWidth / 2 - kiWidth, y - 5);
	const Vec2F vText = vStar.Add(IsTall() ? Vec2F(0, 24) : Vec2F(36, 1));
	AddImageSpriteSheet("hud", "stats/goldStarSmall", vStar.x, vStar.y, {.fWidth = kiWidth, .fHeight = 24});
	AddText("+ " + std::to_string(iXP), 14, vText.x, vText.y, {.iWidth = kiWidth});
}
