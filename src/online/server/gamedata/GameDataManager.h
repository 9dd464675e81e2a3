#pragma once

#include "online/server/gamedata/SaveJournal.h"
#include "platform/base/ValueFwd.h"

class AddPersonData;
class FurnitureObject;
class Memento;
class Relationship;

// Whatever is to be saved is handed in here. With local saving on it goes into the journal, otherwise to the
// service at once. Loading a house begins here too.
class GameDataManager : public Single<GameDataManager, SaveJournal>
{
public:
	// The whole save. Gives the id of its request; -1 when it went into the journal, or was dropped in a
	// neighbour's house.
	int UpdateSaveData(Value save, bool bAllowWhileVisiting = false);

	// ---- Single changes. Those of a neighbour's house are dropped.

	void SaveFurnitureObject(FurnitureObject* pFurniture);
	void DeleteFurnitureObject(FurnitureObject* pFurniture);
	void UpdateMemento(Memento* pMemento);
	void DeleteMemento(int iMemento);
	void UpdatePets(Value records);
	void AddPerson(AddPersonData* pData);
	// Everybody who is in the house now, for a family that was read from a file.
	void ImportFamily();
	// The callback hears of success at once.
	void DeletePeople(const std::vector<uint32_t>& aPeople, const std::function<void(int)>& callback);
	void AddRelationship(Relationship* pRelationship);
	// Nothing happens for null.
	void EditPerson(Value record);
	// Nothing to do: rooms travel in the whole save.
	void SaveRoom(const Value& record) {}
	void SaveAchievements(Value records);
	void AddFriendID(const std::string& sSocialID);
	// Word to neighbours, and what they are sent, wherever the player is.
	void NotifyNeighbours(Value notifications);
	// The service is to hear that it is taken. What it brings belongs into the next save.
	void AcceptGift(Value record);
	// Never journalled, since only the service knows whether the name is free. The callback gets its reply,
	// unless the player thinks of a newer name before it comes.
	void ChangeHouseName(const std::string& sName, std::function<void(const Value&)> callback = {});
	// The name to which the service had no time to answer before the game ended. Asked when the house has
	// just come from the service: where that calls it by a newer name, there is none.
	std::optional<std::string> FindUnansweredHouseName();

	// ---- The first two steps of loading a house; GetHouseData takes the last

	// Takes the house's name and loads what its people wear.
	void AddHouseData(const Value& document, std::function<void()> onLoaded);
	// Restores the inventory, makes the built-in rooms and loads the decor.
	void SetupFromHouseData(const Value& document, std::function<void()> onLoaded);

	std::string m_houseName;

private:
	void Save(ServerDataObject object);
	void SaveChange(ServerDataObject object);
	void SaveOfHouse(ServerDataObject object);
	void SplitSaveData(Value save);
	void UploadSplitObject(int iChunkSize, Value list, int iType);
	void AskForHouseName(const std::string& sName);
	void HouseNameAnswered(const std::string& sName, const Value& answer);

	int m_iNotified = 0, m_iNameRequest = -1;
	std::function<void(const Value&)> m_OnHouseNamed;
};
