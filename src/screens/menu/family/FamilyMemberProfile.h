#pragma once

#include "screens/menu/BaseMenu.h"

// All about one person, and what can be done for them.
// Not built yet: it is not among the menus that can be opened.
class FamilyMemberProfile : public BaseMenu
{
public:
	static constexpr const char* ksName = "Family Profile Menu";
	FamilyMemberProfile() : BaseMenu(ksName) {}

	void SetFamilyMember(int iIndex) {}
};
