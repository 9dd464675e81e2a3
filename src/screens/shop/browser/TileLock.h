#pragma once

#include "engine/sprite/Sprite.h"

class TextObject;
class UIButton;

namespace display {
class RoundedQuad;
}

// The pale panel over a tile that cannot be had, and what it says of the reason.
class TileLock : public Sprite
{
public:
	// An idle button is one at the tile's foot that nobody can press before the tile is unlocked.
	TileLock(double fWidth, double fHeight, bool bIdleButton);

	// Levels are counted from 0.
	void ShowLevel(int iLevel);
	void SetLevel(int iLevel);
	void ShowText(const std::string& sText);
	void ShowNothing();
	// The button at the bottom, grey if a tap would do nothing; a second offer changes nothing.
	void OfferUnlock(int iJewels, std::function<void()> onPressed);

private:
	~TileLock() override;

	Ref<display::RoundedQuad> CreateStrip(double y, double fHeight) const;
	void PutStrip(double fHeight);
	void PutBesideTheWords(UIButton* pButton);

	double m_fWidth, m_fHeight, m_fStripFoot;
	const bool m_bLow; // wide enough for words and button side by side, and with nothing else at its foot
	const double m_fLeastStrip;
	Ref<TextObject> m_pHeader, lockedText;
	Ref<Sprite> m_pLevelLine, m_pOffer;
	Ref<display::RoundedQuad> m_pStrip, m_pVeil;
};
