#pragma once

class Person;

// The other way to lay out a house, behind a debug switch: every relative has a door of their own, and where
// those of one kind grow too many, a corridor gathers them. Each call puts one door into the owner's room.
class FamilyCorridors
{
public:
	static void LeadToParent(const Person& owner, const Person& parent);
	static void LeadToChild(Person& owner, const Person& child);
	static void LeadToPartner(Person& owner, const Person& partner, int iWall);
	static void LeadToSibling(Person& owner, const Person& sibling, int iWall);
};
