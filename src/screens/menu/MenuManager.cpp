/*
 * Keeps the registered menus by name and opens them as a stack. PushMenu covers the old top, then
 * builds, stacks and shows the new one. Each way out ends in MenuExitClicked, which unstacks the
 * menu, destroys it and uncovers what lies beneath. A closed menu stays registered, so it can be
 * pushed again.
 */
#include "screens/menu/MenuManager.h"

#include "game/play/GameMain.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/family/FamilyMenu.h"

// The family stays in sight behind whoever's profile is open, which dims it.
static bool ShowsWhenCovered(const BaseMenu& menu) { return menu.GetMenuName() == FamilyMenu::ksName; }

static void SetCovered(BaseMenu& menu, bool bCovered)
{
	menu.setVisible(!bCovered || ShowsWhenCovered(menu));
	menu.ShowDarkness(!bCovered); // that of the menu above it is enough
}

void MenuManager::RegisterMenu(Ref<BaseMenu> menu)
{
	menu->SetExitClickCallback(Bind(this, &MenuManager::MenuExitClicked, menu.get()));
	std::erase_if(m_aMenus,
				  [&](const Ref<BaseMenu>& old) { return old->GetMenuName() == menu->GetMenuName(); });
	m_aMenus.push_back(std::move(menu));
}

BaseMenu* MenuManager::GetMenu(const std::string& sName) const
{
	auto found = std::ranges::find(m_aMenus, sName, &BaseMenu::GetMenuName);
	return found == m_aMenus.end() ? nullptr : found->get();
}

BaseMenu* MenuManager::PushMenu(const std::string& sName)
{
	BaseMenu* pMenu = GetMenu(sName);
	if (!pMenu || std::ranges::count(m_aStack, pMenu, &Ref<BaseMenu>::get) || !pMenu->CanOpen())
		return nullptr;
	// Covered before the push, while back() is still the menu beneath.
	if (Showing())
		SetCovered(*m_aStack.back(), true);
	pMenu->Sprite::setVisible(true); // it may have been closed while it was covered
	pMenu->Create();
	m_aStack.push_back(pMenu);
	HudManager::Instance()->ShowMenu(pMenu);
	pMenu->Show();
	return pMenu;
}

void MenuManager::PopMenu()
{
	if (Showing())
		MenuExitClicked(m_aStack.back());
}

void MenuManager::MenuExitClicked(BaseMenu* pMenu)
{
	auto found = std::ranges::find(m_aStack, pMenu, &Ref<BaseMenu>::get);
	if (found == m_aStack.end())
		return;
	// This Ref holds the menu through the erase, for the two calls that still need it.
	Ref<BaseMenu> menu = *found;
	// Asked before the erase, which invalidates the iterator. With A, B and C stacked, closing B
	// leaves A covered by C, while closing C uncovers B.
	bool bOnTop = found + 1 == m_aStack.end();
	m_aStack.erase(found);
	HudManager::Instance()->RemoveMenu(menu);
	menu->Destroy();
	if (bOnTop && Showing())
		SetCovered(*m_aStack.back(), false);
}

void MenuManager::DismissAll()
{
	// The count is taken once, so a menu opened by another's closing cannot prolong the loop.
	for (size_t i = m_aStack.size(); i > 0; --i)
		PopMenu();
}

void MenuManager::Update(double fSeconds)
{
	if (!Showing() || GameMain::Instance()->IsNoticeShowing()) // no clock runs behind a notice
		return;
	Ref<BaseMenu> top = m_aStack.back();
	top->SpeakWhenFree();
	top->Update(fSeconds);
}
