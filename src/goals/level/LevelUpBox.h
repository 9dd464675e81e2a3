#pragma once

#include "screens/menu/BaseMenu.h"

// Celebrates a new level and pays its rewards.
// Not built yet: it is not among the menus that can be opened.
class LevelUpBox : public BaseMenu
{
public:
	static constexpr const char* ksName = "Level Up Menu";
	LevelUpBox() : BaseMenu(ksName) {}

	void SetLevel(int iLevel) {}
};
