#pragma once

#include "world/house/room/Room.h"

// A room that every house has. It is not papered and floored like a family member's, but shows one whole
// picture.
class SpecialRoom : public Room
{
public:
	using Room::Room;

	void SetupBuilt(uint32_t uiFlags3) override;

protected:
	static constexpr int kiLevelExtended = 2; // of the gardens, once the player has doubled them
	static std::string Background(const std::string& sName) { return "room/backgrounds/" + sName + ".jpg"; }

	void DrawRoom(bool bLoad = false) override;
	// The level of a special room only says how wide it is.
	void SetLevel(int iLevel);
	// For good, whatever a saved record says.
	void KeepLevel(int iLevel);
	// As any room does, but those of the rear wall further to the right.
	void PlaceDoor(Door* pDoor, int iRearShift);

private:
	std::optional<int> m_iKeptLevel;
};
