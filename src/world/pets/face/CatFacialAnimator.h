#pragma once

#include "world/pets/face/PetFacialAnimator.h"

// A cat licks and yawns, hisses where a dog barks, and eats with the face that it came with.
class CatFacialAnimator : public PetFacialAnimator
{
public:
	static constexpr int kiStateLicking = kiNumEmotions, kiStateYawning = kiNumEmotions + 1;
	using PetFacialAnimator::PetFacialAnimator;

private:
	const Expression* FindExpression(int iState) const override;
};
