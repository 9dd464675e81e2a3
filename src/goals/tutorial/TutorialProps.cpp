/*
 * Puts in place what the tutorial's steps need and clears it away again: rubbish, boxes, a guide
 * piece, door locks, appliance menus and the relative. Rubbish and boxes arrive disabled;
 * HandOutRubbish and HandOutBoxes are called repeatedly as conditions, enable one piece at a time
 * and return true when none is left. Hardly any state is kept here: it lies in the house, the
 * managers and the room in view, so several calls depend on which room is shown.
 */
#include "goals/tutorial/TutorialProps.h"

#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/Tutorial.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/character/CharacterStats.h"
#include "world/character/FacialAnimator.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/appliances/DVDPlayer.h"
#include "world/functionalObject/appliances/KitchenFridge.h"
#include "world/furniture/CardboardBox.h"
#include "world/furniture/FurnitureManager.h"
#include "world/furniture/RoomEditor.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/special/indoors/Hall.h"
#include "world/object/Rubbish.h"
#include "world/object/RubbishManager.h"

namespace tutorial {

static constexpr int kiGuidePieceID = 10000;

Room* EntranceHall() { return TheHouse().GetEntranceHall(); }
Room* LivingRoom() { return TheHouse().GetLivingRoom(); }
Room* Kitchen() { return TheHouse().GetKitchen(); }

void RestoreProps(int iState)
{
	FunctionalObjectManager* pAppliances = FunctionalObjectManager::Instance();
	// Tested for equality, as the boxes belong to this one checkpoint; from the next test on, the
	// player itself is added instead.
	if (iState == Tutorial::kiTutorialStateDVDPlayer)
		SendLivingRoomBoxes();
	if (iState >= Tutorial::kiTutorialStateIncreaseRoomValue) {
		pAppliances->AddDVDPlayer();
		pAppliances->m_pDVDPlayer->DisableMenu(true);
	}
	if (iState == Tutorial::kiTutorialStateCollectRent) {
		pAppliances->AddFridge();
		pAppliances->AddTable();
		// Comes after both appliances have been added, because it goes through the pointers to the
		// DVD player and the fridge.
		DisableApplianceMenus(true);
	}
}

// ---- Doors

void LeaveOpen(const Room* pRoom)
{
	// With null the first half of the test is true for each door, so the whole house is locked.
	// With a room, doors that lead there are unlocked from whichever room they start.
	for (Room* pFrom : TheHouse().GetRooms())
		for (Door* pDoor : pFrom->GetAllDoors())
			pDoor->Lock(!pRoom || !pDoor->LeadsTo(pRoom));
}

void LookAtTelevision()
{
	Tutorial::Instance()->m_bDisableMouseMove = true;
	LivingRoom()->SetRoomOffsetX(-1000, true);
}

// ---- Rubbish and boxes

static void KeepRubbish(const Room& room)
{
	for (Rubbish* pPiece : room.GetRubbish())
		pPiece->SetDisabled(true);
}

void LitterHall()
{
	// Clearing first keeps the litter from piling up if the step is run again.
	EntranceHall()->DeleteExistingRubbish();
	for (auto [iCellX, iCellY] : {std::pair(14, 8), {21, 7}, {24, 5}}) // beside the ghost and his bubble
		EntranceHall()->SpawnRubbishGrid(iCellX, iCellY);
	EntranceHall()->SpawnInitialRubbish();
	// Must come last: it disables only the pieces that are in the room by now.
	KeepRubbish(*EntranceHall());
}

void DropRubbish()
{
	LivingRoom()->DeleteExistingRubbish();
	RubbishManager::Instance()->SpawnStartingRubbish();
	KeepRubbish(*LivingRoom());
}

bool HandOutRubbish()
{
	// Enables only the first piece in the list. The next one gets its turn on a later call, when
	// the first has left the room.
	if (LivingRoom()->HasRubbish())
		LivingRoom()->GetRubbish()[0]->SetDisabled(false);
	return !LivingRoom()->HasRubbish();
}

void SendOwnersBoxes()
{
	New<CardboardBox>(13, 0, 0, OwnersRoom(), "Sofas")->Disable();
	New<CardboardBox>(15, 3, 0, OwnersRoom(), "Beds")->Disable();
}

void SendLivingRoomBoxes()
{
	New<CardboardBox>(32, 5, CardboardBox::kiContentsDVD, LivingRoom())->Disable();
	// The sofa comes to stand beside the television, and low enough to leave the doors free.
	New<CardboardBox>(24, 4, 1, LivingRoom(), "Sofas", 10)->Disable();
}

void SendKitchenBoxes()
{
	New<CardboardBox>(20, 0, CardboardBox::kiContentsFridge, Kitchen())->Disable();
	New<CardboardBox>(18, 5, CardboardBox::kiContentsTable, Kitchen())->Disable();
}

CardboardBox* NextBox()
{
	// Has no early exit on purpose: each box found replaces the one before, so of boxes A, B and C
	// the result is C.
	CardboardBox* pLast = nullptr;
	for (FurnitureObject* pPiece : HudManager::CurrentRoom()->GetFurniture())
		if (auto* pBox = dynamic_cast<CardboardBox*>(pPiece))
			pLast = pBox;
	return pLast;
}

bool HandOutBoxes()
{
	CardboardBox* pBox = NextBox();
	if (pBox)
		pBox->Enable();
	return !pBox;
}

// ---- Placing furniture

void ShowGuidePiece(int iColumn, int iRow)
{
	const FurnitureObject* pHeld = RoomEditor::Instance()->GetPickedObject();
	// With empty hands there is nothing to copy, and placement is not locked to a cell either.
	if (!pHeld)
		return;
	// The twin takes index and category from the held piece, but has a fixed ID of its own, by
	// which GuidePiece finds it again in the room in view.
	Ref<FurnitureObject> guide = FurnitureManager::Instance()->CreateFurnitureObject(
		iColumn, iRow, pHeld->GetIndex(), kiGuidePieceID, pHeld->GetCategory());
	guide->m_bShouldSave = false;
	guide->setName("GuidePiece");
	HudManager::CurrentRoom()->AddFurniture(guide);
	guide->SetGridPosOfTop(iColumn, iRow);
	guide->Draw();
	HudManager::CurrentRoom()->UpdateFurnitureLayer(guide, 0);
	guide->setAlpha(0.5);
	RoomEditor::Instance()->LockPlacementToGrid(iColumn, iRow);
	RoomEditor::Instance()->CheckFurnitureCollision(); // CONFIRM is grey until it stands there
}

FurnitureObject* GuidePiece() { return HudManager::CurrentRoom()->GetFurnitureByID(kiGuidePieceID); }

void RemoveGuidePiece()
{
	// The Ref keeps the twin alive while the room lets go of it. Without a guide this does
	// nothing.
	if (Ref<FurnitureObject> guide = GuidePiece())
		guide->removeFromRoom();
}

void EnableBuildTools(bool bEnabled)
{
	for (int iTool :
		 {HudManager::HUD_BUTTON_STORAGE, HudManager::HUD_BUTTON_INVENTORY, HudManager::HUD_BUTTON_SELL})
		HudManager::Instance()->SetButtonEnabled(iTool, bEnabled);
}

// ---- Needs

void DisableApplianceMenus(bool bDisabled)
{
	FunctionalObjectManager::Instance()->m_pDVDPlayer->DisableMenu(bDisabled);
	FunctionalObjectManager::Instance()->m_pKitchenFridge->DisableMenu(bDisabled);
}

void GiveWater()
{
	const std::vector<ConsumableSettings>* pFood = GameStats::Instance()->GetConsumableCategory("Kitchen");
	if (!pFood)
		return;
	// Water is added only if the inventory has none, so a repeated step does not hand out a second
	// glass.
	for (const ConsumableSettings& row : *pFood)
		if (row.m_NameString == "Water" && !Inventory::Instance()->HasItem(row.m_iInventoryIndex))
			Inventory::Instance()->AddItem(row.m_iInventoryIndex, 1);
}

// Needs a relative's room whose owner has a character; no link of this chain is tested, so call it
// only after the relative has moved in.
static Character& RelativesBody() { return *Tutorial::GetRelativesRoom()->GetOwner()->GetCharacter(); }

void FetchBoredRelative()
{
	constexpr uint32_t kuiUntilTheTelevision = 60'000;
	Person* pRelative = RelativesBody().GetPerson();
	Room *pHere = HudManager::CurrentRoom(), *pThere = pRelative->GetLocation();
	// A relative who is already in view is neither removed nor added twice; one who is in no room
	// at all is only added.
	if (pThere != pHere) {
		if (pThere)
			pThere->RemovePersonFromRoom(pRelative);
		pHere->AddPersonToRoom(pRelative);
	}
	RelativesBody().SetPosition({450, 520});
	RelativesBody().GetFacialAnimator()->SetTemporaryEmotion(FacialAnimator::kiEmotionNeutral,
															 kuiUntilTheTelevision);
}

void SendRelative(int iNeed)
{
	TheHouse().RemovePeopleFromFurniture();
	RelativesBody().GetAIController()->TendToNeed(iNeed);
}

bool RelativeIsServed(int iNeed) { return RelativesBody().GetStats()->GetStatStrength(iNeed) > 0; }

} // namespace tutorial
