#include "screens/menu/kit/TileBrowserMenu.h"

#use HudManager HudAssetBrowser

TileBrowserMenu::TileBrowserMenu(std::string sName) : BaseMenu(std::move(sName)) {}

TileBrowserMenu::~TileBrowserMenu() = default;

bool TileBrowserMenu::CanOpen() const { return !HudManager::Instance()->GetActiveDialog(); }

void TileBrowserMenu::Show()
{
	BaseMenu::Show();
	m_pBrowser->UpdateAssetLocks();
	HudManager::Instance()->ShowBrowser(m_pBrowser);
}

void TileBrowserMenu::Destroy()
{
	if (Ref<HudAssetBrowser> browser = std::exchange(m_pBrowser, nullptr)) {
		HudManager::Instance()->RemoveBrowser(browser);
		browser->Destroy();
	}
	BaseMenu::Destroy();
}
