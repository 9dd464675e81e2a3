#include "screens/menu/MenuManager.h"

#include "screens/hud/HudManager.h"

void MenuManager::RegisterMenu(Ref<BaseMenu> menu)
{
	menu->SetExitClickCallback(Bind(this, &MenuManager::PopMenu));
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
	if (!pMenu || std::ranges::count(m_aStack, pMenu, &Ref<BaseMenu>::get))
		return nullptr;
	if (Showing())
		m_aStack.back()->setVisible(false);
	pMenu->Create();
	m_aStack.push_back(pMenu);
	HudManager::Instance()->ShowMenu(pMenu);
	pMenu->Show();
	return pMenu;
}

void MenuManager::PopMenu()
{
	if (!Showing())
		return;
	Ref<BaseMenu> menu = m_aStack.back();
	m_aStack.pop_back();
	HudManager::Instance()->RemoveMenu(menu);
	menu->Destroy();
	if (Showing())
		m_aStack.back()->setVisible(true);
}

void MenuManager::DismissAll()
{
	for (size_t i = m_aStack.size(); i > 0; --i)
		PopMenu();
}

void MenuManager::Update(double fSeconds)
{
	if (Showing())
		m_aStack.back()->Update(fSeconds);
}
