#pragma once

// What a chest of the caves can hold. Its id is what the inventory keeps for the chamber.
struct Treasure
{
	// Below the first treasure's id: the chamber is open, and its chest has been emptied.
	static constexpr int ROOM_OPEN_ID = 1;

	// None for an id that is no treasure's.
	static const Treasure* WithID(int iID);
	// The id that a draw from 0 to 999 gives.
	static int IDForDraw(int iDraw);

	// Coins are never fewer than the jewels for a stick of TNT would buy: whatever the house is worth, it
	// pays to blast the way to a chest.
	int GetAmount() const;
	std::string GetHeader() const { return std::to_string(GetAmount()) + (bJewels ? " Jewels" : " Coins"); }

	int iPerThousand;
	bool bJewels;
	int iAmount;
	const char *pImage, *pText;
};
