#pragma once

#include "world/functionalObject/producers/RecipeProducer.h"

// The fruit press of the workshop garden, for juices, oils and jams. A quest repairs it.
class Press : public RecipeProducer
{
public:
	Press(int x, int y, int iType);

	void Enter() override;
	void Exit() override;
	void MouseClick(const Vec2F& vTap) override;
	void SetFixed() override;
};
