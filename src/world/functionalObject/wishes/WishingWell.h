#pragma once

#include "world/functionalObject/FunctionalObject.h"

// The well at which wishes are made and claimed. No room has it, for the wishes are switched off.
class WishingWell : public FunctionalObject
{
public:
	WishingWell(int x, int y, int iType) : FunctionalObject(x, y, "WishingWell", iType) {}

	void RefreshSprites() override;
	void Update(double fSeconds) override;
	void MouseClick(const Vec2F& vTap) override;

private:
	Weak<Sprite> m_pWell, m_pBurst, m_pSecondBurst;
	double m_fTime = 0;
};
