#pragma once

#include "platform/display/Geometry.h"

// One of the ghost's moods: the pictures of his hands, eyes, brows and mouth. A hand without one is hidden.
struct GhostEmotionController
{
	static constexpr double HAND_Y = 80;
	static constexpr display::Point kLeftHand{-100, HAND_Y}, kRightHand{150, HAND_Y};

	// A number that is no emotion gets the smile.
	static const GhostEmotionController& Of(int iEmotion);

	const char *m_LeftHand, *m_RightHand, *m_Eyes, *m_Brows, *m_Mouth;
	display::Point m_RightHandAt = kRightHand;
	bool m_bBlinks = true;
};
