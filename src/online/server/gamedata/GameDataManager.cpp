/*
 * Turns what happens in the house into typed ServerDataObjects and sends them into the journal or
 * to the service. The private savers build on each other: SaveOfHouse drops a change on a visit,
 * SaveChange follows it with SaveGame or WriteDeed, and Save chooses the way by USE_LOCAL_SAVING.
 * A new house name bypasses them and is uploaded directly, with its open questions kept in
 * KnownHouses until the service has answered the newest. For loading, AddHouseData sets
 * m_houseName, which FindUnansweredHouseName then compares with those stored names.
 */
#include "online/server/gamedata/GameDataManager.h"

#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "engine/utility/LocalStorage.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "game/play/PlayerPrompts.h"
#include "goals/mementoes/Memento.h"
#include "online/server/ServerManager.h"
#include "online/server/gamedata/AddPersonData.h"
#include "online/server/gamedata/GetHouseData.h"
#include "online/server/gamedata/KnownHouses.h"
#include "online/server/gamedata/ServerDataObject.h"
#include "platform/base/Clock.h"
#include "platform/base/Members.h"
#include "world/family/FamilyManager.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/House.h"

using enum ServerDataObject::Type;

void GameDataManager::Save(ServerDataObject object)
{
	if (GameConfig::USE_LOCAL_SAVING)
		SaveServerObject(std::move(object));
	else
		std::move(object).UploadServerDataObject();
}

// ---- The whole save

int GameDataManager::UpdateSaveData(Value save, bool bAllowWhileVisiting)
{
	if (QMR::m_bVisitingMode && !bAllowWhileVisiting)
		return -1;
	if (!GameConfig::USE_LOCAL_SAVING) {
		// A callback that was set for an earlier save is cleared before this one goes out.
		ServerManager::Instance()->SetSaveGameCallback(nullptr);
		return ServerDataObject(SERVER_OBJECT_SAVE_DATA, std::move(save)).UploadServerDataObject();
	}
	if (GameConfig::SPLIT_SAVE_DATA)
		SplitSaveData(std::move(save));
	else
		Save({SERVER_OBJECT_SAVE_DATA, std::move(save)});
	// Comes after the last piece, so that one deed covers the whole save.
	WriteDeed();
	return -1;
}

void GameDataManager::SplitSaveData(Value save)
{
	// In the order in which they are to arrive.
	const struct
	{
		// The member of the save, the type its pieces are sent under, and how many entries go into
		// a piece. QuestData and QuestProgress share one type.
		const char* sKey;
		int iType, iChunkSize;
	} aLists[] = {
		{"NewFurniture", SERVER_OBJECT_SAVE_DATA_NEW_FURNITURE, 0},
		{"Rooms", SERVER_OBJECT_SAVE_DATA_ROOMS, GameConfig::SAVE_ROOMS_SPLIT},
		{"FunctionalObjects", SERVER_OBJECT_SAVE_DATA_FUNC_OBJECT, GameConfig::SAVE_FUNC_OBJ_SPLIT},
		{"UpdatedFurniture", SERVER_OBJECT_SAVE_DATA_UPDATED_FURNITURE, GameConfig::SAVE_FURNITURE_SPLIT},
		{"Plots", SERVER_OBJECT_SAVE_DATA_PLOTS, GameConfig::SAVE_PLOT_SPLIT},
		{"Inventory", SERVER_OBJECT_SAVE_DATA_INVENTORY, GameConfig::SAVE_INVENTORY_SPLIT},
		{"Unlocks", SERVER_OBJECT_SAVE_DATA_UNLOCKS, GameConfig::SAVE_UNLOCKS_SPLIT},
		{"QuestData", SERVER_OBJECT_SAVE_DATA_QUESTS, GameConfig::SAVE_QUEST_SPLIT},
		{"QuestProgress", SERVER_OBJECT_SAVE_DATA_QUESTS, GameConfig::SAVE_QUEST_SPLIT},
		{"PremiumPurchases_v2", SERVER_OBJECT_SAVE_DATA_PREMIUM_PURCHASES_V2, 0},
		{"PremiumPurchases_v3", SERVER_OBJECT_SAVE_DATA_PREMIUM_PURCHASES_V3, 0},
		{"PremiumRewards_v1", SERVER_OBJECT_SAVE_DATA_PREMIUM_REWARD_V1, 0},
	};

	// Before them, in one piece, whatever else the save holds.
	Value rest = Value::object();
	// Members for which FlagOf is false are left out. The listed ones stay in the save untouched,
	// because the last loop still has to move them from there.
	for (auto& [sKey, part] : save.items())
		if (FlagOf(part) && !std::ranges::count(aLists, sKey, [](const auto& list) { return list.sKey; }))
			rest[sKey] = std::move(part);
	if (!rest.empty())
		Save({SERVER_OBJECT_SAVE_DATA_PLAYER_STATS, std::move(rest)});
	// ListOf is asked first, so a list that is missing or empty sends nothing, and save[...] can't
	// add a null member.
	for (const auto& list : aLists)
		if (!ListOf(save, list.sKey).empty())
			UploadSplitObject(list.iChunkSize, std::move(save[list.sKey]), list.iType);
}

// A size of 0 or less leaves the list in one piece.
void GameDataManager::UploadSplitObject(int iChunkSize, Value list, int iType)
{
	// With 250 entries and a size of 100 the pieces hold 100, 100 and 50. An empty list in one
	// piece gives a step of 0, but then the loop doesn't begin, so it can't run forever.
	const size_t iStep = iChunkSize > 0 ? iChunkSize : list.size();
	for (size_t iStart = 0; iStart < list.size(); iStart += iStep) {
		// Each piece is an object with its entries under "data", even when the list goes whole.
		Value part = {{"data", Value::array()}};
		for (size_t i = iStart; i < std::min(iStart + iStep, list.size()); ++i)
			part["data"].push_back(std::move(list[i]));
		Save({iType, std::move(part)});
	}
}

// ---- Single changes

// What it cost, or earned, comes with the next save, and the two belong into one file.
void GameDataManager::SaveChange(ServerDataObject object)
{
	// The change is handed in before SaveGame, so that it stands ahead of the save that belongs to
	// it. Where the game may not save now, the deed is written with the change alone.
	Save(std::move(object));
	if (GameMain::Instance()->MaySave())
		SaveGame();
	else
		WriteDeed();
}

// Ids are each house's own: what happens at a neighbour's would land on the player's people and furniture.
void GameDataManager::SaveOfHouse(ServerDataObject object)
{
	if (!QMR::m_bVisitingMode)
		SaveChange(std::move(object));
}

void GameDataManager::SaveFurnitureObject(FurnitureObject* pFurniture)
{
	SaveOfHouse({SERVER_OBJECT_ADD_FURNITURE, pFurniture->GetAsServerDataObject()});
}

void GameDataManager::DeleteFurnitureObject(FurnitureObject* pFurniture)
{
	SaveOfHouse({SERVER_OBJECT_DELETE_FURNITURE, pFurniture->GetFurnitureID()});
}

void GameDataManager::UpdateMemento(Memento* pMemento)
{
	// The record goes first and the id second; the order of AddObject is the order of the values.
	ServerDataObject object(SERVER_OBJECT_ADD_MEMENTO, pMemento->GetAsServerDataObject());
	object.AddObject(pMemento->GetMementoID());
	SaveOfHouse(std::move(object));
}

void GameDataManager::DeleteMemento(int iMemento) { SaveOfHouse({SERVER_OBJECT_DELETE_MEMENTO, iMemento}); }

void GameDataManager::UpdatePets(Value records)
{
	SaveOfHouse({SERVER_OBJECT_UPDATE_PET_DATA, std::move(records)});
}

void GameDataManager::AddPerson(AddPersonData* pData)
{
	// Person, room, relationships: the three values go in this order, and the records are made
	// here, from the state at this moment.
	ServerDataObject object(SERVER_OBJECT_ADD_PERSON, pData->GetPersonParam());
	object.AddObject(pData->GetRoomParam());
	object.AddObject(pData->GetRelationshipsParam());
	SaveOfHouse(std::move(object));
}

// In one piece, so that the service has the whole tree or nothing of it.
void GameDataManager::ImportFamily()
{
	ServerDataObject object(SERVER_OBJECT_IMPORT_FAMILY,
							FamilyManager::Instance()->GetAllPeopleAsServerList());
	object.AddObject(FamilyManager::Instance()->GetAllRelationshipsAsServerList());
	object.AddObject(TheHouse().GetAllFamilyRoomsAsServerList());
	SaveOfHouse(std::move(object));
}

void GameDataManager::DeletePeople(const std::vector<uint32_t>& aPeople,
								   const std::function<void(int)>& callback)
{
	SaveOfHouse({SERVER_OBJECT_DELETE_PERSON, aPeople});
	if (callback)
		callback(ServerManager::kiRequestSuccess);
}

void GameDataManager::AddRelationship(Relationship* pRelationship)
{
	SaveOfHouse({SERVER_OBJECT_RELATIONSHIP, pRelationship->GetAsServerDataObject()});
}

void GameDataManager::EditPerson(Value record)
{
	if (!record.is_null())
		SaveOfHouse({SERVER_OBJECT_UPDATE_PERSON, std::move(record)});
}

void GameDataManager::SaveAchievements(Value records)
{
	SaveChange({SERVER_OBJECT_UPDATE_ACHIEVEMENTS, std::move(records)});
}

void GameDataManager::AddFriendID(const std::string& sSocialID)
{
	SaveChange({SERVER_OBJECT_FRIEND_ID, sSocialID});
}

// A list that was on its way as the game ended goes again with the next start. By its mark the service knows
// whether it has come before.
void GameDataManager::NotifyNeighbours(Value notifications)
{
	// The counter begins again with each start of the game, so the clock tells the runs apart, and
	// the counter tells apart two lists of the same moment, as in "...-1" and "...-2". All
	// notifications of one list carry the same mark.
	const std::string sSending = std::to_string(int64_t(Clock::Now())) + "-" + std::to_string(++m_iNotified);
	for (Value& notification : notifications)
		notification["sending"] = sSending;
	SaveChange({SERVER_OBJECT_NOTIFICATIONS, std::move(notifications)});
}

// Uses Save alone: a gift may be accepted on a visit too, and no deed is written here, so that in
// the journal it waits for the save that holds what it brought.
void GameDataManager::AcceptGift(Value record) { Save({SERVER_OBJECT_GIFT, std::move(record)}); }

// ---- The house's name

void GameDataManager::ChangeHouseName(const std::string& sName, std::function<void(const Value&)> callback)
{
	// The stored names begin with the one that holds at the service and end with the newest wish.
	// From "A", wishing for "B" and then "C" before an answer gives A, B, C. If B is granted,
	// HouseNameAnswered keeps B, C and asks for C; if C is granted too, the list is emptied and
	// the house is called C.
	KnownHouses houses;
	std::vector<std::string> aNames = houses.GetNames();
	if (aNames.empty())
		aNames = {m_houseName};
	aNames.push_back(sName);
	houses.KeepNames(aNames);
	// Shown at once, before the service has agreed; a refusal puts the old name back in
	// HouseNameAnswered.
	m_houseName = sName;
	m_OnHouseNamed = std::move(callback);
	// One after the other, or an older name could arrive last.
	if (!ServerManager::Instance()->IsWaiting(m_iNameRequest))
		AskForHouseName(sName);
}

void GameDataManager::AskForHouseName(const std::string& sName)
{
	// The id lets ChangeHouseName see that a question is still open. The name is bound to the
	// reply, since m_houseName may have changed by then.
	m_iNameRequest =
		ServerDataObject(SERVER_OBJECT_HOUSE_NAME, sName)
			.UploadServerDataObject(nullptr, Bind(this, &GameDataManager::HouseNameAnswered, sName));
}

void GameDataManager::HouseNameAnswered(const std::string& sName, const Value& answer)
{
	KnownHouses houses;
	std::vector<std::string> aNames = houses.GetNames();
	// Without stored names no question is open for this house, so neither its name nor the
	// callback is touched.
	if (aNames.empty())
		return;
	if (FlagOf(answer, "HouseNameSaved"))
		aNames.front() = sName;
	// Only the newest wish is asked for; those between are skipped. The callback stays in place
	// for the answer to that one.
	if (const std::string sNewest = aNames.back(); sNewest != sName) {
		houses.KeepNames({aNames.front(), sNewest});
		return AskForHouseName(sNewest);
	}
	// Nothing is open any more. The front is the new name if it was granted, otherwise the one
	// from before.
	houses.KeepNames({});
	if (!QMR::m_bVisitingMode) // or it is the neighbour's
		m_houseName = aNames.front();
	// Emptied before the call, so that a callback which changes the name again can set its own
	// successor without losing it.
	if (const auto callback = std::exchange(m_OnHouseNamed, nullptr))
		callback(answer);
}

std::optional<std::string> GameDataManager::FindUnansweredHouseName()
{
	KnownHouses houses;
	std::vector<std::string> aNames = houses.GetNames();
	// An older version kept it under the player's number alone.
	const std::string sOldKey = "HouseNameAsked_" + ServerManager::Instance()->GetSparkPlayerID();
	// Moved into the list as a pair, and the old item deleted, so that this happens once.
	if (const auto sName = LocalStorage::Instance()->GetString(sOldKey)) {
		LocalStorage::Instance()->DeleteItem(sOldKey);
		aNames = {m_houseName, *sName};
	}
	if (aNames.empty())
		return {};
	// The wish is still open if the service's name is one of the stored ones but not the last.
	// With A, B, C stored, a house that comes as A or B gives C; one that comes as C or as D gives
	// none, and the list is emptied. This must be worked out before the front is overwritten, or
	// the count would find the name every time.
	const bool bIsNewest = aNames.back() != m_houseName && std::ranges::count(aNames, m_houseName);
	aNames.front() = m_houseName;
	houses.KeepNames(bIsNewest ? aNames : std::vector<std::string>());
	return bIsNewest ? std::optional(aNames.back()) : std::nullopt;
}

// ---- Loading

void GameDataManager::AddHouseData(const Value& document, std::function<void()> onLoaded)
{
	// The first of three that isn't empty: the unique name, the plain one, the default.
	m_houseName = NameOf(document, "unique_house_name");
	if (m_houseName.empty())
		m_houseName = NameOf(document, "HouseName");
	if (m_houseName.empty())
		m_houseName = HouseValue::ksDefaultHouseName;
	GetHouseData::PreloadCharacterData(document, std::move(onLoaded));
}

void GameDataManager::SetupFromHouseData(const Value& document, std::function<void()> onLoaded)
{
	// The inventory must be back before InitHouseFromServerData, where CrystalCaves restores
	// itself from it.
	Inventory::Instance()->RestoreFromServerDataObject(Member(document, "inventory"));
	Inventory::Instance()->RestoreNeighbourDataFromServerDataObject(Member(document, "inventory_neighbour"));
	GetHouseData::PreloadHouseData(document, std::move(onLoaded));
}
