#pragma once

#include "platform/base/Value.h"

// One change to the player's house on its way to the service, at once or through the journal.
class ServerDataObject
{
public:
	// The numbers stand in journal files.
	enum Type : int
	{
		SERVER_OBJECT_ADD_FURNITURE = 0,
		SERVER_OBJECT_DELETE_FURNITURE = 1,
		SERVER_OBJECT_ADD_MEMENTO = 2,
		SERVER_OBJECT_DELETE_MEMENTO = 3,
		SERVER_OBJECT_UPDATE_PET_DATA = 4,
		SERVER_OBJECT_ADD_PERSON = 5,
		SERVER_OBJECT_DELETE_PERSON = 6,
		SERVER_OBJECT_RELATIONSHIP = 7,
		SERVER_OBJECT_UPDATE_PERSON = 8,
		SERVER_OBJECT_UPDATE_ACHIEVEMENTS = 9,
		SERVER_OBJECT_FRIEND_ID = 10,
		SERVER_OBJECT_HOUSE_NAME = 11,
		SERVER_OBJECT_SAVE_DATA = 12,
		SERVER_OBJECT_SAVE_DATA_PLAYER_STATS = 13,
		SERVER_OBJECT_SAVE_DATA_NEW_FURNITURE = 14,
		SERVER_OBJECT_SAVE_DATA_ROOMS = 15,
		SERVER_OBJECT_SAVE_DATA_FUNC_OBJECT = 16,
		SERVER_OBJECT_SAVE_DATA_UPDATED_FURNITURE = 17,
		SERVER_OBJECT_SAVE_DATA_PLOTS = 18,
		SERVER_OBJECT_SAVE_DATA_INVENTORY = 19,
		SERVER_OBJECT_SAVE_DATA_UNLOCKS = 20,
		SERVER_OBJECT_SAVE_DATA_QUESTS = 21,
		SERVER_OBJECT_SAVE_DATA_PREMIUM_PURCHASES = 22,
		SERVER_OBJECT_SAVE_DATA_PREMIUM_PURCHASES_V2 = 23,
		SERVER_OBJECT_SAVE_DATA_PREMIUM_PURCHASES_V3 = 24,
		SERVER_OBJECT_SAVE_DATA_PREMIUM_REWARD_V1 = 25,
		SERVER_OBJECT_IMPORT_FAMILY = 26,
		SERVER_OBJECT_NOTIFICATIONS = 27,
		SERVER_OBJECT_GIFT = 28,
		kiNumTypes
	};

	ServerDataObject(int iType, Value data) : m_iType(iType) { AddObject(std::move(data)); }
	void AddObject(Value data) { m_aDataObjects.push_back(std::move(data)); }

	// Queues the request of its type and gives its id: -1 when there is none, or when it is refused.
	int UploadServerDataObject(std::function<void(int)> onResult = {},
							   std::function<void(const Value&)> onData = {}) &&;
	// False for an object that no request can carry: of an unknown type, or short of data.
	bool CanBeUploaded() const;
	// Of the request that carries one that can.
	int GetRequestCode() const;

	// As a journal file holds it, with those that belong to the same deed.
	std::string Pack(std::span<const ServerDataObject> aMore = {}) const;
	// None for other bytes; the fault then says how far the reading came.
	enum class Fault
	{
		kCompression,
		kContent,
	};
	static std::vector<ServerDataObject> Unpack(std::string_view sBytes, Fault& fault);

	std::vector<Value> m_aDataObjects;
	int m_iType;
	// Whose it is: stamped when it goes into the journal.
	double m_UserID = -1;
	bool m_Service = false;
	// The address of the service that it is for, and who had played there last by then. Older journals don't
	// say.
	std::optional<std::string> m_sAddress, m_sLastDevice;

private:
	Value ToValue() const;
	static ServerDataObject FromValue(Value& record);
};
