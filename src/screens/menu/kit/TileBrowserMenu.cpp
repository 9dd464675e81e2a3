/*
 * Ties a tile browser to the life of a menu. Create() has to set m_pBrowser before Show() uses it,
 * and Destroy() takes it off the HUD before destroying it; a second Destroy() finds none.
 */
#include "screens/menu/kit/TileBrowserMenu.h"

#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/browser/HudAssetBrowser.h"

TileBrowserMenu::TileBrowserMenu(std::string sName) : BaseMenu(std::move(sName)) {}

TileBrowserMenu::~TileBrowserMenu() = default;

bool TileBrowserMenu::CanOpen() const { return MayNow(Want::Browser); }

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
