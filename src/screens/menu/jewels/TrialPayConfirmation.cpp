/*
 * Shows a notice with one button; SetJewels() adds the sentence with the amount, in the singular
 * for 1.
 */
#include "screens/menu/jewels/TrialPayConfirmation.h"

void TrialPayConfirmation::Create()
{
	AddFrame({.sTitle = "Earned Jewels!", .fWidth = 560, .fHeight = 240});
	AddButtons({{.sLabel = "Play Quillmere", .action = Bind(this, &BaseMenu::Close), .fWidth = 240}});
}

void TrialPayConfirmation::SetJewels(int iAmount)
{
	AddText("You've just earned " + std::to_string(iAmount) + (iAmount > 1 ? " jewels!" : " jewel!"), 28,
			{40, 90, 480, 80});
}
