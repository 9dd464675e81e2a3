#pragma once

#include "platform/base/ValueFwd.h"

// Turns the house document, the player's own or a neighbour's, into a house to live in.
class GetHouseData
{
public:
	// The player's own person has this id in a neighbour's house.
	static constexpr uint32_t kuiVisitorID = 10000000;

	// To be asked before anything else is done with a reply's "houseData". False when a list is missing that
	// every house has, or, for a visit, when the player has nobody to send or the house more people
	// than a family can have.
	static bool CanBeLoaded(const Value& document, bool bVisiting);

	// The pictures that the family's bodies will need.
	static void PreloadCharacterData(const Value& document, std::function<void()> onLoaded);
	// Makes the built-in rooms, and loads the pictures of the decor and the pets.
	static void PreloadHouseData(const Value& document, std::function<void()> onLoaded);
	// Rooms, garden, people, their doors, pets, furniture and mementoes.
	static bool InitHouseFromServerData(const Value& document);
};
