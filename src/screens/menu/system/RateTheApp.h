#pragma once

#include "screens/menu/BaseMenu.h"

// Asks for one to five stars. Four or five lead to the store, fewer to the question of what is wrong.
class RateTheApp : public BaseMenu
{
public:
	static constexpr const char* ksName = "Rate App";
	RateTheApp() : BaseMenu(ksName) {}

	void Create() override;

private:
	void StarTouched(int iStar);
	void CancelPressed();
	void LaterPressed();
	void RatePressed();

	int m_iStarRating = 0; // one less than the stars that shine
	std::array<Weak<Sprite>, 5> m_Stars;
	Weak<TextObject> m_StarText;
	Weak<UITextButton> m_rateButton;
};
