#pragma once

#include "screens/menu/BaseMenu.h"
#include "screens/menu/system/OptionsSlider.h"

// The volumes, and the ways to help, support, offer codes and out of the account.
class OptionsMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Options Menu";
	OptionsMenu() : BaseMenu(ksName) {}

	void Create() override;
	void Update(double fSeconds) override;

private:
	void AddVolume(const char* pIcon, double fVolume, OptionsSlider::Callback set, double y);
	void AddPlates();
	void AddSmallPrint();
	void GoOnTo(const char* pMenu);
	void TermsTouched();
	void MailButtonTouched();

	void AskToReset(size_t iQuestion);
	void ResetAnswered(int iResult);
	void LogoutTouched();
	void SaveForLogout();
	void WaitForLastSave(double fSeconds);
	void LastSaveMade() { m_bLastSaveMade = true; }

	std::vector<Weak<UITextButton>> m_aOnlineButtons;
	std::optional<double> m_fLogoutWait; // seconds that the last save has been under way
	bool m_bLastSaveMade = false;
};
