#pragma once

#include "screens/menu/BaseMenu.h"

// All about one pet.
// Not built yet: it is not among the menus that can be opened.
class PetProfile : public BaseMenu
{
public:
	static constexpr const char* ksName = "Pet Profile Menu";
	PetProfile() : BaseMenu(ksName) {}

	void SetPet(int iIndex) {}
};
