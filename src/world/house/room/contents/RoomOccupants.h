#pragma once

#include <bitset>

#include "engine/utility/Vec2F.h"
#include "world/character/parts/GiveWay.h"
#include "world/house/room/RoomConstants.h"

class Character;
class Critter;
class Door;
class Person;
class Pet;
class Room;
class Sprite;
namespace display {
class Node;
}

// Who is in a room just now: people, pets and at most one critter; where they may stand, and who is in front
// of whom.
class RoomOccupants
{
public:
	// The band in which people walk: this far from either end of the room, and between these heights.
	int m_iRoomCharacterMinY = RoomConstants::kiRoomCharacterMinY;
	int m_iRoomCharacterMaxY = RoomConstants::kiRoomCharacterMaxY;
	int m_iRoomInnerStepX = RoomConstants::kiRoomWallInnerStepX + 15;
	void ConstrainPositionForRoom(Vec2F& vPoint) const;

	// Through the door if there is one, else at the spot, else at the usual place.
	virtual void AddPersonToRoom(Person* pPerson, Door* pDoor = nullptr, std::optional<Vec2F> vSpot = {});
	void RemovePersonFromRoom(Person* pPerson, bool bStayActive = false);
	const std::vector<Ref<Person>>& GetPeoplePresent() const { return m_aPeoplePresent; }
	// The house owner, while they are in this room.
	Person* GetPlayerPerson() const;
	Character* GetPlayerCharacter() const;
	void HideLabelsOfOthers(const Person* pPerson);

	void AddPetToRoom(Pet* pPet, Door* pDoor = nullptr, std::optional<Vec2F> vSpot = {});
	void RemovePetFromRoom(Pet* pPet);
	void UpdatePetLayer(Pet* pPet);
	const std::vector<Ref<Pet>>& GetPetsPresent() const { return m_aPetsPresent; }

	void AddCritter(Critter* pCritter);
	void RemoveCritter(Critter* pCritter);
	Critter* GetCritterPresent() const { return m_CritterPresent; }

	void ChangePersonRenderLayer(Person* pPerson, int iFromLayer, int iToLayer);
	// It hides whoever stands further back than its foot, while it is on a layer with people.
	void StandAmongPeople(Sprite* pThing, double fFootY);
	// Has the people, pets and whatever else stands in a layer put on top of all else in it, the nearest
	// last, before the frame is drawn: many may move in one frame, and many pictures arrive.
	void DepthSortPeopleInLayer(int iLayer);
	// What the frame would do.
	void SortLayers();

	// Somebody is on their way here to tend a need. The room stays reserved for a while after they arrive.
	void Reserve(bool bReserve);
	bool Reserved() const { return m_bReserved; }

	// A place between the walls, left to chance.
	Vec2F AnywhereOnFloor() const;

protected:
	explicit RoomOccupants(Room& room);
	~RoomOccupants();

	void UpdateReservation(double fSeconds);
	void KeepLabelsApart();
	void ForgetOccupants();

private:
	friend class RoomDisplay;
	void ShowOccupants();
	void HideOccupants();
	void ShowPerson(Person& person, int iLayer);
	void ShowCritter();
	void SortLayer(int iLayer);
	void PutOnLayer(display::Node* pNode, int iLayer);
	Vec2F EntryPosition(const Door& door) const;

	struct Standing
	{
		double fFloorY;
		int iOrder; // decides between those who stand level
		display::Node* pNode;
	};

	Room& m_Room;
	std::vector<Ref<Person>> m_aPeoplePresent;
	std::vector<Ref<Pet>> m_aPetsPresent;
	Weak<Critter> m_CritterPresent;
	std::vector<Character*> m_aNearestFirst; // both kept, so that a frame allocates nothing
	GiveWay m_GiveWay;
	std::vector<std::pair<Ref<Sprite>, double>> m_aScenery;
	std::vector<Standing> m_aObjectsInLayer; // kept, so that a step of a walk allocates nothing
	std::bitset<RoomConstants::kiNumRoomLayers> m_Unsorted;
	double m_fRoomReserveTimer = 0;
	bool m_bReserved = false;
};
