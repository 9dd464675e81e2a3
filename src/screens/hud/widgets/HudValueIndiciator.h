#pragma once

#include "engine/sprite/Sprite.h"

class SpriteAnimator;
class TextField;

// One counter of the top bar: an icon, a number that throbs when it changes, perhaps a meter behind it and a
// plus beside it.
class HudValueIndiciator : public Sprite
{
public:
	static constexpr unsigned TYPE_NUMBER = 0, TYPE_METER = 1, TYPE_NUMBER_AND_METER = 2;
	static constexpr int BUTTON_TYPE_NONE = 0, BUTTON_TYPE_PLUS = 1, BUTTON_TYPE_TICK = 2;
	static constexpr uint32_t TEXT_OUTLINE_COLOUR_NORMAL = 0x8A464C, TEXT_OUTLINE_COLOUR_GLOW = 0xFEF2D1;
	static constexpr int METER_SPRITE_WIDTH = 91, METER_SPRITE_HEIGHT = 36, TEXT_WIDTH = 92, TEXT_HEIGHT = 30;

	// With a button the whole counter answers a tap; without one its icon does, and the large hit area.
	HudValueIndiciator(unsigned uiKind, const std::string& sIcon, double fIconWidth, double fIconHeight,
					   int iButtonKind = BUTTON_TYPE_NONE, TouchCallback onTap = {},
					   bool bLargeHitArea = false);

	void SetTextValue(const std::string& sText, bool bPulse = true);
	void PulseText();
	void SetMeterValue(double fFraction);
	void Wobble();
	// Makes the icon wobble now and then, to be noticed.
	void AddWobbleTimer(bool bOn) { m_bWobbleTimer = bOn, m_fWobbleTime = 0; }

	void AddAdditionalText(const std::string& sText, double x, double y);
	void SetAdditionalTextValue(const std::string& sText, size_t iIndex);

	// The number's box, which keeps its centre.
	void SetTextFont(double fSize);
	void SetTextWidth(double fWidth);
	void SetTextHeight(double fHeight);
	void BringLinesCloser(); // two lines on the meter leave its rim free
	void SetTextX(double x) { m_pTextHolder->setX(x); }
	void SetTextY(double y) { m_pTextHolder->setY(y); }
	void ModifyTextX(double dx) { SetTextX(m_pTextHolder->x() + dx); }
	void ModifyTextY(double dy) { SetTextY(m_pTextHolder->y() + dy); }
	void SetPosition(const Vec2F& vPosition) { SetPos(vPosition); }

	void SetBankIcon(const std::string& sName) { m_pIcon->SetBitmapFromSpriteSheet("hud", "stats/" + sName); }
	void SetBankAlpha(double fAlpha) { m_pIcon->setAlpha(fAlpha); }
	Sprite* GetIconSprite() const { return m_pIcon; }
	void AddBankUpgrade(TouchCallback onTap);
	void HideUpgradeButton(bool bHide);
	// The plus beside it, whether it opens a shop or upgrades the bank.
	void GreyButton(bool bGrey);
	void SetButtonVisible(bool bVisible);

protected:
	~HudValueIndiciator() override;

private:
	void Update();
	void UpdatePulse();

	Ref<Sprite> m_pIcon, m_pMeter, m_pTextHolder, m_pButton, m_pUpgradeButton;
	Ref<TextField> m_pText;
	std::vector<Ref<TextField>> m_aAdditionalTexts;
	Ref<SpriteAnimator> m_pAnimator;
	double m_fPulseStart = 0, m_fWobbleTime = 0, m_fLastUpdate = -1;
	bool m_bPulsing = false, m_bWobbleTimer = false;
};
