#pragma once
#include "screens/menu/BaseMenu.h"

// The player picks the neighbours to whom something is sent.
// Not built yet: it is not among the menus that can be opened.
class FriendsGridMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Friends Grid";
	FriendsGridMenu() : BaseMenu(ksName) {}

	void SetupForAddNeighbour() {}
	void SetupForMessage() {}
	// To ask for that row of the shared quest items.
	void SetItemRequestMode(const std::string& sName, int iItem) {}
	// The callback comes only when the gift was sent.
	void SetupForItemGift(const std::string& sTitle, int iGiftID, std::function<void(bool)> onSent) {}
};
