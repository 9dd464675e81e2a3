#pragma once

#include "platform/base/ValueFwd.h"

class Room;

// What is saved of a room: all of it the first time, and from then on what has changed since.
class RoomRecord
{
public:
	// Null when there is nothing to save. What it gives counts as saved, so it must be sent.
	Value GetAsServerDataObject();
	// The room as it is now counts as saved.
	void StoreServerDataObject();
	// For "DustNumber" and "BankMoney", which a save can set in all rooms at once: this one counts as saved.
	void StoreSavedValue(const char* sKey, int iValue);

	uint32_t GetRoomFlags() const;
	uint32_t GetRoomFlags2() const { return 0; }
	uint32_t GetRoomFlags3() const;
	uint32_t GetRoomFlags4() const { return 0; }
	// Wallpaper and flooring from the saved words.
	bool LoadDecor(uint32_t uiFlags1, uint32_t uiFlags2);

	// While the player tries out decor that isn't bought, nothing of the room is saved.
	void DisableServerSaving() { m_bServerSavingDisabled = true; }
	void EnableServerSaving(bool bSaveNow = false);
	// False for the rooms of the second home.
	bool ShouldSave() const { return m_bShouldSave; }
	void SetShouldSave(bool bSave) { m_bShouldSave = bSave; }

protected:
	explicit RoomRecord(Room& room);
	~RoomRecord();

	bool m_bServerSavingDisabled = false;

private:
	Value CreateServerDataObject() const;
	Value ChangesIn(const Value& record);

	Room& m_Room;
	std::unique_ptr<Value> m_serverDataObject; // the full record as the service knows it
	bool m_bShouldSave = true;
};
