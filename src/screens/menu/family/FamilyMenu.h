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
	// The same for the pets; a tap on one calls back with its place in the list.
	void SetPetMenuOnly() {}
	void SetPetCallback(std::function<void(int iIndex)> onChosen) {}
};
