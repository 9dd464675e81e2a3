#pragma once
#include "screens/menu/BaseMenu.h"

class QuestBrowser;

// The list of the running quests. It opens on the page at which it was closed.
class QuestMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Quest Menu";

	QuestMenu();
	void Show() override;
	void Destroy() override;
	void setVisible(bool bVisible) override;

	// Both close it if it is open, whatever DisableExitButton has said.
	void closeCallback();
	void Hide() { closeCallback(); }
	// The next time that it opens its cross does nothing: the tutorial closes it.
	void DisableExitButton(bool bDisable) { m_bDisableExitButton = bDisable; }
	// Makes the tiles anew.
	void Refresh();

protected:
	~QuestMenu() override;

private:
	void ShowBrowser();
	void RemoveBrowser();

	Ref<QuestBrowser> m_pBrowser;
	int m_iLastQuestPageOpen = 0;
	bool m_bDisableExitButton = false;
};
