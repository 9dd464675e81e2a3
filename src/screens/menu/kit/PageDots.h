#pragma once

#include "engine/sprite/Sprite.h"

// One dot for each page, the current one dark, centred on the sprite's origin. A single page shows none.
class PageDots : public Sprite
{
public:
	// Many dots move closer together to stay within the width.
	explicit PageDots(double fMaxWidth) : m_fMaxWidth(fMaxWidth) { setTouchable(false); }

	void Show(int iCount, int iCurrent);

private:
	double m_fMaxWidth;
};
