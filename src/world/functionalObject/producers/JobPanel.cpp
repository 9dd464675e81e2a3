#include "world/functionalObject/producers/JobPanel.h"

#include "engine/sprite/Grid9Sprite.h"
#include "engine/widgets/UITextButton.h"
#include "screens/WhatIsOpen.h"
#include "screens/dialogs/DialogBase.h"

static constexpr int kiCaptionWidth = 270, kiCaptionHeight = 56;

JobPanel::JobPanel(const Button& skip, const Button& collect)
	: m_pPlate(New<Grid9Sprite>("hud", "buttonSurround")),
	  m_pCaption(DialogBase::CreateCardText("", 15, {0, 0, kiCaptionWidth, kiCaptionHeight})),
	  m_pSkip(AddButton(skip, UITextButton::kiButtonColourBlue)),
	  m_pCollect(AddButton(collect, UITextButton::kiButtonColourGreen))
{
	m_pPlate->setTouchable(false);
	addChildAt(m_pPlate, 0);
	m_pCaption->GetTextField()->setVAlign(display::VAlign::Bottom);
	addChild(m_pCaption);
	Arrange();
}

JobPanel::~JobPanel() = default;

Ref<UITextButton> JobPanel::AddButton(const Button& button, const char* pColour)
{
	constexpr double kfScale = 0.6; // small, or the card would hide who works here
	const double fWidth = button.sLabel.size() > 8 ? 220 : 150;
	auto plate = New<UITextButton>(
		[action = button.action](const std::any&) {
			if (MayNow(Want::Question))
				action();
		},
		pColour, button.sLabel, UITextButtonOptions{.fWidth = fWidth});
	plate->setScale(kfScale);
	plate->setX(-fWidth * kfScale / 2);
	addChild(plate);
	return plate;
}

void JobPanel::SetCaption(const std::string& sCaption)
{
	m_pCaption->SetText(sCaption);
	Arrange();
}

void JobPanel::Show(const Shown& shown)
{
	if (std::exchange(m_Shown, shown) != shown)
		Arrange();
}

// The plate is as large as the caption needs, and the button sits on its lower edge.
void JobPanel::Arrange()
{
	constexpr double kfBarHeight = 42, kfMargin = 5, kfUnderButton = 16, kfLeastWidth = 150;
	const TextField& text = *m_pCaption->GetTextField();
	const double fCaptionFoot = m_Shown.bCollect ? -4 : -kfBarHeight;
	const double fTop = fCaptionFoot - text.textHeight() - kfMargin;
	const double fWidth = std::max(text.textWidth() + 6 * kfMargin, kfLeastWidth);
	m_pCaption->setPosition(-kiCaptionWidth / 2, fCaptionFoot - kiCaptionHeight);
	m_pPlate->SetWidth(fWidth);
	m_pPlate->SetHeight(kfUnderButton - fTop);
	m_pPlate->setPosition(-fWidth / 2, fTop);

	m_pPlate->setVisible(m_Shown.bCaption);
	m_pCaption->setVisible(m_Shown.bCaption);
	m_pSkip->setVisible(m_Shown.bSkip);
	m_pCollect->setVisible(m_Shown.bCollect);
}
