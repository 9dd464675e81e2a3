#pragma once

#include "screens/menu/BaseMenu.h"

// Tells of the next gift that waits, or why it is refused.
class GiftPopup : public BaseMenu
{
public:
	static constexpr const char* ksName = "Gift Popup";
	GiftPopup() : BaseMenu(ksName) {}

	bool CanOpen() const override;
	void Create() override;
};
