#include "engine/widgets/UISpriteButton.h"

#include "engine/sprite/SSSprite.h"

UISpriteButton::UISpriteButton(ClickCallback callback, const std::string& sSheet, const std::string& sImage,
							   std::any userData, bool bShadow, double fShadowCorner, double fShadowX,
							   double fShadowY)
	: TouchButton(std::move(callback), std::move(userData))
{
	setName(sImage);
	SetFace(New<SSSprite>(sSheet, sImage));
	if (bShadow)
		AddShadow(fShadowX, fShadowY, fShadowCorner);
	AnswerTouches();
}
