#pragma once

class Room;
struct RoomStats;

// How a room comes to be: the player pays coins, the builders take their time (or jewels), and the finished
// room waits behind its door to be unlocked.
class RoomBuilding
{
public:
	enum BuildState : int
	{
		kiBuildStateNotBuilt = 0,
		kiBuildStateBuilding = 1,
		kiBuildStateLocked = 2, // finished, and waiting to be unlocked
		kiBuildStateComplete = 3,
	};

	// False when the coins are short. Whether the room may be built is for the caller to know.
	bool StartBuild();
	// The jewels that it takes to be done with the builders now.
	int CalcBuildSkipCost() const;
	// When the jewels are short the player is told so.
	bool CanSkipBuild(int iCost) const;
	// False, and free of charge, when the jewels are short or the builders have gone meanwhile.
	bool SkipBuild(int iCost);
	void FinishBuild(bool bSave = true);
	bool UnlockRoom();

	void SetBuilt();
	void SetLocked() { m_iBuildState = kiBuildStateLocked; }
	void SetUnBuilt();
	bool IsBuilt() const { return m_bBuilt; }
	bool IsUnlocked() const { return m_bBuilt; }
	// Takes the player's level as it is shown.
	void CheckConstructible(int iLevel);

	bool CanUnlockEarly() const { return m_bCanUnlockEarly; }
	bool CanShareRoomUnlock() const { return m_bCanShareUnlock; }
	int GetUnlockLevel() const { return m_iRoomUnlockLevel; }
	int GetBuildCost() const { return m_iBuildCost; }
	int GetSkipCost() const { return m_iSkipCost; }
	// In hours.
	double GetConstructionTime() const { return m_fConstructionTime; }
	// Coins, seconds and jewels. A family room's come from a table, and the others know their own.
	int GetCurrentConstructCost() const;
	double GetCurrentConstructTime() const;
	int GetCurrentConstructSkipFee() const;

	// These take RoomFlags3 of the saved record.
	virtual void SetupBuilt(uint32_t uiFlags3);
	void SetupBuilding(uint32_t uiFlags3, uint32_t uiBuildTimeStamp);
	// Once after loading: the work went on while the game was closed.
	void ProgressBuilding();
	// Every frame: counts down the construction or the upgrade.
	void UpdateBuilding(double fSeconds);

	// Building and upgrading share one note of when the work began. It is saved once.
	void StampWorkBegun();
	std::optional<uint32_t> TakeBuildTimeStamp();

	int m_iBuildState = kiBuildStateNotBuilt;
	bool m_bBuilt = false, m_bBuilding = false, m_bFinished = false, m_bCanConstruct = false;
	double m_fConstructionTimeRemaining = 0;

protected:
	explicit RoomBuilding(Room& room) : m_Room(room) {}
	~RoomBuilding() = default;

	// For the room's constructor, once the type is known: corridors stand at once, family rooms may be built.
	void InitBuildState();
	// On entering a room that has just been unlocked.
	void ShareRoomUnlockEvent();
	const std::string& GetFunctionalRoomShareImage() const { return m_ThumbName; }

	// Of a built-in room, from SetStates. A family room's price and time come from a table.
	int m_iRoomUnlockLevel = 0; // -1: never
	int m_iBuildCost = 0, m_iSkipCost = 0, m_iInitialSize = 0;
	double m_fConstructionTime = 0;
	bool m_bCanUnlockEarly = true, m_bCanShareUnlock = false;
	std::string m_ThumbName;

private:
	RoomStats GetConstruction() const;
	bool CallBuilders();
	bool SkipBuildInTutorial(int iCost);
	void ScheduleReadyNotice(int iSeconds) const;
	void RedrawDoorsInView();
	void ShowFunctionalRoomUnlockShareDialog();
	void EndFunctionalRoomUnlockShare();

	Room& m_Room;
	uint32_t m_uiBuildTimeStamp = 0;
	bool m_bSaveTimeStamp = false, m_bRoomJustUnlocked = false;
};
