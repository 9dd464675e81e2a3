#pragma once

#include "platform/base/ValueFwd.h"

class PlayerStats;

// The player's record at the service: read from the house document, and saved as the difference to what the
// service is known to hold. Jewels go their own way (PlayerJewels).
class PlayerRecord
{
public:
	bool InitFromServerData(const Value& document);
	// Nothing can be saved before it is known what the service holds.
	bool IsServerDataObjectReady() const { return m_pSnapshot != nullptr; }

	// What has changed, or null when nothing has; for a new player the whole record. The times in it are
	// handed out once.
	Value GetAsServerDataObject();
	// In a neighbour's house only coins are saved.
	Value GetAsServerDataObjectVisitingMode() const;
	// The values as they are now count as saved.
	void StoreServerDataObject();
	Value CreateServerDataObject(bool bZeroTimes) const;

	// The inventory is back; none of the player's values is kept there.
	void RestoreFromInventory() {}

protected:
	explicit PlayerRecord(PlayerStats& player);
	~PlayerRecord();
	void ForgetRecord();

private:
	void ReadTimes(const Value& record);
	void TakeTimes(Value& delta);
	Value CurrentValues() const;

	PlayerStats& m_Player;
	std::unique_ptr<Value> m_pSnapshot;
	bool m_bSaveFirstLoginTime = false;
};
