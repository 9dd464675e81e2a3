/*
 * Declares a menu that hands over to a login, friend picker or house search once it has closed.
 */
#pragma once

#include "screens/menu/BaseMenu.h"

// The three ways to new neighbours.
class AddFriendsMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Add Friends";
	AddFriendsMenu() : BaseMenu(ksName) {}

	void Create() override;

private:
	bool CloseForSocialNetwork();
	void InviteTouched();
	void FBTouched();
	void HouseTouched();
};
