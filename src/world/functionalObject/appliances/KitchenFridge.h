#pragma once

#include "world/functionalObject/appliances/Appliance.h"

// The kitchen's food shop. It holds nothing itself: what is bought is served on the table, for no energy.
class KitchenFridge : public Appliance
{
public:
	KitchenFridge(int x, int y, int iType);

	void SetupAnimation() override;
	void MouseClick(const Vec2F& vTap) override;
	void Update(double fSeconds) override;
	// A food was chosen.
	void UseItem(int iRow);
	// When it is, the ghost says so.
	static bool TableIsFull();

private:
	bool completeStock() override;
};
