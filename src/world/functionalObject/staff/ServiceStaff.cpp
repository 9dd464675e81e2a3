/*
 * Turns what the player owns into persons and animals in the house. CreateNPCs reads the
 * appliances and the inventory when play begins, while the shop's two Add methods write a sale
 * into the inventory and then bring in whoever was bought. Both ways lead through the same Create
 * methods, which end in Hire for a person, looked up by id in a fixed table, or in BringAnimals.
 * For the house sitter the inventory holds all the state: the amount of one entry is the level,
 * the amount of another is the time of hiring.
 */
#include "world/functionalObject/staff/ServiceStaff.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "world/character/Character.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/house/House.h"
#include "world/house/special/indoors/Hall.h"
#include "world/pets/PetManager.h"

namespace {
// One row holds all that Hire needs to dress a person and choose the room.
struct StaffMember
{
	// The room is where the person first appears; iHair goes along with the clothes to
	// SetNPCFilelist.
	int iRoomID, iGender, iSkinColour, iHair;
	const char* pFolder;
	// File names without their ending; Hire appends ".png" to each.
	std::vector<std::string> asParts;
};

constexpr int MAN = Person::kiGenderMale, WOMAN = Person::kiGenderFemale;
// In the order of their ids.
// clang-format off
const StaffMember kaStaff[] = {
	{House::m_iUtilityRoomID,      WOMAN, 0, 545, "LAUNDRY_MAID",      {"BODY", "SHOE", "SHOULDER", "SKIRT"}},
	{House::m_iBathroomID,         MAN,   1,  48, "BATHING_ASSISTANT", {"BODY", "LEG", "SHOE", "SHOULDER", "ROOT", "THIGH"}},
	{House::m_iKitchenID,          MAN,   0, 162, "PERMANENT_CHEF",    {"BODY", "LEG", "SHOE", "ARM", "HAT", "SHOULDER", "ROOT", "THIGH"}},
	{House::m_iOrchardID,          MAN,   0, 162, "FRUIT_GROWER",      {"BODY", "HAT", "ROOT", "SHOE", "SHOULDER", "THIGH"}},
	{House::m_iGardenID,           WOMAN, 0, 204, "VEG_GROWER",        {"BODY", "HAT", "LEG", "ROOT", "SHOE", "SHOULDER", "THIGH"}},
	{House::m_iEntranceHallRoomID, MAN,   0, 545, "HOUSESITTER",       {"ARM", "BODY", "HAT", "LEG", "ROOT", "SHOE", "SHOULDER", "THIGH"}},
	{House::m_iEntranceHallRoomID, WOMAN, 0, 545, "HOUSEKEEPER",       {"BODY", "HAT", "SHOE", "SHOULDER", "SKIRT"}},
	{House::m_iEntranceHallRoomID, MAN,   0, 289, "BUTLER",            {"ARM", "BODY", "LEG", "ROOT", "SHOE", "SHOULDER", "THIGH"}},
};
// clang-format on
constexpr int kiButlerLevel = 3, kiButlerBeard = 9;
} // namespace

// The id must lie between NPC_ID_OFFSET and NPC_BUTLER, because it picks the table row directly.
void ServiceStaff::Hire(int iPersonID)
{
	// Whoever is in the family already stays as they are, so two appliances that share one person
	// can both ask for them.
	if (FamilyManager::Instance()->GetPersonByID(iPersonID))
		return;
	// NPC_VEG_GROWER, 20004, gives row 4. A new id therefore needs its row at the same place in
	// the table.
	const StaffMember& member = kaStaff[iPersonID - NPC_ID_OFFSET];
	std::vector<std::string> asFiles;
	for (const std::string& sPart : member.asParts)
		asFiles.push_back(sPart + ".png");

	Person* pPerson =
		FamilyManager::Instance()->AddPersonToFamily(iPersonID, member.iGender, member.iSkinColour);
	Character* pBody = pPerson->GetCharacter();
	pBody->Create(0, 0);
	pBody->SetNPCFilelist(std::string("clothing/npc/") + member.pFolder, asFiles, member.iHair);
	if (iPersonID == NPC_BUTLER)
		pBody->ChangeFacialHairStyle(kiButlerBeard);
	// They all start in the middle of the screen's width, at the lowest line for characters.
	TheHouse()
		.GetRoomByID(member.iRoomID)
		->AddPersonToRoom(pPerson, nullptr, Vec2F(QMR::kiScreenWidth / 2, Room::kiRoomCharacterMaxY));
	pBody->SetIsNPC(true);
	pBody->SetNameLabel(pPerson->GetFullName());
}

// Unlike Hire this doesn't look for earlier arrivals: each call adds three more animals. They are
// created with bSave off, so CreateNPCs has to bring them again.
void ServiceStaff::BringAnimals(int iKind, int iRoomID)
{
	constexpr int kiHerd = 3;
	for (int i = 0; i < kiHerd; ++i)
		HousePets().CreatePet(iKind, TheHouse().GetRoomByID(iRoomID),
							  Vec2F(MathsHelper::RandomInt(300, 700), 400), {.bSave = false});
}

void ServiceStaff::CreateNPCs()
{
	using Types = FunctionalObjectTypes;
	// One appliance stands for each person: the basket for the maid, the toilet for the bathing
	// assistant, the table for the chef. All three must exist, as the result is used at once.
	for (int iType : {Types::kiFunctionalObjectWashingBasket, Types::kiFunctionalObjectToilet,
					  Types::kiFunctionalObjectTable})
		if (FunctionalObjectManager::Instance()->GetFunctionalObject(iType)->IsForeverMode())
			CreateNPC(iType);

	Inventory* pInventory = Inventory::Instance();
	for (int iItem : {InventoryItem::kiGardenServiceVegGrower, InventoryItem::kiGardenServiceFruitGrower,
					  InventoryItem::kiGardenServicePigs, InventoryItem::kiGardenServiceDung})
		if (pInventory->HasItem(iItem))
			CreateGardenNPC(iItem);
	// A kind that nobody is would only keep the robot and the collectors away.
	if (pInventory->GetNumItem(InventoryItem::kiHouseSitterService) > kiButlerLevel) {
		// The entry is emptied before the helpers are placed, so that neither they nor the test
		// below find a sitter.
		pInventory->SetItem(InventoryItem::kiHouseSitterService, 0);
		PlaceSittersHelpers();
	}
	if (pInventory->HasItem(InventoryItem::kiHouseSitterService)) {
		CreateSitterNPC(pInventory->GetNumItem(InventoryItem::kiHouseSitterService));
		// Called for its side effect: a sitter with limited time who has no start on record gets
		// one now. The result isn't needed here.
		GetSitterStart();
	}
}

void ServiceStaff::CreateNPC(int iType)
{
	// A kind that isn't listed brings nobody. Machine and basket share the maid, fridge and table
	// the chef.
	switch (iType) {
	case FunctionalObjectTypes::kiFunctionalObjectWashingMachine:
	case FunctionalObjectTypes::kiFunctionalObjectWashingBasket:
		return Hire(NPC_MAID);
	case FunctionalObjectTypes::kiFunctionalObjectToilet:
		return Hire(NPC_BATHING_ASST);
	case FunctionalObjectTypes::kiFunctionalObjectFridge:
	case FunctionalObjectTypes::kiFunctionalObjectTable:
		return Hire(NPC_PERM_CHEF);
	}
}

void ServiceStaff::CreateGardenNPC(int iItem)
{
	// The growers are persons and go through Hire; the other two services bring animals, the pigs
	// to the garden and the goats to the orchard.
	switch (iItem) {
	case InventoryItem::kiGardenServiceFruitGrower:
		return Hire(NPC_FRUIT_GROWER);
	case InventoryItem::kiGardenServiceVegGrower:
		return Hire(NPC_VEG_GROWER);
	case InventoryItem::kiGardenServicePigs:
		return BringAnimals(Pet::kiPetPig, House::m_iGardenID);
	case InventoryItem::kiGardenServiceDung:
		return BringAnimals(Pet::kiPetGoat, House::m_iOrchardID);
	}
}

// The helpers are refreshed whatever the level is, but a person comes only for a level from 1 to
// 3.
void ServiceStaff::CreateSitterNPC(int iLevel)
{
	PlaceSittersHelpers();
	// Level 2 gives 20005 + 2 - 1 = 20006, the housekeeper, so the three sitters' ids must stay
	// consecutive and in the order of their levels.
	if (iLevel >= 1 && iLevel <= kiButlerLevel)
		Hire(NPC_BELLBOY + iLevel - 1);
}

void ServiceStaff::PlaceSittersHelpers()
{
	// The hall has to exist by now. A collector may be missing and is then passed over.
	TheHouse().GetEntranceHall()->PlaceHouseCleaner();
	for (int iType : {FunctionalObjectTypes::kiFunctionalObjectXPCollector,
					  FunctionalObjectTypes::kiFunctionalObjectRentCollector})
		if (FunctionalObject* pCollector = FunctionalObjectManager::Instance()->GetFunctionalObject(iType))
			pCollector->RefreshSprites();
}

void ServiceStaff::DestroyNPCClothes()
{
	// Runs through the whole range of ids, hired or not; those who aren't in the family, or have
	// no character, are skipped.
	for (int iID = NPC_ID_OFFSET; iID <= NPC_BUTLER; ++iID)
		if (const Person* pPerson = FamilyManager::Instance()->GetPersonByID(iID);
			pPerson && pPerson->GetCharacter())
			pPerson->GetCharacter()->DestroyAllClothes();
}

void ServiceStaff::AddGardenService(int iRow)
{
	// Rows count from 0 at the fruit grower, so the inventory's garden services must follow one
	// another in the order of the shop's rows.
	Inventory::Instance()->AddItem(InventoryItem::kiGardenServiceFruitGrower + iRow, 1);
	CreateGardenNPC(InventoryItem::kiGardenServiceFruitGrower + iRow);
}

void ServiceStaff::AddSitterService(int iRow)
{
	// Set, not added: the amount is the level, and row 0 means level 1. Adding would turn a second
	// sale into another level.
	Inventory::Instance()->SetItem(InventoryItem::kiHouseSitterService, iRow + 1);
	// A new sale overwrites the start, so the paid time runs from now and isn't added to what was
	// left.
	Inventory::Instance()->SetItem(InventoryItem::kiHouseSitterServiceTS,
								   PlayerStats::Instance()->GetEstimatedServerTime());
	// Comes after the inventory is written, since the helpers are placed in here and step aside
	// for a sitter.
	CreateSitterNPC(iRow + 1);
}

// A getter that may write. The butler, whose time doesn't end, is left without a start if he has
// none; SitterSpell::Of doesn't look at it for his level.
int32_t ServiceStaff::GetSitterStart()
{
	Inventory* pInventory = Inventory::Instance();
	if (pInventory->GetNumItem(InventoryItem::kiHouseSitterService) != kiButlerLevel &&
		!pInventory->HasItem(InventoryItem::kiHouseSitterServiceTS))
		pInventory->SetItem(InventoryItem::kiHouseSitterServiceTS,
							PlayerStats::Instance()->GetEstimatedServerTime());
	return pInventory->GetNumItem(InventoryItem::kiHouseSitterServiceTS);
}
