#pragma once

#include "sprite/Sprite.h"

// A message with OK. Its owner removes it through the HUD.
class AlertDialog : public Sprite
{
public:
	AlertDialog(const std::string& sText, std::function<void()> onOK, int iWidth = 440, int iHeight = 220);

	void SetToDefaultPosition();
};
