/*
 * Builds a tile in layers and ties its two highlights to one switch. A release turns them on, and
 * SetSelected(false) from the owner turns them off.
 */
#include "screens/hud/widgets/UIActionButton.h"

#include "engine/graphics/TextField.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/SSSprite.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"

UIActionButton::UIActionButton(ClickCallback callback, const std::string& sSheet, const std::string& sImage,
							   const std::string& sCaption)
	: TouchButton(std::move(callback))
{
	Ref<SSSprite> picture = New<SSSprite>(sSheet, sImage);
	double w = picture->width(), h = picture->height();
	// It is measured from the picture: for one of 100 by 60 it is 108 by 64.
	m_bgHighlight =
		New<ColouredPoly>(-4, -2, w + 8, h + 4, 0xFFFFFF, 1, ColouredPolyOptions{.bRounded = true});
	m_overHighlight = New<ColouredPoly>(0, 0, w, h, 0xFFFF00, 0.3, ColouredPolyOptions{.bRounded = true});
	Ref<TextField> caption = HudManager::CreateTextField(sCaption, 140, 23, HudManager::Format(18, 0xFEF2D1));
	caption->setY(75);

	// The order of adding is the order of drawing: white plate, frame, picture, yellow film,
	// caption.
	m_SuperSprite->addChild(m_bgHighlight);
	m_SuperSprite->addChild(New<Grid9Sprite>("hud", "lightBrownFrame_Grid9", 140, 105));
	SetFace(picture);
	m_SuperSprite->addChild(m_overHighlight);
	m_SuperSprite->addChild(caption);
	SetSelected(false);
	AnswerTouches();
}

void UIActionButton::SetSelected(bool bSelected)
{
	m_bgHighlight->setVisible(bSelected);
	m_overHighlight->setVisible(bSelected);
}

bool UIActionButton::IgnoresTouches() const
{
	return TouchButton::IgnoresTouches() || !MayNow(Want::BuildTool);
}

void UIActionButton::MouseUpHandler(const display::Point& release)
{
	// The light goes on before the base class handles the release, so a SetSelected(false) made
	// during that has the last word.
	SetSelected(true);
	TouchButton::MouseUpHandler(release);
}
