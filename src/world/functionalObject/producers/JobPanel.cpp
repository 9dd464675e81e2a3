#include "world/functionalObject/producers/JobPanel.h"

#include "engine/sprite/Grid9Sprite.h"
#include "engine/widgets/UITextButton.h"
#include "screens/WhatIsOpen.h"
#include "screens/dialogs/DialogBase.h"

static constexpr int kiCaptionWidth = 270, kiCaptionHeight = 56;
// The bar is shorter than the time above it, which stands over its middle.
static constexpr double kfBarWidth = 60, kfTimeWidth = 84, kfBesideTime = 6;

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
	m_pSkip->setX((kfTimeWidth + kfBesideTime - m_pSkip->width()) / 2);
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
	const bool bSpeaking = IsOpen(Over::GhostsWord); // as also all through an odd job
	m_pSkip->SetIsGreyed(bSpeaking);
	m_pCollect->SetIsGreyed(bSpeaking);
}

Vec2F JobPanel::GetBarPlace() const
{
	if (!m_Shown.bSkip)
		return kvBarAlone;
	const double fMiddle = m_pSkip->x() - kfBesideTime - kfTimeWidth / 2;
	return {fMiddle - kfBarWidth / 2, 29};
}

// The plate is as large as what is on it; the button that collects sits on its lower edge.
void JobPanel::Arrange()
{
	constexpr double kfCaptionFoot = -4, kfMargin = 5, kfLeastWidth = 150;
	const double fUnderButton = m_Shown.bSkip ? 46 : 16;
	const TextField& text = *m_pCaption->GetTextField();
	const double fTop = kfCaptionFoot - text.textHeight() - kfMargin;
	const double fRow = m_Shown.bSkip ? kfTimeWidth + kfBesideTime + m_pSkip->width() : 0;
	const double fWidth = std::max({text.textWidth() + 6 * kfMargin, fRow + 4 * kfMargin, kfLeastWidth});
	m_pCaption->setPosition(-kiCaptionWidth / 2, kfCaptionFoot - kiCaptionHeight);
	m_pPlate->SetWidth(fWidth);
	m_pPlate->SetHeight(fUnderButton - fTop);
	m_pPlate->setPosition(-fWidth / 2, fTop);

	m_pPlate->setVisible(m_Shown.bCaption);
	m_pCaption->setVisible(m_Shown.bCaption);
	m_pSkip->setVisible(m_Shown.bSkip);
	m_pCollect->setVisible(m_Shown.bCollect);
}
