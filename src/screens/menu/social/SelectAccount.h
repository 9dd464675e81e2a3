#pragma once

#include "screens/menu/BaseMenu.h"

// The social account has a game of its own: the player keeps that one or the device's, and loses the other.
class SelectAccount : public BaseMenu
{
public:
	static constexpr const char* ksName = "Select Account";
	SelectAccount() : BaseMenu(ksName) {}

	// Before it opens. The levels are the stored ones, from 0.
	void SetAccounts(int iDeviceLevel, int iSocialLevel, std::string sDeviceUserID);
	void Create() override;

private:
	struct Account;
	void AddCard(const Account& account, double y);
	void CardClicked(Account account);
	void Keep(Account account);
	void WarningDeclined() { m_bShowingWarning = false; }
	void exitMenu();

	int m_iMobileLevel = 0, m_iFacebookLevel = 0;
	std::string m_MobileUserID;
	bool m_bShowingWarning = false;
};
