#pragma once

#include "engine/sprite/SSSprite.h"

// Latches when pressed: one of several answers that exclude each other. The owner lets the others go.
class ToggleButton : public Sprite
{
public:
	// Without a down picture it shows the on picture while pressed.
	ToggleButton(std::function<void()> callback, const std::string& sOnImage, const std::string& sOffImage,
				 const std::string& sDownImage, const std::string& sSheet = "hud");

	void SetIsToggled(bool bOn);
	void Destroy() { dispose(); }

private:
	void TouchBegan();
	void TouchEnded();
	void ShowOnly(SSSprite* pGfx);

	std::function<void()> m_ClickedCallback;
	Ref<SSSprite> m_OnGfx, m_OffGfx, m_DownGfx;
	bool m_bDown = false, m_bOn = false;
};
