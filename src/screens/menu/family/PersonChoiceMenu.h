#pragma once

#include "screens/menu/BaseMenu.h"

// Lets the player pick somebody of the household.
// Not built yet: it is not among the menus that can be opened.
class PersonChoiceMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Person Choice Menu";
	PersonChoiceMenu() : BaseMenu(ksName) {}
};
