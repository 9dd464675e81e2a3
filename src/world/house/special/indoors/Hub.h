#pragma once

#include "world/house/special/SpecialRoom.h"

class SlotMachine;

// The corridor behind the entrance hall, which leads to the west wing. An old slot machine stands in it, at
// first in its box.
class Hub : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;

	// Its box has been opened: the first spin is on the house.
	void RevealSlotMachine();

	void spriteSheetLoaded() override;
	void FurnishAtHome() override;
	void EnterAtHome() override;
	void ExitAfterFade() override;
	bool MouseUpHandler(const classic::Event& event) override;

private:
	void AddSlotMachine();

	Weak<SlotMachine> m_pSlotMachine;
	bool m_bFurnished = false; // with the machine or its box
};
