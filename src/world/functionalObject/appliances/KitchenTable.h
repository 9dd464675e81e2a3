#pragma once

#include "world/functionalObject/appliances/Appliance.h"

// Where the family's meal stands, until its time is up: nobody eats it away.
class KitchenTable : public Appliance
{
public:
	// The fridge serves rows of the table's own, the oven rows of its.
	static constexpr int kiFridgeSlot = 0, kiOvenSlot = 1;

	KitchenTable(int x, int y, int iType);

	void SetupAnimation() override { ShowPicture("kitchen", "Table/TABLE"); }
	void Update(double fSeconds) override;
	void MouseClick(const Vec2F& vTap) override;
	void SetItemIndex(int iCode, Table = {}) override { Appliance::SetItemIndex(iCode, TableOf("Oven")); }
};
