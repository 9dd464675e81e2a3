/*
 * Gives the cat its own faces for three states and leaves the others, apart from eating, to the
 * base class. They are static because the base class keeps the pointer.
 */
#include "world/pets/face/CatFacialAnimator.h"

const PetFacialAnimator::Expression* CatFacialAnimator::FindExpression(int iState) const
{
	static constexpr Expression kHissing{"EYES_OPEN", "MOUTH_BARK_1", "BROW_CHEEKY", "WHISKERS_ANGRY", true};
	static constexpr Expression kLicking{"EYES_BLINK", "MOUTH_PANT_1", "BROW_NORMAL", "WHISKERS_NORMAL"};
	static constexpr Expression kYawning{"EYES_BLINK", "MOUTH_BARK_2", "BROW_NORMAL", "WHISKERS_NORMAL"};
	switch (iState) {
	case kiFaceBarking:
		return &kHissing;
	case kiStateLicking:
		return &kLicking;
	case kiStateYawning:
		return &kYawning;
	case kiFaceEating:
		// The state still changes, but the face before it stays and goes on moving.
		return nullptr;
	default:
		return PetFacialAnimator::FindExpression(iState);
	}
}
