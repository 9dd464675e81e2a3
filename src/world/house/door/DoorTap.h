#pragma once

class Door;
class HudDoorContextMenu;
struct Purchase;

// What a tap on a door does: it leads through, opens the door's menu, or has the ghost say why the door is
// shut and what would open it.
class DoorTap
{
public:
	// A point of the room.
	bool IsInside(double x, double y) const;
	// True when the tap was on the door, whatever came of it.
	bool TestInput(double x, double y);
	void DoorInstanceClicked();
	void ShowDoorMenu();
	// Only the variant with corridors has such buttons; here rooms are built from the menu.
	void ShowConstructButton() {}

	// A locked door ignores taps.
	void Lock(bool bLocked) { m_bLocked = bLocked; }
	bool IsLocked() const { return m_bLocked; }

	// The dynamite at the orchard's hatch has gone off.
	void OpenCaveEntrance();

protected:
	explicit DoorTap(Door& door);
	~DoorTap();

private:
	void ExplainShutDoor();
	void EarlyUnlockAnswered(int iAnswer);
	bool UnlockEarly();
	void FriendsDoorClicked();
	void CaveDoorClicked();
	void TNTAnswered(int iAnswer);
	Purchase HatchPurchase();
	bool BlowHatch();
	void BlastChamberDoor();
	bool UnlockChamber();
	bool NeedsMenu() const;

	Door& m_Door;
	Weak<HudDoorContextMenu> doorMenu;
	bool m_bLocked = false;
	bool m_bTNTActive = false; // the dynamite is bought and burning
};
