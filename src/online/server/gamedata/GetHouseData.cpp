/*
 * Checks a house document and builds the house from it in three steps. PreloadCharacterData and
 * PreloadHouseData each start the loader and hand it onLoaded to carry on with;
 * InitHouseFromServerData then restores belongings, rooms, progress, family, pets and furniture in
 * that order. The rooms must have been made by PreloadHouseData before the last step furnishes
 * them. SettleOwnHouse runs only outside visiting mode, since it saves and rewards on the player's
 * behalf.
 */
#include "online/server/gamedata/GetHouseData.h"

#include <set>

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/UnlockManager.h"
#include "engine/asset/AssetManager.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "game/play/PlayerPrompts.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/grocer/ChallengeManager.h"
#include "goals/mementoes/MementoManager.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "online/facebookUtil/FacebookAppRequests.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "online/facebookUtil/FacebookRequestHistory.h"
#include "online/server/gamedata/SavedFamily.h"
#include "platform/base/Members.h"
#include "world/clothing/CharacterDynamicAtlasManager.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/wishes/WishManager.h"
#include "world/furniture/FurnitureManager.h"
#include "world/house/House.h"
#include "world/house/room/RoomFlags.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/Orchard.h"
#include "world/pets/PetManager.h"

namespace {
// Both preloading steps start the loader under this one name.
constexpr const char* ksLoaderName = "Clothing Family";
// Far more than anybody has the levels and jewels for. A neighbour's house with more is made up.
constexpr size_t kiLargestFamily = 500;

// The records of a list; of several with the same id the first.
std::vector<const Value*> FirstOfEach(const Value& document, const char* sList, const char* sID)
{
	// The pointers lead into the document, which must outlive them. Records without the id are
	// skipped: ids 3, 5, 3 give the first 3 and the 5.
	std::vector<const Value*> aRecords;
	std::set<int32_t> aSeen;
	for (const Value& record : ListOf(document, sList))
		if (Has(record, sID) && aSeen.insert(IntOf(record, sID)).second)
			aRecords.push_back(&record);
	return aRecords;
}

bool HasRoomRecord(const Value& document, uint32_t uiRoomID)
{
	return std::ranges::any_of(ListOf(document, "room"), [&](const Value& record) {
		// IntOf gives a signed number while room ids are unsigned, so the cast makes both sides
		// alike.
		return static_cast<uint32_t>(IntOf(record, "RoomID")) == uiRoomID;
	});
}

void RestoreBelongings(const Value& document)
{
	for (int iList : {ChallengeManager::CHALLENGE_GROCER, ChallengeManager::CHALLENGE_CRAFTING,
					  ChallengeManager::CHALLENGE_SEWING})
		ChallengeManager::Instance()->GetChallenge(iList)->Load();
	UnlockManager::Instance()->RestoreFromServerDataObject(Member(document, "unlocks"));
	// Tested first because operator[] on a const document may not be used for a missing member.
	if (Has(document, "friends"))
		FacebookFriends::Instance()->AddResidentFriendList(document["friends"]);
	PlayerStats::Instance()->SetVisitorInteractionFromServerData(Member(document, "interactions"));
}

void RestoreRooms(const Value& document)
{
	House& house = TheHouse();
	// A document without rooms is a house that has not been saved yet; its garden and orchard stay
	// as they were made. Both read the same "garden" member.
	if (!ListOf(document, "room").empty()) {
		house.GetGarden()->RestoreFromServerDataObject(Member(document, "garden"));
		house.GetOrchard()->RestoreFromServerDataObject(Member(document, "garden"));
	}
	// The room is added before its states are restored, and of two records with one id only the
	// first counts, so no room is added twice.
	for (const Value* pRecord : FirstOfEach(document, "room", "RoomID")) {
		house.AddRoomFromServerDataObject(*pRecord);
		house.RestoreBuiltStates(*pRecord);
		house.RestoreBuildingStates(*pRecord);
	}
}

void RestoreProgress(const Value& document)
{
	// Reads the inventory and not the document, so it relies on SetupFromHouseData having run.
	CrystalCaves::Instance()->RestoreFromInventory();
	WishManager::Instance()->Setup();
	FacebookAppRequests::Instance()->AddNotificationsFromServerData(Member(document, "notifications_new"));
	FacebookAppRequests::Instance()->AddChallengesFromServerData(Member(document, "challenges"));
	FacebookRequestHistory::Instance()->InitFromServerData(Member(document, "fb_requests"));
}

void FurnishRooms(const Value& document)
{
	// Goes through the rooms of the house and not the records, so that built-in rooms without a
	// record get their doors and pictures too.
	for (Room* pRoom : TheHouse().GetRooms()) {
		pRoom->RepositionDoorsOnWall(Room::kiWallRear);
		pRoom->LoadAssets(false);
	}
	if (!DebugSettings::DISABLE_FURNITURE)
		for (const Value* pRecord : FirstOfEach(document, "furniture", "FurnitureID"))
			FurnitureManager::Instance()->AddFurnitureFromServerDataObject(*pRecord);
	// Rubbish has a pass of its own, after the furniture is in.
	for (const Value* pRecord : FirstOfEach(document, "room", "RoomID"))
		TheHouse().RestoreRubbish(*pRecord);
	// A room that the service has never heard of must go up whole: a change alone wouldn't say what it is.
	for (Room* pRoom : TheHouse().GetRooms())
		if (HasRoomRecord(document, pRoom->GetRoomID()))
			pRoom->StoreServerDataObject();
}

// What the player's own house lacks, and what its state earns them. On a visit all of that is the
// neighbour's.
void SettleOwnHouse(const Value& document)
{
	// Only the unique name counts here. A house that has just "HouseName" is shown under that by
	// AddHouseData, yet its player is still asked to rename it.
	GameConfig::HOUSE_NAME_VALIDATED = !TextOf(document, "unique_house_name").empty();
	if (!GameConfig::HOUSE_NAME_VALIDATED)
		PlayerPrompts::Instance()->ShowRenameHouse();
	// The empty list is tested first, because it lacks the garden as well: then all rooms are
	// saved, and otherwise the garden alone where only its record is missing.
	if (ListOf(document, "room").empty())
		GameMain::Instance()->SaveHouseRoomsToServer();
	else if (!HasRoomRecord(document, House::m_iGardenID))
		GameMain::Instance()->SaveGardenToServer();
	FamilyManager::Instance()->CreatePrams();
	FamilyManager::Instance()->PickRoomWhiner();
	GameMain::Instance()->GetPetManager()->CheckGiftDogIsStillAround();
	AchievementManager::Instance()->InitFromServerData(Member(document, "achievements"));
	AchievementManager::Instance()->PostLoadInit();
}
} // namespace

bool GetHouseData::CanBeLoaded(const Value& document, bool bVisiting)
{
	// An empty list passes, a missing one or one of another type does not.
	for (const char* sList : {"person", "room", "furniture", "relationships"})
		if (!Member(document, sList).is_array())
			return false;
	// The size is tested first, so that no SavedFamily is made from an oversized list: 500 people
	// pass, 501 don't. The player's own house is held to neither condition.
	return !bVisiting ||
		   (ListOf(document, "person").size() <= kiLargestFamily && SavedFamily(document).HasVisitor());
}

void GetHouseData::PreloadCharacterData(const Value& document, std::function<void()> onLoaded)
{
	FacebookFriends::Instance()->SetupNeightbours();
	// The old atlases go before the new family's pictures are asked for.
	CharacterDynamicAtlasManager::Destroy();
	SavedFamily(document).Preload();
	AssetManager::Instance()->StartLoader(std::move(onLoaded), ksLoaderName);
}

void GetHouseData::PreloadHouseData(const Value& document, std::function<void()> onLoaded)
{
	// Must come first: the loop below uses what GetRoomByID gives without a test, so both rooms
	// have to exist.
	TheHouse().InitPersistantRooms();
	// A family room fetches its decor when it is drawn; play begins in one of these two.
	for (const Value& record : ListOf(document, "room"))
		if (const int iID = IntOf(record, "RoomID");
			iID == House::m_iExteriorRoomID || iID == House::m_iEntranceHallRoomID)
			TheHouse().GetRoomByID(iID)->PreLoadFunctionalRoomBG(
				RoomDecorFlags::Unpack(IntOf(record, "RoomFlags")).iWallpaper);
	AssetManager::Instance()->StartLoader(std::move(onLoaded), ksLoaderName);
}

bool GetHouseData::InitHouseFromServerData(const Value& document)
{
	PlayerStats::Instance()->UpdateTimeStamp();
	RestoreBelongings(document);
	RestoreRooms(document);
	RestoreProgress(document);

	// One SavedFamily serves both steps: the people move in first, and their relationships are
	// restored once they are there.
	const SavedFamily family(document);
	family.MoveIn();
	FamilyManager::Instance()->EnableFamilyStats();
	family.RestoreRelationships();
	HousePets().InitFromServerData(Member(document, "pets"));
	FurnishRooms(document);
	if (!QMR::m_bVisitingMode)
		SettleOwnHouse(document);
	TheHouse().InitialsePersistantObjects();
	// Emptied first, so that the list holds the mementoes of this document and none from a house
	// loaded before.
	MementoManager::Instance()->WipeMementoList();
	for (const Value& record : ListOf(document, "memento"))
		MementoManager::Instance()->AddMementoFromServerDataObject(record);

	GameMain::Instance()->PostLoadInit();
	if (DebugSettings::FOLLOW_AI)
		GameMain::Instance()->SetTrackedPerson(FamilyManager::Instance()->GetFamilyMember(1));
	Trace("Loaded house with " + std::to_string(ListOf(document, "person").size()) + " people.");
	// True whatever the document held; whether it is fit to load is for CanBeLoaded to tell
	// beforehand.
	return true;
}
