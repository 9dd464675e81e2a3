#pragma once

#include "screens/menu/BaseMenu.h"

class ToggleButton;

// One question for a player who gave few stars. The answer goes into the service's log.
class AppFeedback : public BaseMenu
{
public:
	static constexpr const char* ksName = "App Feedback";
	AppFeedback() : BaseMenu(ksName) {}

	// Before it opens: 0 for one star, up to 2.
	void SetStarRating(int iRating) { m_iStarRating = iRating; }
	void Create() override;

private:
	void OptionClicked(int iOption);
	void CancelPressed();
	void RatePressed();

	int m_iStarRating = 0, m_iOptionSelected = 0;
	std::array<Weak<ToggleButton>, 3> m_aOptionButtons;
	Weak<UITextButton> m_ConfirmButton;
};
