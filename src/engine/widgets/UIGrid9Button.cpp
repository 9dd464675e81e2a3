/*
 * Takes a stretchable picture of the given size as its face, adds a shadow if wanted, and answers
 * touches once both are set up.
 */
#include "engine/widgets/UIGrid9Button.h"

#include "engine/sprite/Grid9Sprite.h"

UIGrid9Button::UIGrid9Button(ClickCallback callback, const std::string& sSheet, const std::string& sImage,
							 const UIGrid9ButtonOptions& options)
	: TouchButton(std::move(callback), options.userData)
{
	SetFace(New<Grid9Sprite>(sSheet, sImage, options.fWidth, options.fHeight, options.fCentreX,
							 options.fCentreY));
	if (options.bShadow)
		AddShadow(options.fShadowX, options.fShadowY, options.fShadowCorner);
	AnswerTouches();
}
