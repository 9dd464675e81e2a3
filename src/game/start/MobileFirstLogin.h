#pragma once

#include "game/start/StartScreen.h"

class Timer;

// Asks a player whom the device does not know how to begin: with the house of their account at the social
// network, or with a new one that belongs to the device.
class MobileFirstLogin : public StartScreen
{
public:
	// bDeviceChecked: the service has just heard from this device, and will take its word.
	MobileFirstLogin(std::function<void()> onFinished, bool bDeviceChecked);

	void Enter() override;
	void Tick(double fSeconds) override;
	void Destroy() override;

private:
	void AddButton(const char* sPicture, double y, void (MobileFirstLogin::*pClicked)());
	void ShowButtons();

	void UseFacebook();
	void LoginError(bool bCancelled, const std::string& sMessage, bool bNotifyUser, int iErrorCode);
	void NoFacebook();
	void SignUp();
	void SignUpAnswered(int iResult);
	void SignedUp();
	void Finish(bool bFacebook);

	std::function<void()> m_OnFinished;
	bool m_bDeviceChecked, m_bWaitsForFacebook = false, m_bFinished = false;
	Ref<Sprite> m_pButtons = New<Sprite>();
	// What brings the buttons back when nothing comes of a press.
	Ref<Timer> m_pButtonsReturn;
};
