#pragma once

#include "world/house/special/SpecialRoom.h"

class CaveRoomDoor;
class MiningMachine;

// The crystal caves under the orchard: one room that is set up anew for every chamber of the maze.
class CavesRoom : public SpecialRoom
{
public:
	CavesRoom(uint32_t uiID, const std::string& sName, int iType);

	// The view moves there when the screen is black.
	bool SetRoomOffsetXDelay(double fOffset, bool bClamp = true);

	MiningMachine* GetMiningMachine() const { return m_pMiningMachine; }
	// In place of any other, and in whatever chamber is shown; from then on it stands in the first.
	void AddMiningMachine(double fSeconds);
	void RemoveMiningMachine();

	void PostLoadInit() override;
	void UpdateLoop(double fSeconds) override;
	void SetupBeforeDisplay() override;
	void EnterBeforeFade() override;
	void spriteSheetLoaded() override;
	void FurnishAtHome() override;
	void Enter() override;
	void ExitAfterFade() override;
	bool MouseUpHandler(const classic::Event& event) override;

protected:
	~CavesRoom() override;

private:
	void AddCaveDoor(const CaveRoomDoor& door);
	void AddDecor();
	void AddFinds();
	void ClearChamber();

	int m_fChangeOffsetAfterFadeX = 0;
	Ref<MiningMachine> m_pMiningMachine;
	// Of the chamber that is shown.
	std::vector<Ref<GameObject>> m_aFinds;
	std::vector<Ref<Sprite>> m_backgroundDetail;
	Weak<Sprite> m_colourOverlay;
};
