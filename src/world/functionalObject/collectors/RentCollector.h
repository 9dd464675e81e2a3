#pragma once

#include "world/functionalObject/collectors/HallCollector.h"

// The hired machine in the hall, which gathers the rent of all rooms.
class RentCollector : public HallCollector
{
public:
	static constexpr int ABACUS = 1, CALCULATOR = 2, COMPUTER = 3, LAPTOP = 4;

	RentCollector(int x, int y, int iType);

private:
	static constexpr int NUM_ANIMATION_FRAMES = 3;

	void Dress() override;
	void Animate(std::optional<double> fSecondsPaying) override;
	void Paid() override;
	Ref<ServiceDialog> CreateDialog() override;

	std::array<Weak<Sprite>, NUM_ANIMATION_FRAMES> m_aFrames;
};
