/*
 * Lays out two prices side by side, each an icon above its amount, with a white bar between them.
 */
#include "screens/shop/browser/CurrencyPicker.h"

#include "engine/sprite/SSSprite.h"
#include "engine/widgets/TextObject.h"
#include "platform/device/Device.h"
#include "platform/display/Image.h"

CurrencyPicker::CurrencyPicker(const Vec2F& vTileSize, int32_t iCoins, int32_t iJewels)
{
	const int iHalf = int(vTileSize.x / 2), iMiddleY = int(vTileSize.y / 2);
	auto addHalf = [&](const char* sIcon, int32_t iAmount, int x) {
		Ref<Sprite> icon = New<SSSprite>("hud", sIcon);
		icon->setName(sIcon);
		icon->setPosition(x + (iHalf - icon->width()) / 2, iMiddleY - 15 - icon->height() / 2);
		addChild(icon);
		addChild(
			New<TextObject>(Device::FormatNumber(iAmount), x, iMiddleY + 25,
							TextOptions{.iSize = 22, .iWidth = iHalf, .iHeight = 36, .bShrinkToFit = true}));
	};
	addHalf("COIN_2", iCoins, 0);
	addHalf("JEWEL_ICON", iJewels, iHalf);
	// Two wide from iHalf - 1, the bar straddles the middle; on a tile 200 high it runs from 20 to
	// 180.
	addChild(New<display::Quad>(2, vTileSize.y - 40, 0xFFFFFF))->setPosition(iHalf - 1, 20);
}
