/*
 * Lays out one price as a jewel or coin icon with the formatted amount to its right, the two
 * centred together in the given width.
 */
#include "screens/shop/ShopPrice.h"

#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "platform/device/Device.h"
#include "screens/shop/browser/HudAssetBrowserTile.h"

Ref<Sprite> ShopPrice::CreateLine(double fWidth) const
{
	constexpr int kiIconWidth = 34;
	const TileTextOptions look;
	SpriteSheetManager* pSheets = SpriteSheetManager::Instance();
	Ref<Sprite> icon = bJewels ? pSheets->GetJewelSprite() : pSheets->GetCoinSprite();
	Ref<TextObject> amount = New<TextObject>(Device::FormatNumber(iAmount), 0, 1,
											 TextOptions{.iSize = 24,
														 .iWidth = int(fWidth) - kiIconWidth - 8,
														 .iHeight = 38,
														 .sAlign = "left",
														 .uiColour = look.uiColour,
														 .uiOutlineColour = look.uiOutlineColour,
														 .bShrinkToFit = true});
	// Centring goes by the measured text, not by its box. With a width of 180 and a text 60 wide,
	// the icon goes to (180 - 34 - 60) / 2 = 43 and the amount to 43 + 34 - 2 = 75.
	icon->setX(std::round((fWidth - kiIconWidth - amount->GetTextField()->textWidth()) / 2));
	amount->setX(icon->x() + kiIconWidth - 2);
	// The box must not reach beyond the tile.
	amount->GetTextField()->setWidth(amount->GetTextField()->textWidth() + 8);

	Ref<Sprite> line = New<Sprite>();
	line->addChild(icon);
	line->addChild(amount);
	line->setTouchable(false);
	return line;
}
