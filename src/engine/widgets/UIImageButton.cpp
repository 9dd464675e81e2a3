/*
 * Loads one picture file in the background and delays the shadow and the touches until
 * loadImageCallback runs.
 */
#include "engine/widgets/UIImageButton.h"

UIImageButton::UIImageButton(ClickCallback callback, const std::string& sName, std::any userData,
							 bool bIsPath)
	: TouchButton(std::move(callback), std::move(userData))
{
	Ref<Sprite> picture = New<Sprite>();
	// Without a slash rfind gives npos, and npos + 1 wraps to 0, which keeps the whole name.
	setName(sName.substr(sName.rfind('/') + 1));
	SetFace(picture);
	picture->LoadSprite(sName + ".png", Bind(this, &UIImageButton::loadImageCallback),
						{.bNameIsLocation = bIsPath});
}

void UIImageButton::loadImageCallback()
{
	if (!m_pFace->parent())
		return; // destroyed before the picture came
	AddShadow();
	AnswerTouches();
}

void UIImageButton::ShowDown(bool bDown)
{
	// The move is relative, so each press needs exactly one release or the button drifts.
	setY(y() + (bDown ? kfSinks : -kfSinks));
	m_dropShadow->setVisible(!bDown);
}
