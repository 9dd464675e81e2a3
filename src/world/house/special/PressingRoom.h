#pragma once

#include "world/house/special/SpecialRoom.h"

// The workshop garden, with the fruit press and the carpenter's bench.
// Not built yet: it stands empty.
class PressingRoom : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;

	void WoodSelectCallback(int iWood) {}

	void Enter() override;
	void SetDoorGfxPos(Door* pDoor) override { PlaceDoor(pDoor, 300); }
	std::string GetFunctionalRoomBGName() override;
};
