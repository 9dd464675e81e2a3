#pragma once

#include "screens/menu/BaseMenu.h"

class GrocersList;

// Tells of the points that an ordered item has earned, and leads on to the list, whose thermometer rises.
class GrocerItemCompleteCeremony : public BaseMenu
{
public:
	static constexpr const char* ksName = "Grocer Item Complete";
	GrocerItemCompleteCeremony() : BaseMenu(ksName) {}

	void Create() override;
	// Once, when it has opened. The points have been credited.
	void Setup(GrocersList& list, int iPoints);

private:
	void Continue();

	Weak<GrocersList> m_pList;
	int m_iPoints = 0;
};
