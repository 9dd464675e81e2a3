#pragma once

#include "world/house/special/SpecialRoom.h"

class StableSlot;

// Where the horses live, once a quest has fixed it up. Its three stalls are of its sheet, and come and go
// with that.
class StablesRoom : public SpecialRoom
{
public:
	StablesRoom(uint32_t uiID, const std::string& sName, int iType);

	// Into the stall that was tapped last, or else a free one. False when there is none.
	bool AddHorse(int iBreed);
	const std::vector<Ref<StableSlot>>& GetSlots() const { return m_Slots; }

	std::string GetFunctionalRoomBGName() override;
	void spriteSheetLoaded() override;
	void EnterAtHome() override;
	void Update(double fSeconds) override;
	void ExitAfterFade() override;

protected:
	~StablesRoom() override;

private:
	static bool IsFixedUp();
	// True when the stalls have just been put up.
	bool LoadSlots();
	void StallTapped(int iStall);

	std::vector<Ref<StableSlot>> m_Slots;
	int m_iActiveSlot = 0;
	bool m_bSpriteSheetLoaded = false;
};
