#pragma once

#include "platform/base/ValueFwd.h"

class Person;
class Relationship;
class Room;

// Somebody moves in: the person, their own room and how they are related are saved as one. The records are
// made when they are asked for.
class AddPersonData : public Object
{
public:
	AddPersonData(Person* pPerson, Room* pRoom);
	~AddPersonData() override;

	void AddRelationship(Relationship* pRelationship);
	Person* GetPerson() const { return m_Person; }

	Value GetPersonParam() const;
	Value GetRoomParam() const;
	Value GetRelationshipsParam() const;

private:
	Ref<Person> m_Person;
	Ref<Room> m_Room;
	std::vector<Ref<Relationship>> m_aRelationships;
};
