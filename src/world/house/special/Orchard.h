#pragma once

#include "world/house/special/SpecialRoom.h"

// The fruit trees beyond the garden, above the crystal caves.
// Not built yet: it has no trees and no mound.
class Orchard : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;

	bool IsExtended() const { return m_iUpgradeLevel == kiLevelExtended; }
	void RestoreFromServerDataObject(const Value& plots) {}
	// Appends the records of the trees that have changed.
	void AddPlotsToArray(Value& plots) {}
	void GrowAll() {}
	bool GetIsTreePlanted(int iCrop) const { return false; }
	// In seconds; 0 for a tree that the orchard lacks.
	double GetTimeForTreeToGrow(int iCrop) const { return 0; }

	void SetDoorGfxPos(Door* pDoor) override;
	std::string GetFunctionalRoomBGName() override
	{
		return Background(IsExtended() ? "ORCHARD_01" : "ORCHARD_00");
	}
};
