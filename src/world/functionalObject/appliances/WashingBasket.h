#pragma once

#include "world/functionalObject/appliances/Appliance.h"

// Holds the wash that the machine is running, and empties as it goes. While it does the family's clothes are
// clean.
class WashingBasket : public Appliance
{
public:
	WashingBasket(int x, int y, int iType);

	void SetupAnimation() override;
	void Update(double fSeconds) override;
	void MouseClick(const Vec2F& vTap) override;

private:
	// From 0, empty, to 4.
	int Fullness() const;

	int m_iCurrentClothesImage = 0;
};
