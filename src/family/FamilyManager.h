/*
 * Holds the people in the order they were added; GetAllPeople lends out the list itself, not a
 * copy.
 */
#pragma once

#include "family/Person.h"

// Everybody who belongs to the house.
class FamilyManager : public Single<FamilyManager>
{
public:
	const std::vector<Ref<Person>>& GetAllPeople() const { return m_aPeople; }
	void AddPerson(Ref<Person> person) { m_aPeople.push_back(std::move(person)); }

private:
	std::vector<Ref<Person>> m_aPeople;
};
