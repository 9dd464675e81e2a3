/*
 * Puts together a small button from a stretched plate, a label and a jewel that is hidden at
 * first. SetLabel and SetSkipLabel switch between the plain text and the price with its jewel, and
 * greying changes all three parts together.
 */
#include "goals/quest/screens/TaskButton.h"

#include "engine/sprite/SSSprite.h"

static constexpr int kiTaskButtonWidth = 124, kiTaskButtonHeight = 35;

TaskButton::TaskButton(const char* sPlate, const std::string& sLabel, ClickCallback onClick)
	: m_pPlate(New<UIButton>(std::move(onClick), sPlate, sPlate, sPlate)),
	  m_pLabel(New<TextObject>(sLabel, 0, 5,
							   TextOptions{.iSize = 15, .iWidth = kiTaskButtonWidth, .iHeight = 26})),
	  m_pJewel(New<SSSprite>("hud", "jewelSmall"))
{
	m_pPlate->setScaleX(kiTaskButtonWidth / m_pPlate->GetWidth());
	m_pPlate->setScaleY(kiTaskButtonHeight / m_pPlate->GetHeight());
	m_pJewel->setScale(0.8);
	// The jewel lies above the plate and must not take the taps meant for it.
	m_pJewel->setTouchable(false);
	m_pJewel->setVisible(false);
	addChild(m_pPlate);
	addChild(m_pLabel);
	addChild(m_pJewel);
}

void TaskButton::SetLabel(const std::string& sLabel)
{
	m_pLabel->SetText(sLabel);
	m_pJewel->setVisible(false);
}

// The jewel stands in the blanks before the bracket.
void TaskButton::SetSkipLabel(int iJewels)
{
	constexpr double kfBracket = 6;
	m_pLabel->SetText("Skip (" + std::to_string(iJewels) + "     )");
	// This takes the label to be centred. Text 84 wide ends at (124 + 84) / 2 = 104, so a jewel 14
	// wide goes to 104 - 6 - 14 = 84.
	const double fLabelEnd = (kiTaskButtonWidth + m_pLabel->GetTextField()->textWidth()) / 2.0;
	m_pJewel->setPosition(fLabelEnd - kfBracket - m_pJewel->width(), 7);
	m_pJewel->setVisible(true);
}

void TaskButton::SetIsGreyed(bool bGreyed)
{
	m_pPlate->SetIsGreyed(bGreyed);
	m_pLabel->setAlpha(bGreyed ? 0.4 : 1);
	m_pJewel->setAlpha(m_pLabel->alpha());
}
