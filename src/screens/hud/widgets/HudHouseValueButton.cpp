/*
 * Pairs a picture button with a text below it that SetValue fills; a tap on the picture opens the
 * house level menu.
 */
#include "screens/hud/widgets/HudHouseValueButton.h"

#include "engine/graphics/TextField.h"
#include "engine/widgets/UIButton.h"
#include "game/play/InPlay.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"

HudHouseValueButton::HudHouseValueButton(const Vec2F& vPosition)
	: m_pValueText(HudManager::CreateTextField("", 100, 40, HudManager::Format(22, 0x000000)))
{
	const char* pImage = "hud/Four_box_home.png";
	Ref<UIButton> button =
		New<UIButton>(Bind(this, &HudHouseValueButton::ButtonPressed), pImage, pImage, pImage);
	// This doubles the picture alone, as the text is its sibling and not its child.
	button->setScale(2);
	addChild(button);
	m_pValueText->setY(40);
	addChild(m_pValueText);
	SetPos(vPosition);
}

HudHouseValueButton::~HudHouseValueButton() = default;

void HudHouseValueButton::SetValue(const std::string& sText) { m_pValueText->setText(sText); }

void HudHouseValueButton::ButtonPressed()
{
	// While MayNow refuses control the tap does nothing.
	if (MayNow(Want::Control))
		RunMenu("House Level Menu");
}
