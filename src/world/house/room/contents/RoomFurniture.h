#pragma once

#include "platform/base/ValueFwd.h"

class Bed;
class FurnitureObject;
class Person;
class Room;
class Sofa;

// The furniture of a room. What is put into storage stays on the list, but is neither shown nor counted.
class RoomFurniture
{
public:
	std::vector<Ref<FurnitureObject>> m_aFurniture;

	// It shows when it is drawn.
	void AddFurniture(FurnitureObject* pItem, bool bLoadImage = true);
	void RemoveFurniture(FurnitureObject* pItem);
	void UpdateFurnitureLayer(FurnitureObject* pItem, int iLayer);
	void DrawFurniture();
	void removeUpgradeButtons();

	const std::vector<Ref<FurnitureObject>>& GetFurniture() const { return m_aFurniture; }
	FurnitureObject* GetFurnitureByID(int iID) const;
	// What counts against the room's limit: moveable doors do not.
	int GetNumFurnitureInRoom() const;
	bool CanPlaceFurniture() const;
	int GetActiveCollection() const { return -1; }

	// An array of the records of all items.
	Value GetAllFurnitureAsServerList() const;
	// All of it goes into the next save. Asking clears the mark.
	void SetFurnitureDirty() { m_bFurnitureDirty = true; }
	bool FurnitureDirty() { return std::exchange(m_bFurnitureDirty, false); }

	// Stores what hangs or stands against the wall where a parent's door is. True when there was any.
	bool CheckForFurnitureOverDoors();
	void CheckFurnitureOverlapsSiblingsDoor(FurnitureObject*) {}

	// The first that is not in storage.
	Sofa* GetSofa() const;
	Bed* GetBed() const;
	void SetBedInUse(bool bInUse) { m_bBedOverlay = bInUse; }
	// Everybody but that person gets off the beds and seats.
	void RemoveAllPeopleFromFurniture(Person* pPerson = nullptr);

	// A stored pram counts too.
	FurnitureObject* GetPram() const;
	bool HasPram() const { return GetPram() != nullptr; }
	bool ContainsPram() const { return HasPram(); }
	// Prams are numbered from 1.
	FurnitureObject* CreatePram(int iPramNumber);

protected:
	explicit RoomFurniture(Room& room);
	~RoomFurniture();

	bool m_bCanPlaceFurniture = false; // a family room always can

private:
	Room& m_Room;
	bool m_bFurnitureDirty = false, m_bBedOverlay = false;
};
