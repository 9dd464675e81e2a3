#pragma once

#include "world/functionalObject/appliances/Appliance.h"

// Sells the washes and runs while one lasts. The wash itself lies in the basket: ask that whether there is
// one.
class WashingMachine : public Appliance
{
public:
	WashingMachine(int x, int y, int iType);

	void SetupAnimation() override;
	void Update(double fSeconds) override;
	void MouseClick(const Vec2F& vTap) override;
	bool AddConsumable(int iRow, int iSlot = kiAnySlot, Table table = {}) override;

private:
	bool IsInUse() const override;
	double GetTimeInUse() const override;
};
