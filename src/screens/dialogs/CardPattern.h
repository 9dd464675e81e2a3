#pragma once

#include <cmath>
#include <string>

#include "engine/sprite/SSSprite.h"

// What a card or a panel shows where it is empty: whole signs, evenly spread. Felt rather than seen.
class CardPattern : public Sprite
{
public:
	// Inside a rim, for a panel of that size.
	CardPattern(double fWidth, double fHeight)
	{
		constexpr double kfRim = 18, kfCell = 96, kfSign = 50;
		constexpr int kiSigns = 5;
		setPosition(kfRim, kfRim);
		setTouchable(false);
		const double fInnerWidth = fWidth - 2 * kfRim, fInnerHeight = fHeight - 2 * kfRim;
		const int iColumns = int(fInnerWidth / kfCell), iRows = int(fInnerHeight / kfCell);
		for (int iRow = 0; iRow < iRows; ++iRow)
			for (int iColumn = 0; iColumn < iColumns; ++iColumn) {
				const int iSign = (iColumn + 2 * iRow) % kiSigns;
				addChild(New<SSSprite>("hud", "card_sign_" + std::to_string(iSign)))
					->setPosition(std::round((iColumn + 0.5) * fInnerWidth / iColumns - kfSign / 2),
								  std::round((iRow + 0.5) * fInnerHeight / iRows - kfSign / 2));
			}
	}
};
