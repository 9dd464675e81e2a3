/*
 * Moves people, pets and a critter in and out of a room and keeps them drawn in order of depth.
 * Adding a person or pet sets its place at once, but puts it on a layer only while the room is
 * displayed; ShowOccupants catches up when the room goes on display. PutOnLayer just marks the
 * layer as unsorted, and SortLayers later sorts each marked layer once, however many moved. A
 * person whose render layer is kiRoomLayerNone counts as not shown, and the limit on crowds is
 * reckoned by that.
 */
#include "world/house/room/contents/RoomOccupants.h"

#include "data/config/DebugSettings.h"
#include "engine/utility/ForEach.h"
#include "engine/utility/MathsHelper.h"
#include "goals/minigames/critters/Critter.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/furniture/Bed.h"
#include "world/furniture/Sofa.h"
#include "world/house/door/Door.h"
#include "world/house/room/Room.h"
#include "world/object/HiddenObject.h"
#include "world/pets/Pet.h"

static const Vec2F kvUsualSpot(250, 500), kvCotSpot(610, 700);
// A baby's position is not that of its feet.
static const Vec2F kvBabyAtDoor(-50, 150);
static constexpr double kfReservationHold = 20;
// Each needs a texture and a place in every depth sort. The rest of a crowd is there, but unseen.
static constexpr int kiMostPeopleShown = 40;

RoomOccupants::RoomOccupants(Room& room) : m_Room(room) {}
RoomOccupants::~RoomOccupants() = default;

void RoomOccupants::ConstrainPositionForRoom(Vec2F& vPoint) const
{
	vPoint.x = MathsHelper::Clamp(vPoint.x, m_iRoomInnerStepX, m_Room.GetRoomWidth() - m_iRoomInnerStepX);
	vPoint.y = MathsHelper::Clamp(vPoint.y, m_iRoomCharacterMinY, m_iRoomCharacterMaxY);
}

Vec2F RoomOccupants::EntryPosition(const Door& door) const
{
	Vec2F vEntry = door.GetDoorEntryPos();
	ConstrainPositionForRoom(vEntry);
	return vEntry;
}

// ---- People

// Who sits, sleeps or bathes is on the layer of what they use.
static int LayerOf(const Character& character)
{
	// Sitting is asked first, then bathing, then sleeping. Who sits without a sofa, or sleeps
	// without a bed, falls through to the layer for their position.
	const AIController* pAI = character.GetAIController();
	if (character.GetIsSitting() && pAI->GetSofa())
		return pAI->GetSofa()->roomLayer();
	if (character.GetIsBathing())
		return Room::kiRoomLayerRear;
	if (character.GetIsSleeping() && pAI->GetBed())
		return pAI->GetBed()->roomLayer();
	return Room::GetPersonRoomLayer(character.GetPosition());
}

static bool IsShown(const Person& person)
{
	return person.GetCharacter() && person.GetCharacter()->GetRoomRenderLayer() != Room::kiRoomLayerNone;
}

void RoomOccupants::AddPersonToRoom(Person* pPerson, Door* pDoor, std::optional<Vec2F> vSpot)
{
	if (ListHolds(m_aPeoplePresent, pPerson))
		return Trace("Room.AddPersonToRoom() : Person is already in this room.");
	pPerson->SetLocation(&m_Room);
	m_aPeoplePresent.push_back(pPerson);
	Character* pCharacter = pPerson->GetCharacter();
	if (!pCharacter)
		return;

	bool bBaby = pCharacter->GetIsBaby();
	// Locking the baby here makes the test below choose the cot, even if a door was given.
	if (bBaby && pPerson->GetRoom() == &m_Room && !pCharacter->isMovementLocked()) { // home from an outing
		pCharacter->SetMovementLocked(true);
		pCharacter->ShowBabyForEditor(false);
	}
	// Only those free to move use the door. A locked adult keeps the spot that was passed in, or
	// gets the usual one. The baby's shift is added after the clamp, so its position may lie
	// outside the walking band.
	if (!pCharacter->isMovementLocked() && pDoor)
		vSpot = EntryPosition(*pDoor).Add(bBaby ? kvBabyAtDoor : Vec2F());
	else if (pCharacter->isMovementLocked() && bBaby)
		vSpot = kvCotSpot;
	pCharacter->SetPosition(vSpot.value_or(kvUsualSpot), {.bUpdateLayer = false, .bAllowBaby = true});
	pCharacter->LookTowards(m_Room.GetRoomWidth() / 2.0); // not at the wall by which they came in
	if (m_Room.IsDisplayed())
		ShowPerson(*pPerson, Room::GetPersonRoomLayer(pCharacter->GetPosition()));
}

static void TakeOff(Character& character, bool bStayActive)
{
	character.SetRoomRenderLayer(Room::kiRoomLayerNone);
	character.SetIsActive(bStayActive);
	character.removeFromParent();
}

void RoomOccupants::RemovePersonFromRoom(Person* pPerson, bool bStayActive)
{
	// Erasing may drop the last reference, and the person is still needed below.
	Ref<Person> held = pPerson;
	if (!std::erase(m_aPeoplePresent, held))
		return Trace("Room.RemovePersonFromRoom() : Person is NOT in this room!");
	if (!m_Room.IsDisplayed() || !pPerson->GetCharacter())
		return;
	TakeOff(*pPerson->GetCharacter(), bStayActive);
	// In a crowd, that makes room for somebody else.
	if (std::ssize(m_aPeoplePresent) >= kiMostPeopleShown)
		for (Person* pNext : m_aPeoplePresent)
			if (pNext->GetCharacter() && !IsShown(*pNext))
				return ShowPerson(*pNext, LayerOf(*pNext->GetCharacter()));
}

void RoomOccupants::ShowPerson(Person& person, int iLayer)
{
	Character* pCharacter = person.GetCharacter();
	// Somebody already shown passes, as they merely change layers. The house owner passes too, so
	// 41 can be on show when the owner comes last.
	if (!IsShown(person) && !person.GetIsHouseOwner() &&
		std::ranges::count_if(m_aPeoplePresent, [](Person* p) { return IsShown(*p); }) >= kiMostPeopleShown)
		return;
	pCharacter->SetIsActive(true);
	if (!person.GetIsHouseOwner() && !FamilyManager::Instance()->IsInLineUpMode())
		pCharacter->ShowLabel();
	pCharacter->SetRoomRenderLayer(iLayer);
	PutOnLayer(pCharacter, iLayer);
}

void RoomOccupants::ChangePersonRenderLayer(Person* pPerson, int iFromLayer, int iToLayer)
{
	if (!m_Room.IsDisplayed() || !IsShown(*pPerson) || !ListHolds(m_aPeoplePresent, pPerson))
		return;
	Character* pCharacter = pPerson->GetCharacter();
	// The character is taken off only if it really is on the layer named. Otherwise the mismatch
	// is traced and the change goes on.
	if (Sprite* pFrom = m_Room.GetLayer(iFromLayer); pFrom && pCharacter->parent() == pFrom)
		pCharacter->removeFromParent();
	else if (pFrom)
		Trace("Room.ChangePersonRenderLayer() : Person is not is current specified layer.");
	// Going to kiRoomLayerNone makes the person count as not shown, which frees a place in the
	// crowd.
	pCharacter->SetRoomRenderLayer(iToLayer);
	if (iToLayer == Room::kiRoomLayerNone)
		return Trace("Room.ChangePersonRenderLayer() : New layer is not specified.");
	PutOnLayer(pCharacter, iToLayer);
}

Person* RoomOccupants::GetPlayerPerson() const
{
	auto i = std::ranges::find_if(m_aPeoplePresent, [](Person* p) { return p->GetIsHouseOwner(); });
	return i != m_aPeoplePresent.end() ? i->get() : nullptr;
}

Character* RoomOccupants::GetPlayerCharacter() const
{
	Person* pPlayer = GetPlayerPerson();
	return pPlayer ? pPlayer->GetCharacter() : nullptr;
}

void RoomOccupants::HideLabelsOfOthers(const Person* pPerson)
{
	for (Person* pOther : m_aPeoplePresent)
		if (pOther != pPerson && pOther->GetCharacter())
			pOther->GetCharacter()->HideLabel(true);
}

void RoomOccupants::KeepLabelsApart()
{
	// The list holds bare pointers, good for this call alone, so it is filled afresh each time.
	m_aNearestFirst.clear();
	for (Person* pPerson : m_aPeoplePresent)
		if (Character* pBody = pPerson->GetCharacter(); pBody && pBody->visible())
			m_aNearestFirst.push_back(pBody);
	// A greater y is nearer to the viewer. The nearest goes first, and all share the one
	// m_GiveWay, emptied beforehand.
	std::ranges::sort(m_aNearestFirst, std::greater(), [](Character* p) { return p->GetPosition().y; });
	m_GiveWay.Clear();
	for (Character* pBody : m_aNearestFirst)
		pBody->KeepLabelsClearOf(m_GiveWay);
}

// ---- Pets and the critter

static Vec2F AnyPetSpot(const Room& room)
{
	// Drawn in a statement of its own, because C++ leaves the order of evaluating arguments open.
	// The two random numbers are thus taken in a fixed order.
	double x = MathsHelper::RandomInt(300, 700);
	Vec2F vSpot(x, MathsHelper::RandomInt(420, 550));
	room.ConstrainPositionForRoom(vSpot);
	return vSpot;
}

// In a room that nobody watches, a pet has wandered off by the time the player looks in.
void RoomOccupants::AddPetToRoom(Pet* pPet, Door* pDoor, std::optional<Vec2F> vSpot)
{
	if (ListHolds(m_aPetsPresent, pPet))
		return Trace("Room.AddPetToRoom() : Pet is already in this room.");
	pPet->SetLocation(&m_Room);
	m_aPetsPresent.push_back(pPet);
	// Door and spot are ignored here, and the pet is not activated. ShowOccupants does that when
	// the room is displayed.
	if (!m_Room.IsDisplayed())
		return pPet->SetPosition(AnyPetSpot(m_Room));
	pPet->SetPosition(pDoor ? EntryPosition(*pDoor) : vSpot ? *vSpot : AnyPetSpot(m_Room));
	pPet->Activate();
	UpdatePetLayer(pPet);
}

static void TakeOff(Pet& pet)
{
	pet.SetRoomRenderLayer(Room::kiRoomLayerNone);
	pet.Deactivate();
	pet.removeFromParent();
}

void RoomOccupants::RemovePetFromRoom(Pet* pPet)
{
	Ref<Pet> held = pPet;
	if (!std::erase(m_aPetsPresent, held))
		return Trace("Room.RemovePetFromRoom() : Pet is NOT in this room!");
	if (m_Room.IsDisplayed())
		TakeOff(*pPet);
	else
		pPet->removeFromParent(); // UpdatePetLayer puts it on a layer in a hidden room too
}

void RoomOccupants::UpdatePetLayer(Pet* pPet)
{
	int iLayer = Room::GetPersonRoomLayer(pPet->GetPosition());
	pPet->SetRoomRenderLayer(iLayer);
	PutOnLayer(pPet, iLayer);
}

void RoomOccupants::AddCritter(Critter* pCritter)
{
	m_CritterPresent = pCritter;
	pCritter->SetRoom(&m_Room);
	if (m_Room.IsDisplayed())
		ShowCritter();
}

void RoomOccupants::RemoveCritter(Critter* pCritter)
{
	// m_CritterPresent is a weak reference, so the room does not keep the critter alive. A null
	// argument is refused first, since it would otherwise match an empty room.
	if (!pCritter || pCritter != m_CritterPresent)
		return Trace("Room.RemoveMoose() : Moose is NOT in this room!");
	m_CritterPresent = nullptr;
	pCritter->SetRoom(nullptr);
	pCritter->SetRoomRenderLayer(Room::kiRoomLayerNone);
	pCritter->removeFromParent();
}

void RoomOccupants::ShowCritter()
{
	int iLayer = Room::GetPersonRoomLayer(Vec2F(m_CritterPresent->x(), m_CritterPresent->y()));
	m_CritterPresent->SetRoomRenderLayer(iLayer);
	PutOnLayer(m_CritterPresent, iLayer);
}

// ---- All of them

void RoomOccupants::ShowOccupants()
{
	for (Person* pPerson : m_aPeoplePresent)
		if (pPerson->GetCharacter() && (!DebugSettings::DISABLE_AI || pPerson->GetIsHouseOwner()))
			ShowPerson(*pPerson, LayerOf(*pPerson->GetCharacter()));
	ForEach(m_aPetsPresent, [this](Pet& pet) {
		pet.Activate();
		UpdatePetLayer(&pet);
	});
	if (m_CritterPresent)
		ShowCritter();
}

void RoomOccupants::HideOccupants()
{
	for (Person* pPerson : m_aPeoplePresent)
		if (pPerson->GetCharacter())
			TakeOff(*pPerson->GetCharacter(), false);
	for (Pet* pPet : m_aPetsPresent)
		TakeOff(*pPet);
}

void RoomOccupants::ForgetOccupants()
{
	// Only the lists are emptied. Sprites that are on a layer stay there, so HideOccupants has to
	// come first if they should go.
	m_aPeoplePresent.clear();
	m_aPetsPresent.clear();
	m_CritterPresent = nullptr;
}

void RoomOccupants::PutOnLayer(display::Node* pNode, int iLayer)
{
	m_Room.AddToRoomLayer(pNode, iLayer);
	DepthSortPeopleInLayer(iLayer);
}

// How much nearer than their position somebody counts, to be seen on the sofa and behind the bed's cover.
static double DepthOffset(const Character& character)
{
	// A negative number puts them further back. A baby's 150 cancels the shift in kvBabyAtDoor:
	// one that enters at y = 480 is placed at 630 and sorted at 480 again. Bathing is asked first,
	// so a baby in the bath gets 60.
	if (character.GetIsBathing())
		return -60;
	if (character.GetIsBaby())
		return -150;
	if (character.GetIsSitting())
		return 10;
	return character.GetIsSleeping() ? -60 : 0;
}

// On a seat they are just before it, and behind whatever stands before that.
static double DepthOf(const Character& character)
{
	// Furniture is sorted by its own floor y. With a sofa at 600 the sitter counts as 601, drawn
	// over the sofa but under a table at 620. Every character sorted here must have an AI
	// controller.
	if (const Sofa* pSeat = character.GetAIController()->GetSofa(); pSeat && character.GetIsSitting())
		return pSeat->m_vFloorPos.y + 1;
	return character.GetPosition().y + DepthOffset(character);
}

void RoomOccupants::StandAmongPeople(Sprite* pThing, double fFootY)
{
	m_aScenery.emplace_back(pThing, fFootY);
}

void RoomOccupants::DepthSortPeopleInLayer(int iLayer)
{
	// A missing layer must be turned away before its number reaches the bitset. A hidden room
	// needs no mark, as showing its people and pets marks their layers.
	if (m_Room.GetLayer(iLayer) && m_Room.IsDisplayed())
		m_Unsorted.set(iLayer);
}

void RoomOccupants::SortLayers()
{
	// The loop ends when no bit is left, so nothing within SortLayer may mark a layer that has
	// already been passed.
	for (int iLayer = 0; m_Unsorted.any(); ++iLayer)
		if (m_Unsorted.test(iLayer)) {
			m_Unsorted.reset(iLayer);
			SortLayer(iLayer);
		}
}

void RoomOccupants::SortLayer(int iLayer)
{
	Sprite* pLayer = m_Room.GetLayer(iLayer);
	if (!pLayer || !m_Room.IsDisplayed())
		return;
	m_aObjectsInLayer.clear();
	auto add = [this](display::Node* pNode, double fFloorY) {
		// The number of things added so far becomes iOrder, so the order of the loops below
		// settles ties: people, then furniture, then pets, the later drawn over the earlier.
		m_aObjectsInLayer.push_back({fFloorY, int(m_aObjectsInLayer.size()), pNode});
	};
	for (Person* pPerson : m_aPeoplePresent)
		if (Character* pBody = pPerson->GetCharacter();
			pBody && pBody->GetRoomRenderLayer() == iLayer &&
			pBody->GetAIController()->GetAIControl() != AIController::kiAIControlAvatarEditor)
			add(pBody, DepthOf(*pBody));
	for (FurnitureObject* pItem : m_Room.m_aFurniture)
		if (!pItem->m_bStored && pItem->roomLayer() == iLayer)
			add(pItem, pItem->m_vFloorPos.y);
	for (Pet* pPet : m_aPetsPresent)
		if (pPet->GetRoomRenderLayer() == iLayer)
			add(pPet, pPet->GetPosition().y);
	if (iLayer == Room::kiRoomLayerCharFore)
		for (FunctionalObject* pObject : m_Room.GetFunctionalObjects())
			if (pObject->parent() == pLayer)
				add(pObject, pObject->GetFootY());
	// Scenery stays on the list wherever it is, so its parent decides whether it takes part in
	// this layer.
	for (const auto& [thing, fFootY] : m_aScenery)
		if (thing->parent() == pLayer)
			add(thing, fFootY);
	if (HiddenObject* pLost = m_Room.GetHiddenObject(); pLost && pLost->parent() == pLayer)
		add(pLost, pLost->GetPosition().y + pLost->GetSize().y);

	// The sort is not stable by itself. Without iOrder, two who stand level could change places
	// from one sort to the next and flicker.
	std::ranges::sort(m_aObjectsInLayer, {},
					  [](const Standing& s) { return std::pair(s.fFloorY, s.iOrder); });
	// Added after the sort, so the door is drawn over all the others whatever its floor y; the 0
	// is never compared.
	if (iLayer == Room::kiRoomLayerCharRear && m_Room.GetSiblingsDoor())
		add(m_Room.GetSiblingsDoor(), 0);

	// Mostly somebody walked without passing anybody.
	int iPlace = pLayer->numChildren() - int(m_aObjectsInLayer.size());
	if (iPlace >= 0 && std::ranges::all_of(m_aObjectsInLayer, [&](const Standing& standing) {
			return pLayer->getChildAt(iPlace++) == standing.pNode;
		}))
		return;
	for (const Standing& standing : m_aObjectsInLayer)
		pLayer->addChild(standing.pNode);
}

// ---- The reservation

void RoomOccupants::Reserve(bool bReserve)
{
	// Giving up a reservation only starts the 20 seconds; the flag stays set until
	// UpdateReservation has counted them down.
	if (m_bReserved && !bReserve)
		m_fRoomReserveTimer = kfReservationHold;
	else
		m_bReserved = bReserve;
}

void RoomOccupants::UpdateReservation(double fSeconds)
{
	// The time is taken off only while the timer runs, so an idle timer at zero does not end a
	// reservation that is still in force.
	if (m_fRoomReserveTimer > 0 && (m_fRoomReserveTimer -= fSeconds) <= 0)
		m_bReserved = false;
}

Vec2F RoomOccupants::AnywhereOnFloor() const
{
	// The limits are Room's constants, not the members that ConstrainPositionForRoom uses.
	const int x = MathsHelper::RandomInt(Room::kiRoomWallInnerStepX,
										 m_Room.GetRoomWidth() - Room::kiRoomWallInnerStepX);
	return Vec2F(x, MathsHelper::RandomInt(Room::kiRoomCharacterMinY, Room::kiRoomCharacterMaxY));
}
