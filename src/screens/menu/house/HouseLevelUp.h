#pragma once

#include "screens/menu/BaseMenu.h"

// Celebrates a house that has earned a finer title. The title is the player's once this is closed.
class HouseLevelUp : public BaseMenu
{
public:
	static constexpr const char* ksName = "House Level Up";

	HouseLevelUp() : BaseMenu(ksName) {}

	void Create() override;
	void Exit() override;

private:
	void AddStar(const Vec2F& vMiddle, double fScale, double fDegrees);
	void AddOffers();
	void PlayVideo();
	void Share();

	Weak<UITextButton> m_pVideoButton;
};
