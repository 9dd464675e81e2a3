/*
 * Looks up a mood's pictures and the place of its right hand in a constant table, by the emotion's
 * number.
 */
#include "screens/ghost/GhostEmotionController.h"

#include "screens/ghost/Ghost.h"

const GhostEmotionController& GhostEmotionController::Of(int iEmotion)
{
	// The rows stand in the order of the emotion numbers, so 5 gives the beaming one.
	static constexpr GhostEmotionController kaMoods[] = {
		{nullptr, "R_5", "EYE_THINKING", "EYE_BROW_6", "MOUTH_THINK", {-20, 130}},	// thinking
		{nullptr, "R_L_CLASP", "EYE_NORMAL", "EYE_BROW_4", "MOUTH_SAD", {20, 110}}, // begging
		{nullptr, nullptr, "EYE_SAD", "EYE_BROW_4", "MOUTH_SAD"},					// sad
		{nullptr, nullptr, "EYE_NORMAL", "EYE_BROW_1", "MOUTH_SMILE"},				// smile
		{"L_2", "R_2", "EYE_NORMAL", "EYE_BROW_2", "MOUTH_SURPRISE"},				// surprise
		{"L_3", "R_3", "EYE_LAUGH", "EYE_BROW_1", "MOUTH_BEAM", kRightHand, false}, // beaming
	};
	// Both ends are checked: -1 and 6 alike fall back to the smile.
	return kaMoods[iEmotion >= 0 && iEmotion < std::ssize(kaMoods) ? iEmotion : Ghost::kiEmotionSmile];
}
