#pragma once

#include "screens/menu/BaseMenu.h"

class Person;

// The cake and the song for somebody whose birthday it is.
// Not built yet: it is not among the menus that can be opened.
class BirthdayParty : public BaseMenu
{
public:
	static constexpr const char* ksName = "Birthday Party";
	BirthdayParty() : BaseMenu(ksName) {}

	void SetBirthdayCharacter(Person* pPerson) {}
};
