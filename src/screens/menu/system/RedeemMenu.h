#pragma once

#include "platform/base/ValueFwd.h"
#include "screens/menu/BaseMenu.h"

class NameField;
class Timer;

// Where the player types in an offer's code. The service knows what it is worth, and that it is used once.
class RedeemMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Redeem Menu";
	RedeemMenu();

	void Create() override;

protected:
	~RedeemMenu() override;

private:
	void SearchTouched();
	// Gives what to tell the player.
	static std::string TakeOffer(const Value& reply);
	void RequestEnded(int iResult);
	void Tell(const std::string& sText);
	void SetWaiting(bool bWaiting);

	Weak<NameField> m_pCode;
	Weak<UITextButton> m_pSearchButton;
	Ref<Timer> m_pPatience;
	std::string m_sAsked; // the code that the service has yet to answer
};
