#pragma once

#include "screens/menu/BaseMenu.h"

// The house at a glance: its name, its value and its rooms.
// Not built yet: it is not among the menus that can be opened.
class HouseMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "House Menu";
	HouseMenu() : BaseMenu(ksName) {}

	void EditHouseNameClick() {}
};
