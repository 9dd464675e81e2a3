/*
 * Ties a character to a room and to the mark of the house's owner, all given at construction and
 * without setters.
 */
#pragma once

#include "character/Character.h"
#include "house/Room.h"

// One member of the family.
class Person : public Object
{
public:
	static constexpr int kiGenderMale = 0, kiGenderFemale = 1;

	Person(Ref<Character> character, Room* pLocation, bool bHouseOwner)
		: m_pCharacter(std::move(character)), m_pLocation(pLocation), m_bHouseOwner(bHouseOwner)
	{}

	Character* GetCharacter() const { return m_pCharacter; }
	Room* GetLocation() const { return m_pLocation; }
	bool GetIsHouseOwner() const { return m_bHouseOwner; }

private:
	Ref<Character> m_pCharacter;
	// Weak, unlike the character, so that a person doesn't keep their room alive.
	Weak<Room> m_pLocation;
	bool m_bHouseOwner;
};
