#include "engine/widgets/UIGrid9Button.h"

#include "engine/sprite/Grid9Sprite.h"

UIGrid9Button::UIGrid9Button(ClickCallback callback, const std::string& sSheet, const std::string& sImage,
							 double fCentreX, double fCentreY, double fWidth, double fHeight,
							 std::any userData, bool bShadow, double fShadowCorner, double fShadowX,
							 double fShadowY)
	: TouchButton(std::move(callback), std::move(userData))
{
	SetFace(New<Grid9Sprite>(sSheet, sImage, fWidth, fHeight, fCentreX, fCentreY));
	if (bShadow)
		AddShadow(fShadowX, fShadowY, fShadowCorner);
	AnswerTouches();
}
