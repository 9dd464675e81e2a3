/*
 * Keeps the house's pets in one list, ticks them, and turns them into records and back. Loading
 * runs from InitFromServerData through Restore to CreatePet, which takes over the record's id; a
 * new pet gets the next free id instead and is saved at once unless its options say otherwise. The
 * list and the id counter are shared by these paths, and the counter stays above the ids seen so
 * far. The family has to be there before the records are read, since Restore looks up owners by
 * id.
 */
#include "world/pets/PetManager.h"

#include "data/config/DebugSettings.h"
#include "data/player/PlayerStats.h"
#include "data/tables/PetKinds.h"
#include "data/tables/PetStats.h"
#include "engine/utility/ForEach.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Members.h"
#include "platform/picture/Pixels.h"
#include "world/family/FamilyManager.h"
#include "world/house/House.h"
#include "world/house/special/indoors/Hall.h"
#include "world/pets/species/PetSpecies.h"

static constexpr int kiNoPetOwner = -1;
// Beyond what any player's house comes to, so that a neighbour's record can't hang the game or spend the ids.
static constexpr int kiMostPets = 200, kiHighestPetID = 1'000'000;

static Vec2F SomewhereOnTheFloor()
{
	// Drawn in a statement of its own, because C++ doesn't fix the order in which arguments are
	// evaluated and the two draws could swap.
	const int x = MathsHelper::RandomInt(300, 700);
	return Vec2F(x, MathsHelper::RandomInt(420, 550));
}

int PetManager::GetPetTypeFromStats(const PetStats& row)
{
	const std::vector<PetKind>& aKinds = PetKinds::Instance()->All();
	const auto kind = std::ranges::find(aKinds, row.nameString, &PetKind::sName);
	return kind != aKinds.end() ? int(kind - aKinds.begin()) : -1;
}

Pet* PetManager::CreatePet(int iType, Room* pRoom, const Vec2F& vPosition, const NewPetOptions& options)
{
	const PetKind* pKind = PetKinds::Instance()->Find(iType);
	const PetSpecies* pSpecies = pKind ? PetSpecies::Find(pKind->sSpecies) : nullptr;
	// Checked before the list is touched, so a refusal adds no pet and saves nothing.
	if (!pSpecies || DebugSettings::DISABLE_PETS)
		return nullptr;
	Pet* pPet = m_aPets.emplace_back(pSpecies->pNew(iType));
	pPet->SetName(options.sName);
	pPet->m_iID = options.iID != -1 ? options.iID : m_iNextFreePetID;
	// With 4 as the next free id, a restored pet with id 7 moves it to 8, while one with id 2
	// leaves it at 4.
	m_iNextFreePetID = std::max(m_iNextFreePetID, pPet->m_iID + 1);
	(pRoom ? pRoom : TheHouse().GetEntranceHall())->AddPetToRoom(pPet, nullptr, vPosition);
	if (options.iID == -1 && options.bSave)
		SavePetDataToServer();
	return pPet;
}

void PetManager::Tick(double fSeconds)
{
	for (Pet* pPet : m_aPets) {
		// Its room was pulled down around it.
		if (!pPet->GetLocation() || !ListHolds(pPet->GetLocation()->GetPetsPresent(), pPet))
			TheHouse().GetEntranceHall()->AddPetToRoom(pPet);
		// PetWalk uses the pet's location without a null check, so the pet has to be back in a
		// room before this.
		pPet->Tick(fSeconds);
	}
}

Pet* PetManager::GetPet(int iIndex) const
{
	return iIndex >= 0 && iIndex < std::ssize(m_aPets) ? m_aPets[iIndex].get() : nullptr;
}

void PetManager::RunToPlayer()
{
	if (Pet* pPet = GetPet(0))
		pPet->RunToPlayer();
}

Ref<Pixels> PetManager::GetPetShot() const { return m_aPets.empty() ? nullptr : m_aPets[0]->GetFullShot(); }

void PetManager::OnPersonDeleted(const Person* pPerson)
{
	for (Pet* pPet : m_aPets)
		if (pPet->GetOwner() == pPerson)
			pPet->SetOwner(nullptr);
}

void PetManager::CheckGiftDogIsStillAround()
{
	// Has to come after InitFromServerData. On a list not yet filled, this would make a dog with
	// id 1, and Restore would then turn away a stored pet with that id as a duplicate.
	if (m_aPets.empty() && PlayerStats::Instance()->m_bDogUnlocked)
		CreatePet(Pet::kiPetWhiteDog, TheHouse().GetEntranceHall(), SomewhereOnTheFloor());
}

// ---- The records

static Value RecordOfPet(const Pet& pet)
{
	return {{"pet_index", pet.m_iID},
			{"type", pet.m_iType},
			{"name", pet.petName()},
			{"timestamp", pet.GetTimeStamp()},
			{"OwnerID", pet.GetOwner() ? int(pet.GetOwner()->GetPersonID()) : kiNoPetOwner}};
}

void PetManager::SavePetDataToServer(const Pet* pOnly)
{
	Value records = Value::array();
	// An NPC is left out even when it is the one passed as pOnly.
	for (const Pet* pPet : m_aPets)
		if (!pPet->IsNPC() && (!pOnly || pPet == pOnly))
			records.push_back(RecordOfPet(*pPet));
	if (!records.empty())
		GameDataManager::Instance()->UpdatePets(std::move(records));
}

void PetManager::InitFromServerData(const Value& records)
{
	// The limit counts pets in the list, so a record that Restore turns away doesn't use up a
	// place.
	for (const Value& record : ListOf(records))
		if (std::ssize(m_aPets) < kiMostPets)
			Restore(record);
}

void PetManager::Restore(const Value& record)
{
	const int iID = IntOf(record, "pet_index");
	if (iID < 1 || iID > kiHighestPetID || std::ranges::count(m_aPets, iID, &Pet::m_iID))
		return Trace("PetManager.InitFromServerData() : a record without an id of its own");
	const int iOwnerID = Has(record, "OwnerID") ? IntOf(record, "OwnerID") : kiNoPetOwner;
	Person* pOwner = iOwnerID != kiNoPetOwner ? FamilyManager::Instance()->GetPersonByID(iOwnerID) : nullptr;
	Room* pRoom = pOwner ? pOwner->GetRoom() : nullptr;
	if (!pRoom || !pRoom->m_bBuilt)
		pRoom = TheHouse().GetRandomRoom(TheHouse().GetRoomByID(House::m_iExteriorRoomID), true);

	// A kind that this version doesn't know keeps its record, and so its id.
	m_iNextFreePetID = std::max(m_iNextFreePetID, iID + 1);
	if (Pet* pPet = CreatePet(IntOf(record, "type"), pRoom, SomewhereOnTheFloor(),
							  {.iID = iID, .sName = NameOf(record, "name")}))
	{
		pPet->SetOwner(pOwner, {.bSave = false});
		pPet->SetTimeStamp(IntOf(record, "timestamp"));
	}
}
