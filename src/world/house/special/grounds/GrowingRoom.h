#pragma once

#include "service/Value.h"
#include "world/house/special/SpecialRoom.h"

class BushWobble;
class Planting;

// The garden or the orchard: things grow in it, and beyond a bush lies a second half that can be bought.
class GrowingRoom : public SpecialRoom
{
public:
	bool IsExtended() const { return m_iUpgradeLevel == kiLevelExtended; }
	// It comes before the room's own record, and so also reaches what still lies beyond the bush.
	void RestoreFromServerDataObject(const Value& plots);
	// Appends the records of what has changed.
	void AddPlotsToArray(Value& plots);
	// All that is growing is ripe at once.
	void GrowAll();

	void SetupBuilt(uint32_t uiFlags3) override;
	void spriteSheetLoaded() override;
	void Enter() override;
	void FurnishAtHome() override;
	void EnterAtHome() override;
	void Exit() override;
	void UpdateLoop(double fSeconds) override;
	void Update(double fSeconds) override;

protected:
	struct Extension
	{
		const char *pName, *pSheet;
		int iCoins;
		int iMessage;			 // with which the ghost offers it
		size_t iPlantingsBefore; // how many are in play without it
	};

	GrowingRoom(uint32_t uiID, const std::string& sName, int iType, const Extension& extension);
	~GrowingRoom() override;

	void DrawAfterDoors() override;
	// Not on a visit, behind the camera or a dialog, beside an open menu, or during a search.
	bool MayTend() const;
	void HideInfo();
	void Report(const Planting& planting, uint32_t uiTaskKind, int iAmount);

	std::vector<Ref<Planting>> m_aPlantings;
	bool m_bAnyRestored = false;

private:
	void FollowExtension();
	void NoEntryClicked(display::TouchEvent& event);
	void OfferExtension();
	bool Extend();

	Extension m_Extension;
	Ref<BushWobble> m_pBush;
};
