/*
 * Gathers a person, a room and any number of relationships, and turns them into Values for the
 * service. The objects are read when a getter is called, not when they are added.
 */
#include "server/gamedata/AddPersonData.h"

#include "family/Person.h"
#include "family/Relationship.h"
#include "house/Room.h"
#include "platform/base/Value.h"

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
	// Made an array at once, so that nobody's relationships give an empty list.
	Value records = Value::array();
	for (const Relationship* pRelationship : m_aRelationships)
		records.push_back(pRelationship->GetAsServerDataObject());
	return records;
}
