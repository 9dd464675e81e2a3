/*
 * Holds one icon button that opens the cross-promotion advert, and settles anew on each frame
 * whether it is seen.
 */
#include "screens/hud/widgets/PromotionButton.h"

#include "engine/widgets/UIButton.h"
#include "goals/tutorial/Tutorial.h"
#include "online/ad/CrossPromotionalManager.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"

PromotionButton::PromotionButton()
{
	const char* pImage = "PONDLE_ICON";
	addChild(New<UIButton>(Bind(this, &PromotionButton::Clicked), pImage, pImage, pImage))
		->setName("Promotion");
	addFrameListener(Bind(this, &PromotionButton::Update));
	setVisible(false);
}

void PromotionButton::Update()
{
	// All four conditions must hold. Visibility set from elsewhere lasts until the next frame,
	// when this overrides it.
	setVisible(CrossPromotionalManager::Instance()->IsActive() && MayNow(Want::Control) &&
			   !HudManager::Instance()->PurchasingDisabled() && !Tutorial::Instance()->Running());
}

void PromotionButton::Clicked() { CrossPromotionalManager::Instance()->ShowCrossPromoAd(); }
