/*
 * Gathers what one AddPerson save needs: the Refs hold the person, room and relationships, and
 * each getter builds its record from them anew, so every relationship must be added before
 * GetRelationshipsParam is asked.
 */
#include "online/server/gamedata/AddPersonData.h"

#include "platform/base/Value.h"
#include "world/family/Person.h"
#include "world/family/Relationship.h"
#include "world/house/room/Room.h"

AddPersonData::AddPersonData(Person* pPerson, Room* pRoom) : m_Person(pPerson), m_Room(pRoom) {}

AddPersonData::~AddPersonData() = default;

void AddPersonData::AddRelationship(Relationship* pRelationship)
{
	m_aRelationships.push_back(pRelationship);
}

Value AddPersonData::GetPersonParam() const { return m_Person->GetAsServerDataObject(); }

Value AddPersonData::GetRoomParam() const { return m_Room->GetAsServerDataObject(); }

Value AddPersonData::GetRelationshipsParam() const
{
	// Made an array at once, so that no relationships give [] and not null.
	Value records = Value::array();
	for (const Relationship* pRelationship : m_aRelationships)
		records.push_back(pRelationship->GetAsServerDataObject());
	return records;
}
