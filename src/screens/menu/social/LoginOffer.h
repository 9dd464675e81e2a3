#pragma once

#include "platform/base/ValueFwd.h"
#include "screens/menu/BaseMenu.h"

// Offers the social login to a player who began without it.
class LoginOffer : public BaseMenu
{
public:
	static constexpr const char* ksName = "Login Offer";
	LoginOffer() : BaseMenu(ksName) {}

	void Create() override;
	void Update(double fSeconds) override;

private:
	void LoginTouched();
	void LoginError(bool bCancelled, const std::string& sMessage, bool bNotify, int iCode);
	void requestPlayerDataCallback(int iAttempt, const Value& reply);
	void ShowButtons(bool bShown);
	void Decline();

	Weak<Sprite> m_LoginButton;
	std::string m_MobileUserID;
	bool m_bWaitsForLogin = false;
	int m_iAttempt = 0; // only the last one's answer counts
};
