#pragma once

#include "platform/base/ValueFwd.h"

class House;
class Room;
class Rubbish;

// The dirt of the whole house: it comes in floods, is counted for the quests, and wobbles to be noticed. The
// rooms place their own pieces.
class RubbishManager : public Single<RubbishManager>
{
public:
	RubbishManager();
	~RubbishManager() override;

	// The dirt of the house before it is forgotten.
	void SetHouse(House* pHouse);
	// The rooms' records bring the dirt back, so these two have nothing to do.
	void Initialise() {}
	bool InitFromServerData(const Value& document) { return true; }
	// Once the tutorial is over.
	void Enable() { m_bEnabled = true; }
	void Update(double fSeconds);

	// For the rooms.
	Rubbish* AllocRubbish(int iType = -1, bool bOnFloor = false);
	// It does not count as cleaned.
	void DestroyRubbish(const Rubbish* pPiece);
	// Drops the pieces that are marked destroyed, and counts them unless they were a neighbour's.
	void NotifyRubbishDestroyed();

	// Fills every built room with new dirt. In a neighbour's house each gets one piece, and nothing is saved.
	void FloodHouseWithRubbish(bool bOwnHouse = true);
	// For the robot and the house sitter, who pay for it themselves. Gives the number of pieces.
	int CollectAllRubbish(bool = true);
	// The tutorial's pieces: three to learn on, and the rest when it ends.
	void SpawnStartingRubbish();
	void SpawnSecondStartingRubbish();

	bool IsHouseClean() const { return numRubbishInUnlockedRooms() == 0; }
	int numRubbishInUnlockedRooms() const;
	// Since the app started.
	uint32_t GetNumDirtCleaned() const { return m_iNumCleaned; }
	// The pieces that the house sitter would have cleaned over so many more days.
	int CalcMissedRubbishXP(int iExtraDays) const;

private:
	std::vector<Room*> RoomsThatGetDirty() const;

	Weak<House> m_House;
	std::vector<Ref<Rubbish>> m_aRubbish;
	uint32_t m_iNumCleaned = 0;
	double m_rubbishWobbleTimer = 0;
	bool m_bEnabled = false;
};
