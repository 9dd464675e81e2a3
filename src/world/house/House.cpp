/*
 * Runs the house as a whole, mostly by passing a call on to the room on the screen or to each room
 * in turn. Enter shows the first room and starts the valuing and the music, Update then drives
 * rooms, value and transition in that order, and Exit hides and destroys the rooms. The rooms must
 * be in place before Enter is called.
 */
#include "world/house/House.h"

#include "engine/audio/HouseMusic.h"
#include "engine/audio/SoundManager.h"
#include "game/play/InPlay.h"
#include "world/family/Person.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/furniture/RoomEditor.h"
#include "world/object/PiggyBank.h"
#include "world/object/RubbishManager.h"

// Both bases receive the house while it is still being constructed, so their constructors can't
// rely on House's own members yet.
House::House() : HouseTransitions(*this), HouseValue(*this) {}

House::~House() = default;

void House::CreateHouse() { DestroyRooms(); }

void House::InitialsePersistantObjects() { RubbishManager::Instance()->Initialise(); }

void House::PostLoadInit()
{
	for (Room* pRoom : GetRooms())
		pRoom->PostLoadInit();
}

void House::Enter(Room* pRoom)
{
	// Without a room given, the list must not be empty, as front() has no answer then.
	ShowFirstRoom(pRoom ? pRoom : GetRooms().front().get());
	EnterHouseValue();
	HouseMusic::Begin();
}

void House::Update(double fSeconds)
{
	// Repeated in each update while the editor runs, so the owner doesn't stay on furniture that
	// is being edited.
	if (RoomEditor::Instance()->m_bRunning)
		RemovePeopleFromFurniture(HouseOwner());
	for (Room* pRoom : GetRooms())
		pRoom->UpdateLoop(fSeconds);
	UpdateHouseValue(fSeconds);
	UpdateTransition(fSeconds);
}

void House::Exit()
{
	// Hidden first, while the rooms still exist.
	HideRooms();
	DestroyRooms();
	HouseMusic::End();
	SoundManager::StopExternalAmbience();
}

void House::SetCurrentRoomIsActive(bool bActive)
{
	if (Room* pRoom = GetCurrentRoom())
		pRoom->SetIsActive(bActive);
	else
		Trace("House.SetCurrentRoomIsActive() : Logic error.");
}

void House::SetCurrentRoomInputMode(int iMode)
{
	if (Room* pRoom = GetCurrentRoom())
		pRoom->SetInputMode(iMode);
	else
		Trace("House.SetCurrentRoomInputMode() : Logic error.");
}

void House::redraw()
{
	if (Room* pRoom = GetCurrentRoom())
		pRoom->redraw();
}

// No current room counts as a functional one, so the answer is true then.
bool House::InFunctionalRoom() const { return !GetCurrentRoom() || !GetCurrentRoom()->IsFamilyRoom(); }

void House::RemovePeopleFromFurniture(Person* pPerson)
{
	for (Room* pRoom : GetRooms())
		pRoom->RemoveAllPeopleFromFurniture(pPerson);
}

void House::TakeOwnerTo(Room* pRoom)
{
	if (CarryBaby())
		return;
	RemovePeopleFromFurniture();
	TraverseToRoom(pRoom, HouseOwner(), {.bNoDoor = true});
}

void House::UnlockAllDoors()
{
	for (Room* pRoom : GetRooms())
		pRoom->LockDoors(false);
}

void House::InitialiseMoveableDoors()
{
	for (Room* pRoom : GetFamilyRoomsList())
		pRoom->InitialiseMoveableDoors();
}

void House::DepositAllBanks(double fSeconds, bool bHouseSitter)
{
	for (Room* pRoom : GetRooms())
		pRoom->DepositInBank(fSeconds, bHouseSitter);
}

int House::GetAllMissedBankAmounts(int iDays)
{
	int iCoins = 0;
	for (Room* pRoom : GetRooms())
		iCoins += pRoom->GetMissedAmount(iDays);
	return iCoins;
}

void House::ForgetMissedBankAmounts()
{
	for (Room* pRoom : GetRooms())
		if (pRoom->m_pBank)
			pRoom->m_pBank->ForgetMissedAmounts();
}

void House::SetRoomsConstructible(int iLevel)
{
	for (Room* pRoom : GetRooms())
		pRoom->CheckConstructible(iLevel);
}

void House::ProgressBuilding()
{
	for (Room* pRoom : GetRooms())
		pRoom->ProgressBuilding();
}

bool House::CheckForFurnitureOverDoors()
{
	bool bMoved = false;
	// Unlike ||, |= still calls the function once bMoved is true, so no room is left unchecked.
	for (Room* pRoom : GetRooms())
		bMoved |= pRoom->CheckForFurnitureOverDoors();
	return bMoved;
}

bool House::NeedsStocked() const
{
	// A missing appliance doesn't count as empty. The basket and the toilet matter only once their
	// rooms are unlocked.
	auto IsEmpty = [](const FunctionalObject* p) { return p && !p->HasConsumables(); };
	FunctionalObjectManager* pObjects = FunctionalObjectManager::Instance();
	return IsEmpty(pObjects->m_pDVDPlayer) || IsEmpty(pObjects->m_pKitchenTable) ||
		   (IsEmpty(pObjects->m_pWashingBasket) && GetUtilityRoom()->IsUnlocked()) ||
		   (IsEmpty(pObjects->m_pToilet) && GetRoomByID(m_iBathroomID)->IsUnlocked());
}
