#pragma once

#include "engine/sprite/Sprite.h"

// A rounded panel with an even border. It is drawn once into a picture, so unlike a ColouredPoly its corners
// are smooth.
class RoundedBox : public Sprite
{
public:
	RoundedBox(double fWidth, double fHeight, double fRadius, uint32_t uiFill, double fBorder,
			   uint32_t uiBorder)
	{
		double fCorner = 2 * fRadius - fBorder;
		graphics.lineStyle(fBorder, uiBorder);
		graphics.beginFill(uiFill);
		graphics.drawRoundRect(fBorder / 2, fBorder / 2, fWidth - fBorder, fHeight - fBorder, fCorner,
							   fCorner);
		graphics.endFill();
	}
};
