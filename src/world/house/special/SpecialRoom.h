#pragma once

#include "world/house/room/Room.h"

// A room that every house has. It is not papered and floored like a family member's, but shows one whole
// picture.
class SpecialRoom : public Room
{
public:
	// Its working objects are made with it.
	SpecialRoom(uint32_t uiID, const std::string& sName, int iType);

	void SetupBuilt(uint32_t uiFlags3) override;

protected:
	static constexpr int kiLevelExtended = 2; // of the gardens, once the player has doubled them
	static std::string Background(const std::string& sName) { return "room/backgrounds/" + sName + ".jpg"; }

	// The player is looking for somebody or something: the room keeps its tips and its own taps to itself.
	static bool IsSearchOn();
	static void StartQuest(uint32_t uiQuest);
	// The ghost gives that tip, if he never has.
	static void TellOnce(int iMessage);
	// Whether a release ends a tap, not a drag, on that object, and isn't there to close somebody's menu. The
	// press is used up if so.
	bool TakeTapOn(GameObject* pObject, const classic::Event& release);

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
