#pragma once

#include "world/house/special/HouseFront.h"

// The front of the house, which carries its name. Every visit begins here.
// Not built yet: no grocer, no birds.
class Exterior : public HouseFront
{
public:
	Exterior(uint32_t uiID, const std::string& sHouseName);

	void HouseNameChanged(const std::string& sName);
	std::string GetFunctionalRoomBGName() override;
	void LoadStall() {}
	void StopAudio() {}

	bool m_ShowWelcomeOverlay = false; // while a new resident is being welcomed

protected:
	std::string GetChangedRoomOriginalName() const override { return "Exterior"; }
};
