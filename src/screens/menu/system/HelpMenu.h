#pragma once

#include "screens/menu/BaseMenu.h"

// The questions that players ask most, six to a page. A tap on one shows its answer in their place.
class HelpMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Help Menu";
	HelpMenu() : BaseMenu(ksName) {}

	void Create() override;

private:
	void ShowQuestions(int iPage);
	void TurnPage(int iStep) { ShowQuestions(m_ButtonOffset + iStep); }
	void ShowAnswer(int iQuestion);
	void ClearPage();

	int m_ButtonOffset = 0; // the page
	std::vector<Weak<Sprite>> m_aOnPage;
	Weak<UITextButton> m_PrevButton, m_BackButton, m_NextButton;
};
