/*
 * Builds one reward as three layers: the frame, the picture centred in it, and the amount on top.
 */
#include "goals/level/RewardIcon.h"

#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/SSSprite.h"
#include "engine/widgets/TextObject.h"
#include "goals/level/RewardBar.h"
#include "screens/dialogs/DialogBase.h"

RewardIcon::RewardIcon(const std::string& sSheet, const std::string& sImage, int32_t iAmount)
{
	constexpr int kiWidth = RewardBar::REWARD_WIDTH, kiHeight = RewardBar::REWARD_HEIGHT;
	addChild(New<Grid9Sprite>("hud", "REWARD_SPIN_BOX", kiWidth, kiHeight, 63, 63));
	auto icon = New<SSSprite>(sSheet, sImage);
	// Centred, then lifted by 8 towards the top, away from the amount.
	icon->setPosition(std::round((kiWidth - icon->width()) / 2),
					  std::round((kiHeight - icon->height()) / 2) - 8);
	addChild(icon);
	// The strip starts at 190 - 46 = 144 and its text ends 22 short of the right edge.
	Ref<TextObject> amount = DialogBase::CreateCardText("x" + std::to_string(iAmount), 20,
														{0, kiHeight - 46, kiWidth - 22, 34}, "right");
	TextLook::PutOnPlate(amount->GetTextField());
	addChild(amount);
}
