/*
 * Stretches a frame picture to the given width at a fixed height and lays a title over it, all in
 * the constructor.
 */
#pragma once

#include "engine/sprite/Grid9Sprite.h"
#include "engine/widgets/TextObject.h"

// A brown strip with a title, such as the scrapbook's.
class HudMenuTitle : public Grid9Sprite
{
public:
	static constexpr int kiHeight = 40;

	HudMenuTitle(const std::string& sText, int iWidth)
		: Grid9Sprite("hud", "brownFrame_grid9", iWidth, kiHeight, 15, 15)
	{
		Ref<TextObject> title =
			New<TextObject>(sText, 0, 0, TextOptions{.iSize = 28, .iWidth = iWidth, .iHeight = kiHeight});
		// A long title starts at 28 and shrinks to fit the strip.
		TextLook::ShrinkToFit(title->GetTextField(), iWidth, kiHeight, 10);
		title->GetTextField()->setVAlign(display::VAlign::Centre);
		addChild(title);
	}
};
