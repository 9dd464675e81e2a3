#pragma once

#include "engine/sprite/Sprite.h"
#include "screens/menu/BaseMenu.h"

// All menus by name, and the stack of those that are open. Only the top one is seen and updated.
class MenuManager : public Sprite
{
public:
	// It takes the place of an earlier one of its name.
	void RegisterMenu(Ref<BaseMenu> menu);
	template <class Menu, class... Args> void Register(Args&&... args)
	{
		RegisterMenu(New<Menu>(std::forward<Args>(args)...));
	}
	BaseMenu* GetMenu(const std::string& sName) const;
	// None for an unknown name, for a menu that is open already, and for one that has nothing to show.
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
	// What a menu's own way out runs. It closes that menu and no other, and only while it is open.
	void MenuExitClicked(BaseMenu* pMenu);

	std::vector<Ref<BaseMenu>> m_aMenus, m_aStack;
};
