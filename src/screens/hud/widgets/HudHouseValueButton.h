#pragma once

#include "engine/sprite/Sprite.h"

class TextField;

// A little house with what the real one is worth below it. The house keeps it current; the HUD has no place
// for it on the screen.
class HudHouseValueButton : public Sprite
{
public:
	explicit HudHouseValueButton(const Vec2F& vPosition);
	void SetValue(const std::string& sText);

protected:
	~HudHouseValueButton() override;

private:
	void ButtonPressed();

	Ref<TextField> m_pValueText;
};
