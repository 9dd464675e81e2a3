#pragma once

#include "world/functionalObject/collectors/HallCollector.h"

// The hired plant in the hall, which gathers the experience of all premium furniture and pets.
class XPCollector : public HallCollector
{
public:
	static constexpr int FLOWER = 1, PLANT = 2, ROSE = 3, BONSAI = 4;

	XPCollector(int x, int y, int iType);

private:
	void Dress() override;
	void Animate(std::optional<double> fSecondsPaying) override;
	Ref<ServiceDialog> CreateDialog() override;

	Weak<Sprite> m_pPlant, m_pBurst, m_pSecondBurst;
};
