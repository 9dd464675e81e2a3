#pragma once

#include "engine/sprite/Sprite.h"
#include "screens/menu/BaseMenu.h"

// All menus by name, and the stack of those that are open. Only the top one is seen and updated.
class MenuManager : public Sprite
{
public:
	void RegisterMenu(Ref<BaseMenu> menu);
	BaseMenu* GetMenu(const std::string& sName) const;
	// None for an unknown name and for a menu that is open already.
	BaseMenu* PushMenu(const std::string& sName);
	void PopMenu();
	void DismissAll();
	void Update(double fSeconds);
	bool Showing() const { return !m_aStack.empty(); }
	bool MenuShowing(const std::string& sName) const
	{
		return Showing() && m_aStack.back()->GetMenuName() == sName;
	}

private:
	std::vector<Ref<BaseMenu>> m_aMenus, m_aStack;
};
