#pragma once

#include "world/functionalObject/producers/Producer.h"

// The stump in the workshop garden, on which a tree of the chosen wood grows and is felled.
class WorkshopTree : public Producer
{
public:
	static constexpr int kiStatePollinate = 4; // some older records have it for a sapling

	WorkshopTree(int x, int y, int iType);

	void MouseClick(const Vec2F& vTap) override;
	void RefreshSprites() override;
	double GetTimeToCookItem(int iRow) const override;

private:
	bool IsWorkingState(int iState) const override
	{
		return iState == kiStateActive || iState == kiStatePollinate;
	}
	void ShowState() override;
	void RunStoreMenu() override { StoreFood(); }
	void StoreFood() override;
	void GrowCrown();
	void SpawnDust(const Vec2F& vAt);

	Weak<Sprite> m_Leaves;
};
