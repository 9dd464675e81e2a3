#pragma once

#include "engine/widgets/TextObject.h"
#include "screens/shop/browser/HudAssetBrowserTile.h"

// The tile by which the household grows.
class HudAssetBrowserTileAddFriend : public HudAssetBrowserTile
{
public:
	HudAssetBrowserTileAddFriend(int iID, TapCallback onTap, const std::string& sCaption)
		: HudAssetBrowserTile(130, 180, iID, std::move(onTap))
	{
		Init();
		m_mainText = AddText(sCaption, 16, 5, 14, {.iWidth = 120});
		m_Sprite = AddImageSpriteSheet("hud", "ADD_FRIEND_2", 10, 45, {.fWidth = 110, .fHeight = 110});
		m_AddText =
			AddText("Choose person to add relative to...", 24, 5, 12, {.iHeight = 160, .iWidth = 120});
		m_AddText->setVisible(false);
	}

	// From the caption and its picture to the prompt, or back.
	void SetAddRelativeText()
	{
		for (Sprite* pPart : {m_mainText.get(), m_Sprite.get(), m_AddText.get()})
			pPart->setVisible(!pPart->visible());
	}

private:
	Weak<Sprite> m_mainText, m_Sprite, m_AddText;
};
