#pragma once

class Room;

// The surprise box in which a new appliance arrives.
// Not built yet: no box is delivered.
class CardboardBox : public Object
{
public:
	static constexpr int kiContentsToilet = 1005, kiContentsWashingMachine = 1008,
						 kiContentsWashingBasket = 1010, kiContentsOven = 1012;

	CardboardBox(int iGridX, int iGridY, int iContents, Room* pRoom, const std::string& sCategory = "") {}
};
