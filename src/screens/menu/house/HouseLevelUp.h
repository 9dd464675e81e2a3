#pragma once

#include "screens/menu/BaseMenu.h"

// Celebrates a house that has earned a finer title.
// Not built yet: it is not among the menus that can be opened.
class HouseLevelUp : public BaseMenu
{
public:
	static constexpr const char* ksName = "House Level Up";
	HouseLevelUp() : BaseMenu(ksName) {}
};
