#pragma once

#include "screens/menu/BaseMenu.h"

// The list of the running quests.
// Not built yet: it is not among the menus that can be opened.
class QuestMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Quest Menu";
	QuestMenu() : BaseMenu(ksName) {}
};
