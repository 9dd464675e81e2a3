#pragma once

class Person;
class Room;

// Whose room it is and what it is called: the side of a room that the label on the HUD shows.
class RoomNames
{
public:
	// Cleared from outside before SetOwner names the room anew.
	Weak<Person> m_RoomOwner;

	// A room takes one owner, and is named after them. Built-in rooms take none.
	void SetOwner(Person* pPerson);
	Person* GetOwner() const { return m_RoomOwner; }
	bool IsHouseOwnersRoom() const;
	void RemoveDeathDate() { m_RoomDates.clear(); }

	const std::string& GetRoomName() const { return m_RoomName; }
	const std::string& GetRoomDesc() const { return m_RoomDesc; }
	const std::string& GetRoomDates() const { return m_RoomDates; }
	const std::string& GetStoredRoomName() const { return m_roomNameStore; }
	// The name by which the makeover table knows the room, whatever it is called now.
	std::string GetFunctionalRoomName() const;
	// A built-in room is nameless until it is built; this gives it its name.
	void SetupPersitantRoomNames();

	// The name, the owner's nickname and the years of a dead owner, as far as there are any.
	std::vector<std::string> GetRoomLabels() const;
	void SetRoomLabelsDisabled(bool bDisabled) { m_bRoomLabelsDisabled = bDisabled; }

protected:
	RoomNames(Room& room, std::string sName);
	~RoomNames();

	// The fixed name of a room whose name changes; empty for all others.
	virtual std::string GetChangedRoomOriginalName() const { return {}; }

	std::string m_RoomName, m_roomNameStore;

private:
	Room& m_Room;
	std::string m_RoomDesc, m_RoomDates;
	bool m_bRoomLabelsDisabled = false;
};
