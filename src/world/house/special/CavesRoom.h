#pragma once

#include "world/house/special/SpecialRoom.h"

class MiningMachine;

// The crystal caves under the orchard: one room that is set up anew for every chamber of the maze.
// Not built yet: there is one bare chamber, with the ladder back up.
class CavesRoom : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;

	// The view moves there when the screen is black.
	bool SetRoomOffsetXDelay(double fOffset, bool bClamp = true);

	MiningMachine* GetMiningMachine() const { return nullptr; }
	void AddMiningMachine(double fSeconds) {}

	void SetupBeforeDisplay() override;
	void EnterBeforeFade() override;

private:
	int m_fChangeOffsetAfterFadeX = 0;
};
