/*
 * Keeps track of the chamber the player is in, of the chambers that are open and of what their
 * chests hold. MoveToRoom changes the current and the previous chamber, and from these two the
 * door of arrival is found. One inventory item for each chamber stands both for its being open and
 * for its treasure, so RestoreFromInventory can rebuild the locks from it. Unlocking draws the
 * treasure, ShowReward presents it and AwardGift pays it out.
 */
#include "goals/minigames/caves/CrystalCaves.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/minigames/caves/Treasure.h"
#include "goals/minigames/caves/TreasureRewardPopup.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/house/House.h"
#include "world/house/special/grounds/Orchard.h"
#include "world/object/mining/MetalSeam.h"

// The items form an unbroken run, one for each chamber: chamber 5 has the item kiCaveRewardStart +
// 5.
static int32_t ChestItemOf(int iChamber) { return InventoryItem::kiCaveRewardStart + iChamber; }

CaveRoomProperties* CrystalCaves::GetRoomWithID(int iChamber)
{
	return iChamber >= 0 && iChamber < std::ssize(m_caveRooms) ? &m_caveRooms[iChamber] : nullptr;
}

// ---- Where the player is

void CrystalCaves::SetInCaves(bool bInCaves, const InCavesOptions& options)
{
	// Cleared ahead of the early return, so that a call for a player who is already in the caves
	// still ends the passage that MoveToRoom began.
	m_bBetweenRooms = false;
	if (std::exchange(m_bPlayerInCaves, bInCaves) == bInCaves)
		return;
	if (!bInCaves)
		return Leave(options);
	HudManager* pHud = HudManager::Instance();
	pHud->HideFriendsBarButtons(true);
	pHud->HideAllButShopButtons();
	pHud->AddHomeButton();
}

void CrystalCaves::Leave(const InCavesOptions& options)
{
	// Both ids go back to 0, so that the next visit starts at the entrance.
	ForgetWhereabouts();
	HudManager* pHud = HudManager::Instance();
	pHud->HideFriendsBarButtons(false);
	pHud->RemoveExitCaveButton();
	pHud->ShowAllButShopButtons();
	if (options.bKeepPosition)
		return;

	constexpr double kfHatchX = 1600;
	// Whatever the owner was doing is called off before the move to another room.
	if (Person* pOwner = HouseOwner())
		pOwner->GetCharacter()->GetAIController()->CancelCurrentAction();
	Room* pOrchard = TheHouse().GetOrchard();
	GameMain::Instance()->MoveOwnerToRoom(pOrchard, true, Vec2F(kfHatchX, 500));
	// The view scrolls to the same x, so the orchard opens on the spot where the owner comes out.
	pOrchard->SetRoomOffsetX(-kfHatchX, true);
}

void CrystalCaves::ForgetWhereabouts()
{
	m_iCurrentRoomID = m_iPreviousRoomID = 0;
	m_bPlayerInCaves = m_bBetweenRooms = false;
}

void CrystalCaves::MoveToRoom(const Door* pDoor)
{
	m_bBetweenRooms = true;
	// The door is looked up while the current chamber is still the old one, whose id then becomes
	// the previous. Going from chamber 0 to chamber 3 leaves 3 as current and 0 as previous.
	// Without a door only the passage is noted.
	if (pDoor)
		m_iPreviousRoomID = std::exchange(m_iCurrentRoomID, GetCurrentRoom()->GetConnectedRoom(*pDoor));
}

std::optional<Vec2F> CrystalCaves::GetEntranceDoorToNewRoom()
{
	// The door sought is the one that leads back. On a fresh visit both ids are 0, and the ladder
	// matches, as its chamber is 0 too.
	for (const CaveRoomDoor& door : GetCurrentRoom()->GetDoors())
		if (door.GetConnectedRoomID() == m_iPreviousRoomID)
			return door.GetEntrancePosition();
	return {};
}

// ---- Which chambers are open

bool CrystalCaves::IsRoomLockedByID(int iChamber) const { return !m_roomsUnlocked.at(iChamber); }

bool CrystalCaves::IsRoomLocked(const Door* pDoor)
{
	return IsRoomLockedByID(GetCurrentRoom()->GetConnectedRoom(*pDoor));
}

// For chambers that are still locked: the draw replaces whatever the chest's item holds.
void CrystalCaves::UnlockRoomByID(int iChamber)
{
	m_roomsUnlocked.at(iChamber) = true;
	GenerateRewardForRoom(iChamber);
}

void CrystalCaves::UnlockRoom(const Door* pDoor)
{
	UnlockRoomByID(GetCurrentRoom()->GetConnectedRoom(*pDoor));
}

void CrystalCaves::RestoreFromInventory()
{
	// An item is there from the unlocking on, even once its treasure is paid. Chambers are only
	// opened here; none that is open already gets locked.
	for (int i = 0; i < NUM_CAVE_ROOMS; ++i)
		m_roomsUnlocked[i] |= Inventory::Instance()->HasItem(ChestItemOf(i));
}

// Looks for something left to blast behind an open door, depth first. Gives null for the ladder,
// for a door that is itself locked, and when all that lies behind it is open.
const CaveRoomDoor* CrystalCaves::FindLockedDoorBeyond(const CaveRoomDoor& door)
{
	if (door.IsLadder() || door.Locked())
		return nullptr;
	std::vector<bool> aSeen(NUM_CAVE_ROOMS);
	aSeen[0] = true; // the search never goes back through the entrance
	return SearchSubRooms(door.GetConnectedRoomID(), aSeen);
}

const CaveRoomDoor* CrystalCaves::SearchSubRooms(int iChamber, std::vector<bool>& aSeen)
{
	// Each chamber has a door back to its parent, so without this mark the search would run to and
	// fro for ever.
	aSeen[iChamber] = true;
	// A locked door here ends the search, so the loop below is reached only when all doors of this
	// chamber are open.
	if (const CaveRoomDoor* pLocked = m_caveRooms[iChamber].GetLockedDoor())
		return pLocked;
	for (const CaveRoomDoor& door : m_caveRooms[iChamber].GetDoors())
		if (!aSeen[door.GetConnectedRoomID()])
			if (const CaveRoomDoor* pLocked = SearchSubRooms(door.GetConnectedRoomID(), aSeen))
				return pLocked;
	return nullptr;
}

// ---- What is in them

void CrystalCaves::GenerateRewardForRoom(int iChamber)
{
	// The treasure is settled when the chamber is opened, not when its chest is, so asking again
	// shows the same one.
	Inventory::Instance()->SetItem(ChestItemOf(iChamber),
								   Treasure::IDForDraw(MathsHelper::RandomInt(0, 999)));
}

// The number held of a chest item is no count but the id of a treasure. Null means that there is
// nothing to collect.
const Treasure* CrystalCaves::GetTreasure(int iChamber) const
{
	return Treasure::WithID(Inventory::Instance()->GetNumItem(ChestItemOf(iChamber)));
}

int CrystalCaves::GetNextTreasureRoom() const
{
	// The open chamber with the lowest id comes first, however far it is from the player.
	for (int i = 0; i < NUM_CAVE_ROOMS; ++i)
		if (m_roomsUnlocked[i] && GetTreasure(i))
			return i;
	return kiNoRoom;
}

int CrystalCaves::GetNextMetal() const
{
	// The maze says whether a chamber has ore, and the seam itself whether it has been taken.
	for (int i = 0; i < NUM_CAVE_ROOMS; ++i)
		if (m_roomsUnlocked[i] && m_caveRooms[i].GetMetalType() != CaveRoomProperties::ELEMENT_NONE &&
			MetalSeam(i).GetState() != MetalSeam::STATE_COLLECTED)
			return i;
	return kiNoRoom;
}

bool CrystalCaves::ShowReward(int iChamber, std::function<void()> onCollected)
{
	// Without a treasure no popup is opened. In that case, or if none could be opened, onCollected
	// is dropped and the result is false.
	auto* pPopup = GetTreasure(iChamber) ? RunMenu<TreasureRewardPopup>() : nullptr;
	if (pPopup)
		pPopup->SetupForRoom(iChamber, std::move(onCollected));
	return pPopup;
}

void CrystalCaves::AwardGift(int iChamber)
{
	// Fetched before the chest is emptied, as its item no longer holds the id afterwards. A second
	// call finds no treasure and pays nothing.
	const Treasure* pTreasure = GetTreasure(iChamber);
	if (!pTreasure)
		return;
	// Emptied first: jewels are saved as they are paid, and that save must know of it.
	Inventory::Instance()->SetItem(ChestItemOf(iChamber), Treasure::ROOM_OPEN_ID);
	if (pTreasure->bJewels)
		PlayerStats::Instance()->AddPremiumCurrency(pTreasure->GetAmount(), "Treasure");
	else
		PlayerStats::Instance()->AddCoins(pTreasure->GetAmount(), "Treasure");
	// Chamber 0 is the entrance, so its chest is the one that brings the ghost's message.
	if (iChamber == 0)
		Ghost::Instance()->ShowMessage(Ghost::kiMessageFirstTreasure, {.bRememberNow = true});
	PerformSave();
}
