#pragma once

#include "world/house/special/grounds/GrowingRoom.h"

class Tree;

// The fruit trees beyond the garden: four, and beyond the bush four more and the mound above the crystal
// caves.
class Orchard : public GrowingRoom
{
public:
	static constexpr int UNLOCK_EXTENSION_AMOUNT = 100000;
	static constexpr int kiNumTrees = 8;

	Orchard(uint32_t uiID, const std::string& sName, int iType);

	Tree& GetTree(int iIndex) const;
	// These three leave fertilized trees out. A crop is a row of the fruit table, or its inventory id.
	int GetNumTreesGrowing() const;
	int GetNumTreesReady() const;
	bool GetIsTreePlanted(int iCrop) const;
	// In seconds; 0 for a crop that no tree bears.
	double GetTimeForTreeToGrow(int iCrop) const;

	void EnterBeforeFade() override;
	void EnterAtHome() override;
	void Update(double fSeconds) override;
	bool MouseUpHandler(const classic::Event& event) override;
	void SetDoorGfxPos(Door* pDoor) override;
	std::string GetFunctionalRoomBGName() override
	{
		return Background(IsExtended() ? "ORCHARD_01" : "ORCHARD_00");
	}

protected:
	void DrawAfterDoors() override;

private:
	int CountTrees(int iState) const;
	const Planting* TreeOf(int iCrop) const;
	void Introduce();
	void WatchFirstWatering(double fSeconds);
	void Tend(Tree& tree);

	bool m_bIntroduced = false;
	std::optional<double> m_fWateredTimer; // while the ghost waits for the first watering
};
