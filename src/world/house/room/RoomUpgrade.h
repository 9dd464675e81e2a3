#pragma once

class FallingObjectManager;
class ProgressBar;
class Room;

// A family room grows twice, from basic to comfort to luxury: for coins and half a day or a day of falling
// dust it becomes wider and earns more rent.
class RoomUpgrade
{
public:
	// In coins, from that level to the next.
	int GetUpgradeCost(int iLevel) const;
	// In jewels.
	int GetUpgradeSkipFee() const;
	// False when the coins are short. Whether the room may be upgraded is for the caller to know.
	bool UpgradeRoom();
	// False, and free of charge, when the jewels are short or the upgrade has ended meanwhile.
	bool SkipUpgradePeriod();
	// The room keeps its width.
	void SetUpgradeLevel(int iLevel) { m_iUpgradeLevel = iLevel; }
	// The countdown of the next level, from its beginning: for an upgrade that starts, or was saved running.
	void StartUpgradeCountdown();
	void BeginUpgradeRoomDust();

	// Family rooms go from 0 to 2; for the others it is their size.
	int m_iUpgradeLevel = 0;
	bool m_bUpgrading = false;
	// Only while an upgrade runs. It is never on the screen: the room panel shows its time.
	Ref<ProgressBar> m_pProgressBar;

protected:
	explicit RoomUpgrade(Room& room);
	~RoomUpgrade();

	// From UpdateLoop, in every room: completes an upgrade whose time is up, as soon as it can be announced.
	void UpdateUpgradeLoop(double fSeconds);
	// From Update, in the current room: lets the dust fall, and completes without the wait.
	void UpdateUpgrade(double fSeconds);
	// From Exit and Destroy.
	void EndUpgradeRoomDust();

private:
	bool UpgradeTimeIsUp() const;
	void CompleteUpgrade();
	void RaiseLevel();
	void DropDebris();

	Room& m_Room;
	double m_fUpgradeNotificationTimer = 0, m_DropTimer = 0;
	Ref<FallingObjectManager> m_FallingObjectManager;
};
