#pragma once

#include "screens/menu/BaseMenu.h"

// The list of the family, the friends and the pets.
// Not built yet: it is not among the menus that can be opened.
class FamilyMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Family Menu";
	FamilyMenu() : BaseMenu(ksName) {}

	// Shows the friends, and greys the other tabs.
	void SetFriendMenuOnly() {}
};
