#pragma once

#include "screens/menu/BaseMenu.h"

// Tells the player why a login at the social network has failed. OK closes it.
class FacebookError : public BaseMenu
{
public:
	using BaseMenu::BaseMenu;

	// Before it is created.
	void SetErrorText(std::string sText) { m_sError = std::move(sText); }
	void Create() override;

private:
	void OKClicked();

	std::string m_sError;
};
