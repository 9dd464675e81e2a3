#pragma once
#include "screens/menu/BaseMenu.h"

// Sells the player's produce at the grocer's stall.
// Not built yet: it is not among the menus that can be opened.
class StallSaleMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Stall Menu";
	StallSaleMenu() : BaseMenu(ksName) {}

	// By inventory id.
	int GetNumItemsSoldOfType(int32_t iItem) const { return 0; }
};
