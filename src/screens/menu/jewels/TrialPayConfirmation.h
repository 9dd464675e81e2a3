#pragma once

#include "screens/menu/BaseMenu.h"

// Tells the player what an offer page has earned them.
class TrialPayConfirmation : public BaseMenu
{
public:
	static constexpr const char* ksName = "TrialPay Confirmation";

	TrialPayConfirmation() : BaseMenu(ksName) {}
	void Create() override;
	// Once, after it has opened.
	void SetJewels(int iAmount);
};
