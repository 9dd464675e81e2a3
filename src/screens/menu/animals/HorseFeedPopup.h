#pragma once

#include "screens/menu/BaseMenu.h"

// The last question before a horse is given a food. Either answer goes back to the menu beneath.
class HorseFeedPopup : public BaseMenu
{
public:
	static constexpr const char* ksName = "Horse Feed Popup";
	HorseFeedPopup() : BaseMenu(ksName) {}

	// Once it is open.
	void Offer(const std::string& sPicture, Action onYes);

	void Create() override;
	void Destroy() override;

private:
	void Agree();

	Action m_OnYes;
};
