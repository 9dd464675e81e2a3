/*
 * The sprite becomes the face before its picture is asked for; touches count only once LoadSprite
 * calls back.
 */
#include "engine/widgets/CustomButton.h"

CustomButton::CustomButton(ClickCallback callback, const std::string& sUp, std::any userData)
	: TouchButton(std::move(callback), std::move(userData))
{
	Ref<Sprite> picture = New<Sprite>();
	SetFace(picture);
	picture->LoadSprite(sUp, Bind(this, &CustomButton::AnswerTouches));
}
