#include "world/functionalObject/producers/JobPanel.h"

#include "engine/widgets/UITextButton.h"
#include "screens/hud/HudManager.h"

JobPanel::JobPanel(const Button& skip, const Button& collect)
	: m_pCaption(New<TextObject>("", -145, -58, TextOptions{.iSize = 20, .iWidth = 290, .iHeight = 56})),
	  m_pSkip(AddButton(skip, UITextButton::kiButtonColourBlue)),
	  m_pCollect(AddButton(collect, UITextButton::kiButtonColourGreen))
{
	m_pCaption->GetTextField()->setVAlign(display::VAlign::Bottom);
	addChild(m_pCaption);
	Show({});
}

JobPanel::~JobPanel() = default;

Ref<UITextButton> JobPanel::AddButton(const Button& button, const char* pColour)
{
	constexpr double kfScale = 0.75;
	const double fWidth = button.sLabel.size() > 8 ? 220 : 150;
	auto plate = New<UITextButton>(
		[action = button.action](const std::any&) {
			if (HudManager::Instance()->IsFree() && !HudManager::Instance()->HasDialogs())
				action();
		},
		pColour, button.sLabel, UITextButtonOptions{.fWidth = fWidth});
	plate->setScale(kfScale);
	plate->setX(-fWidth * kfScale / 2);
	addChild(plate);
	return plate;
}

void JobPanel::SetCaption(const std::string& sCaption) { m_pCaption->SetText(sCaption); }

void JobPanel::Show(const Shown& shown)
{
	constexpr double kfBarHeight = 42;
	m_pCaption->setVisible(shown.bCaption);
	m_pCaption->setY(shown.bCollect ? 0 : -kfBarHeight);
	m_pSkip->setVisible(shown.bSkip);
	m_pCollect->setVisible(shown.bCollect);
}
