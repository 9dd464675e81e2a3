/*
 * Keeps a QuestBrowser on the HUD for as long as the menu is open. ShowBrowser makes a new one
 * each time and RemoveBrowser notes its page before destroying it, so Refresh comes back to the
 * same page. The browser is shown through the HUD, which is why setVisible has to pass the change
 * on to it.
 */
#include "goals/quest/screens/QuestMenu.h"

#include "goals/quest/screens/QuestBrowser.h"
#include "screens/hud/HudManager.h"

QuestMenu::QuestMenu() : BaseMenu(ksName) {}
QuestMenu::~QuestMenu() = default;

void QuestMenu::Show()
{
	BaseMenu::Show();
	ShowBrowser();
}

void QuestMenu::Destroy()
{
	RemoveBrowser();
	BaseMenu::Destroy();
}

void QuestMenu::setVisible(bool bVisible)
{
	BaseMenu::setVisible(bVisible);
	if (m_pBrowser)
		m_pBrowser->getSprite()->setVisible(bVisible);
}

void QuestMenu::closeCallback()
{
	if (m_pBrowser)
		Close();
}

void QuestMenu::Refresh()
{
	RemoveBrowser();
	ShowBrowser();
}

void QuestMenu::ShowBrowser()
{
	m_pBrowser = New<QuestBrowser>(Bind(this, &QuestMenu::closeCallback));
	// The exchange uses the flag up, so it holds for one browser only.
	m_pBrowser->SetCloseButtonEnabled(!std::exchange(m_bDisableExitButton, false));
	m_pBrowser->SetActiveTabPage(m_iLastQuestPageOpen);
	const Vec2F vSize = m_pBrowser->GetSize();
	HudManager::Instance()->ShowBrowser(m_pBrowser,
										{.dy = 25, .bBounceIn = true, .fWidth = vSize.x, .fHeight = vSize.y});
}

void QuestMenu::RemoveBrowser()
{
	if (const Ref<QuestBrowser> browser = std::exchange(m_pBrowser, nullptr)) {
		m_iLastQuestPageOpen = browser->GetCurrentPage();
		HudManager::Instance()->RemoveBrowser(browser);
		browser->Destroy();
	}
}
