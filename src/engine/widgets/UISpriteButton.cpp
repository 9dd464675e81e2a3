/*
 * Uses one sheet picture as both name and face, adds a shadow if the options ask for it, then
 * answers touches.
 */
#include "engine/widgets/UISpriteButton.h"

#include "engine/sprite/SSSprite.h"

UISpriteButton::UISpriteButton(ClickCallback callback, const std::string& sSheet, const std::string& sImage,
							   const UISpriteButtonOptions& options)
	: TouchButton(std::move(callback), options.userData)
{
	setName(sImage);
	SetFace(New<SSSprite>(sSheet, sImage));
	if (options.bShadow)
		AddShadow(options.fShadowX, options.fShadowY, options.fShadowCorner);
	AnswerTouches();
}
