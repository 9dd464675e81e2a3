#pragma once

#include "world/house/special/SpecialRoom.h"

// Where the pets are bathed and fed.
class PetRoom : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;

	void EnterAtHome() override;
	bool MouseUpHandler(const classic::Event& event) override;
};
