/*
 * Shows the help questions in pages and swaps a page for one answer when a question is tapped. The
 * three buttons at the bottom are made once and only shown or hidden, while the questions and
 * answers are kept in m_aOnPage and replaced at each change. m_ButtonOffset keeps its value while
 * an answer is open, which is how BACK finds the page again.
 */
#include "screens/menu/system/HelpMenu.h"

#include "game/QMR.h"
#include "screens/menu/system/HelpTopics.h"

static constexpr int kiHelpPerPage = 6;

void HelpMenu::Create()
{
	AddFrame({.sTitle = "INFO", .fWidth = std::min(940.0, QMR::kiScreenWidth - 40.0), .fHeight = 560});
	const char* pBlue = UITextButton::kiButtonColourBlue;
	std::vector<UITextButton*> aButtons =
		AddButtons({{"PREVIOUS", Bind(this, &HelpMenu::TurnPage, -1), pBlue},
					{"BACK", Bind(this, &HelpMenu::TurnPage, 0), pBlue},
					{"NEXT", Bind(this, &HelpMenu::TurnPage, 1), pBlue}});
	m_PrevButton = aButtons[0], m_BackButton = aButtons[1], m_NextButton = aButtons[2];
	ShowQuestions(0);
}

void HelpMenu::ClearPage()
{
	// The list is emptied as the loop takes it over, and the weak references let it pass over
	// things that are already gone.
	for (const Weak<Sprite>& thing : std::exchange(m_aOnPage, {}))
		if (thing)
			thing->dispose();
}

void HelpMenu::ShowQuestions(int iPage)
{
	constexpr double kfTop = 62, kfPitch = 75;
	const double fWidth = std::min(800.0, m_fFrameWidth - 70);
	ClearPage();
	m_ButtonOffset = iPage;
	int iFirst = iPage * kiHelpPerPage, iCount = int(HelpTopic::All().size());
	for (int i = iFirst; i < std::min(iFirst + kiHelpPerPage, iCount); ++i)
		m_aOnPage.push_back(AddButton({.sLabel = HelpTopic::All()[i].pQuestion,
									   .action = Bind(this, &HelpMenu::ShowAnswer, i),
									   .fWidth = fWidth},
									  (m_fFrameWidth - fWidth) / 2, kfTop + (i - iFirst) * kfPitch));
	// These also keep the page in range, as nothing else checks it. With 30 topics, page 4 starts
	// at 24, and 24 + 6 is not below 30, so NEXT is hidden.
	m_PrevButton->setVisible(iPage > 0);
	m_NextButton->setVisible(iFirst + kiHelpPerPage < iCount);
	m_BackButton->setVisible(false);
}

void HelpMenu::ShowAnswer(int iQuestion)
{
	ClearPage();
	const HelpTopic& topic = HelpTopic::All()[iQuestion];
	TextObject* pAnswer = AddText(topic.pAnswer, 25, {45, 140, m_fFrameWidth - 90, 370});
	// Moves a short answer down by half of what it leaves free of 300: a height of 200 gives 50,
	// and 300 or more gives 0.
	pAnswer->setY(std::round(std::max(300 - pAnswer->GetTextField()->textHeight(), 0.0) / 2));
	m_aOnPage = {AddText(topic.pQuestion, 30, {45, 72, m_fFrameWidth - 90, 48}), pAnswer};
	m_PrevButton->setVisible(false);
	m_NextButton->setVisible(false);
	m_BackButton->setVisible(true);
}
