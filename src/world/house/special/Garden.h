#pragma once

#include "world/house/special/SpecialRoom.h"

// The vegetable garden behind the kitchen.
// Not built yet: it has no plots.
class Garden : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;

	bool IsExtended() const { return m_iUpgradeLevel == kiLevelExtended; }
	void RestoreFromServerDataObject(const Value& plots) {}
	// Appends the records of the plots that have changed.
	void AddPlotsToArray(Value& plots) {}
	void GrowAll() {}
	int GetCurrentNumCropGrowingOrGrown(int iCrop) const { return 0; }
	int GetNumFreePlots() const { return 0; }
	// In seconds.
	double GetTimeToGrowCropAmount(int iCount, int iCrop) const { return 0; }
	void CropSelectCallback(int iCrop) {}

	void SetDoorGfxPos(Door* pDoor) override;
	std::string GetFunctionalRoomBGName() override;
};
