/*
 * Puts a shrinking label on a three-picture button and passes its clicks on with the user data and
 * position.
 */
#include "screens/shop/browser/BuyButton.h"

#include "engine/graphics/LogicalScreen.h"
#include "engine/widgets/TextObject.h"

BuyButton::BuyButton(Callback onClick, const BuyButtonOptions& options)
	: UIButton({}, options.sUp, options.sDown, options.sOver, {.userData = options.userData})
{
	SetClickCallback(Bind(this, &BuyButton::Clicked, std::move(onClick)));
	AnswerTouches();
	if (!options.sLabel.empty())
		m_SuperSprite->addChild(New<TextObject>(
			options.sLabel, 0, 7,
			TextOptions{.iSize = 20, .iWidth = int(GetWidth()), .iHeight = 32, .bShrinkToFit = true}));
}

void BuyButton::Clicked(const Callback& onClick, const std::any& userData)
{
	// Set before onClick, so a picture that the callback chooses is not overwritten.
	ShowOnly(m_OverGfx);
	if (onClick)
		onClick(userData, x() * LogicalScreen::m_invStageScale, y() * LogicalScreen::m_invStageScale);
}
