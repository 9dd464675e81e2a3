#pragma once

#include "world/gedcom/Gedcom.h"

#include <deque>

class Person;

// Moves a family tree into an empty house: the owner, and then everybody who is linked to them, the nearest
// first, for as long as there are rooms. Nothing is saved here.
class GedcomHousehold
{
public:
	explicit GedcomHousehold(const Gedcom& tree) : m_Tree(tree) {}

	void CreateHouseFromGEDCOM(const Individual& owner);

private:
	Person* Create(const Individual& individual);
	void SettleOwner(Person& owner);
	void Follow(Person& person, const Gedcom::Link& link);

	const Gedcom& m_Tree;
	std::unordered_map<const Individual*, Person*> m_aPeople;
	std::deque<const Individual*> m_aWaiting; // whose links are yet to be followed
	bool m_bFull = false;
};
