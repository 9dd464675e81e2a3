/*
 * Builds the working objects room by room from the table of kinds, then runs, saves and restores
 * them through one list, in which they are found by type number or ID. SetupRoom has to come
 * first: it makes the objects and fills the room pointers that the later steps use without a test.
 * Appliances that come in a box are in the list from then on, and Reveal puts them into their room
 * later. Saved state arrives either as records or as the flag words of older saves, and the time
 * since then is made up through ProgressTo and ProgressTime.
 */
#include "world/functionalObject/FunctionalObjectManager.h"

#include "data/player/PlayerStats.h"
#include "data/tables/GameStats.h"
#include "data/tables/GoodsKinds.h"
#include "game/play/InPlay.h"
#include "platform/base/Members.h"
#include "screens/ghost/Ghost.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/FunctionalObjectKinds.h"
#include "world/functionalObject/blasting/Mound.h"
#include "world/functionalObject/blasting/TNT.h"
#include "world/furniture/CardboardBox.h"
#include "world/house/House.h"

// ---- Building the house

void FunctionalObjectManager::SetupRoom(Room* pRoom)
{
	using M = FunctionalObjectManager;
	// Rooms that other methods here ask for by name, such as whether the bathroom is built. A room
	// that isn't listed only gets its objects.
	constexpr std::pair<int, Weak<Room> M::*> kaRooms[] = {{House::m_iLivingRoomID, &M::m_pLivingRoom},
														   {House::m_iKitchenID, &M::m_pKitchen},
														   {House::m_iBathroomID, &M::m_pBathroom},
														   {House::m_iUtilityRoomID, &M::m_pUtilityRoom},
														   {House::m_iPetRoomID, &M::m_pPetRoom}};
	const int iRoomID = int(pRoom->GetRoomID());
	for (auto [iID, pMember] : kaRooms)
		if (iID == iRoomID)
			this->*pMember = pRoom;

	for (const FunctionalObjectKind& kind : FunctionalObjectKinds())
		if (kind.iRoomID == iRoomID) {
			// An object in its box is registered too, but gets no room; that missing room is how
			// Reveal knows that it is still to be placed.
			FunctionalObject* pObject = AddFunctionalObject(kind.type.make(kind));
			if (kind.eArrival == FunctionalObjectKind::WithRoom)
				pRoom->AddFunctionalObject(pObject, kind.iLayer);
		}
}

void FunctionalObjectManager::SetupAnimation()
{
	for (FunctionalObject* pObject : m_pFunctionalObjects)
		pObject->SetupAnimation();
}

void FunctionalObjectManager::SetupFunctionalObjects(int iDisplayLevel)
{
	constexpr int kiLevelBath = 5, kiLevelOven = 7, kiLevelLaundry = 8;
	House& house = TheHouse();
	// The exchange returns the old value, so this is true in the first call only.
	const bool bFirstTime = !std::exchange(m_bSetup, true);
	house.SetRoomsConstructible(iDisplayLevel);

	if (iDisplayLevel >= kiLevelBath) {
		if (m_pBathroom->IsBuilt())
			AddToilet();
		else if (!m_pBathroom->HasFunctionalObject(m_pToilet))
			New<CardboardBox>(17, 3, CardboardBox::kiContentsToilet, m_pBathroom);
	}
	// Bound to the first call, or each later one would put out another box while the oven is still
	// locked.
	if (iDisplayLevel >= kiLevelOven && bFirstTime && !PlayerStats::Instance()->m_bOvenUnlocked)
		New<CardboardBox>(12, 1, CardboardBox::kiContentsOven, m_pKitchen, "Oven");
	if (iDisplayLevel >= kiLevelLaundry) {
		// Can be repeated at every call: Reveal leaves an object alone that has a room already.
		AddWashingBasket();
		AddWashingMachine();
		// The corridor needs no builders: at its level it only waits to be unlocked.
		if (Room* pHub = house.GetHub(); !pHub->IsBuilt())
			pHub->SetLocked();
	}
}

void FunctionalObjectManager::Reveal(int iType)
{
	FunctionalObject* pObject = GetFunctionalObject(iType);
	if (!pObject || pObject->GetRoom())
		return;
	// The result isn't tested for the end of the table: an object in the list is taken to have
	// been made from one of its rows.
	const FunctionalObjectKind& kind =
		*std::ranges::find(FunctionalObjectKinds(), iType, &FunctionalObjectKind::iType);
	Room* pRoom = TheHouse().GetRoomByID(kind.iRoomID);
	pRoom->AddFunctionalObject(pObject, kind.iLayer);
	// A room on the screen has its sheet loaded already, so the object must be told here;
	// otherwise it would have missed the moment to take its pictures.
	if (pRoom->IsDisplayed())
		pObject->onSpriteSheetLoaded();
}

// The family stats are enabled even if the fridge was in its room before, for Reveal doesn't tell
// whether it did anything.
void FunctionalObjectManager::AddFridge()
{
	Reveal(kiFunctionalObjectFridge);
	FamilyManager::Instance()->EnableFamilyStats();
}

void FunctionalObjectManager::AddToilet()
{
	Reveal(kiFunctionalObjectToilet);
	FamilyManager::Instance()->EnableFamilyStats();
}

void FunctionalObjectManager::AddWashingMachine()
{
	Reveal(kiFunctionalObjectWashingMachine);
	FamilyManager::Instance()->EnableFamilyStats();
}

// Asks for no level and makes no box: what counts is the oven's unlocking and whether the rooms
// are built.
void FunctionalObjectManager::AddOwnedAppliances()
{
	AddDVDPlayer();
	AddFridge();
	AddTable();
	if (PlayerStats::Instance()->m_bOvenUnlocked)
		AddOven();
	if (m_pBathroom->IsBuilt())
		AddToilet();
	if (m_pUtilityRoom->IsBuilt()) {
		AddWashingBasket();
		AddWashingMachine();
	}
}

// ---- In play

void FunctionalObjectManager::Update(double fSeconds)
{
	for (size_t i = 0; i < m_pFunctionalObjects.size(); ++i) {
		// An update may change the list. The index survives a reallocation where an iterator would
		// not, and the Ref keeps the object alive until its turn is over.
		const Ref<FunctionalObject> object = m_pFunctionalObjects[i];
		object->Update(fSeconds);
		if (object->IsStockingReminderNecessary())
			RemindOfStock(*object);
	}
}

// One reminder stands for all.
void FunctionalObjectManager::RemindOfStock(const FunctionalObject& object)
{
	constexpr std::pair<int, int> kaReminders[] = {
		{kiFunctionalObjectDVD, Ghost::kiMessageRemindPlayerAboutStocking_TV},
		{kiFunctionalObjectToilet, Ghost::kiMessageRemindPlayerAboutStocking_Bath},
		{kiFunctionalObjectWashingBasket, Ghost::kiMessageRemindPlayerAboutStocking_WashingMachine},
		{kiFunctionalObjectTable, Ghost::kiMessageRemindPlayerAboutStocking_Table},
	};
	// Comes before the search for a message, so the timers start over even for a type that has
	// none.
	for (FunctionalObject* pObject : m_pFunctionalObjects)
		pObject->ResetInactiveTimer();
	for (auto [iType, iMessage] : kaReminders)
		if (iType == object.GetType())
			Ghost::Instance()->ShowMessage(iMessage);
}

FunctionalObject* FunctionalObjectManager::GetFunctionalObject(int iType) const
{
	for (FunctionalObject* pObject : m_pFunctionalObjects)
		if (pObject->GetType() == iType)
			return pObject;
	return nullptr;
}

FunctionalObject* FunctionalObjectManager::GetFunctionalObjectFromID(const std::string& sID) const
{
	for (FunctionalObject* pObject : m_pFunctionalObjects)
		if (pObject->GetID() == sID)
			return pObject;
	Trace("ERROR: Missing functional object: " + sID);
	return nullptr;
}

FunctionalObject* FunctionalObjectManager::GetMakerOf(int32_t iItem) const
{
	// Goods of no known kind give an empty table, so the search ends at its end and null is
	// returned. Past that test pGoods can't be null.
	const GoodsKind* pGoods = GoodsKind::Of(iItem);
	const StockSlots::Table rows = pGoods ? StockSlots::TableOf(pGoods->pCategory) : StockSlots::Table();
	const auto row = std::ranges::find(rows, iItem, &ConsumableSettings::m_iInventoryIndex);
	if (row == rows.end())
		return nullptr;
	// A row that names an animal is made by the object with that ID; any other counts as made by
	// the first maker of its goods, even if there are more.
	return row->m_Animal.empty() ? GetFunctionalObject(pGoods->aMakers[0].iType)
								 : GetFunctionalObjectFromID(row->m_Animal);
}

Mound* FunctionalObjectManager::GetMound() const { return m_pMound; }

void FunctionalObjectManager::InteractTNT(std::function<bool()> onAgreed, double x, double y, Door* pDoor)
{
	m_pTNT->Interact(std::move(onAgreed), x, y, pDoor);
}

bool FunctionalObjectManager::AnythingOutOfStock() const
{
	// A room not yet set up or built lacks nothing. The room is tested first, since its object is
	// made in the same SetupRoom call that sets the pointer.
	auto Lacks = [](const Room* pRoom, const FunctionalObject* pObject) {
		return pRoom && pRoom->IsBuilt() && !pObject->HasConsumables();
	};
	return Lacks(m_pLivingRoom, m_pDVDPlayer) || Lacks(m_pKitchen, m_pKitchenTable) ||
		   Lacks(m_pUtilityRoom, m_pWashingBasket) || Lacks(m_pBathroom, m_pToilet);
}

std::vector<FunctionalObjectStats> FunctionalObjectManager::GetFunctionalObjectStats(const std::string& sName)
{
	std::vector<FunctionalObjectStats> aRows;
	// Any name that contains sName counts, in the order of the table; an empty sName takes every
	// row.
	for (const FunctionalObjectStats& row : GameStats::Instance()->m_FunctionalObjectStats)
		if (row.nameString.find(sName) != std::string::npos)
			aRows.push_back(row);
	return aRows;
}

// ---- Saving and loading

Value FunctionalObjectManager::GetServerData()
{
	// Dirty clears the mark as it is read, so each change is handed out once: a second call
	// without new changes gives an empty list, and the caller must not drop the first.
	Value records = Value::array();
	for (FunctionalObject* pObject : m_pFunctionalObjects)
		if (pObject->Dirty())
			records.push_back({{"type", pObject->GetType()},
							   {"upgrade_state", pObject->GetUpgradeState()},
							   {"state", pObject->GetState()},
							   {"timestamp", int64_t(pObject->GetTimeStamp())},
							   {"contains_item", pObject->GetItemIndex()}});
	return records;
}

bool FunctionalObjectManager::InitFromNewServerData(const Value& records)
{
	for (const Value& record : ListOf(records)) {
		FunctionalObject* pObject =
			Has(record, "type") ? GetFunctionalObject(IntOf(record, "type")) : nullptr;
		if (!pObject)
			continue;
		const double fStamp = RealOf(record, "timestamp");
		// A stamp outside 0 to 2147483647 can't be used, and a state that depends on it can't
		// either. With 3000000000 the object keeps its upgrade level, but becomes idle with stamp
		// 0, and its item isn't read.
		const bool bTimeCanBe = fStamp >= 0 && fStamp <= INT32_MAX;
		const int iState = bTimeCanBe ? IntOf(record, "state") : FunctionalObject::kiStateIdle;
		pObject->SetUpgradeState(IntOf(record, "upgrade_state"));
		if (iState != FunctionalObject::kiStateIdle)
			pObject->SetItemIndex(IntOf(record, "contains_item"));
		pObject->SetTimeStamp(bTimeCanBe ? fStamp : 0);
		pObject->SetState(iState);
		pObject->Restore();
	}
	// Tells whether there were records at all, even if each was skipped for its type.
	return !ListOf(records).empty();
}

void FunctionalObjectManager::InitFromServerData(const Value& document)
{
	const std::span<const Value> players =
		ListOf(document, Has(document, "neighbour_player") ? "neighbour_player" : "player");
	const Value& player = players.empty() ? Member(document, "") : players[0];
	auto Word = [&](const char* pKey) { return uint32_t(IntOf(player, pKey)); };

	constexpr std::pair<const char*, int> kaWords[] = {
		{"OvenFlags", kiFunctionalObjectOven},
		{"FridgeFlags", kiFunctionalObjectFridge},
		{"WashingMachineFlags", kiFunctionalObjectWashingMachine},
		{"DVDPlayerFlags", kiFunctionalObjectDVD},
		{"ToiletFlags", kiFunctionalObjectToilet},
	};
	// A key that is absent leaves the object as it is, instead of setting its flags to 0.
	for (auto [pKey, iType] : kaWords)
		if (FunctionalObject* pObject = GetFunctionalObject(iType); pObject && Has(player, pKey))
			pObject->SetFlags(Word(pKey));
	// The oven's own word is its job; this is the one that every appliance has.
	if (FunctionalObject* pOven = GetFunctionalObject(kiFunctionalObjectOven))
		pOven->FunctionalObject::SetFlags(Word("OvenFlags2"));

	// The table's two words exclude each other. With Flags2 at 0 the fridge slot takes Flags1;
	// with any other value Flags1 is ignored and only the oven slot is filled, its rows being
	// those of the oven's table.
	if (Has(player, "KitchenTableFlags2") && Word("KitchenTableFlags2") == 0)
		m_pKitchenTable->SetSlotFlags(KitchenTable::kiFridgeSlot, Word("KitchenTableFlags1"));
	m_pKitchenTable->SetSlotFlags(KitchenTable::kiOvenSlot, Word("KitchenTableFlags2"),
								  StockSlots::TableOf("Oven"));
	m_pDVDPlayer->SetSlotFlags(0, Word("TVFlags"));
	m_pToilet->SetSlotFlags(0, Word("ToiletFlags2"));
	m_pWashingBasket->SetSlotFlags(0, Word("WashingBasketFlags2"));

	// A loop of its own, after the last word is set, because an object may draw on both its flags
	// and its slots.
	for (FunctionalObject* pObject : m_pFunctionalObjects)
		pObject->AdoptLegacyState();
}

void FunctionalObjectManager::ProgressTo(double fServerTime, double fSecondsLost)
{
	for (FunctionalObject* pObject : m_pFunctionalObjects)
		pObject->ProgressTo(fServerTime, fSecondsLost);
}

void FunctionalObjectManager::ProgressTime(double fSeconds)
{
	// The fraction is cut off, not carried over: 59.7 counts as 59, and 0.9 as nothing.
	for (FunctionalObject* pObject : m_pFunctionalObjects)
		pObject->ProgressStep(int(fSeconds));
}
