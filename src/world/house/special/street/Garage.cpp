/*
 * Shows the garage, run-down or repaired, with its door, poster and the one car the player may
 * own. The inventory is the lasting record of the car, and the car object is built from it when
 * the sheet is loaded. The poster leads to the shop or to a sale, and during a drive the player's
 * presses are held back.
 */
#include "world/house/special/street/Garage.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestGroup.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/GarageRoomShop.h"
#include "world/object/Poster.h"
#include "world/object/car/Car.h"
#include "world/object/car/GarageDoor.h"
#include "world/object/car/LaterOnFade.h"

static constexpr int kiCarFloorY = 480;

static std::optional<int> OwnedCarType()
{
	// The saved number is the type plus one, so that 0 can mean no car: 3 stands for type 2. A
	// number that gives no known type counts as no car.
	const int iSaved = Inventory::Instance()->GetNumItem(InventoryItem::kiGarageServiceIndex);
	return iSaved > 0 && Car::IsType(iSaved - 1) ? std::optional(iSaved - 1) : std::nullopt;
}

Garage::Garage(uint32_t uiID, const std::string& sName, int iType) : SpecialRoom(uiID, sName, iType)
{
	KeepLevel(1);
	m_iRoomInnerStepX = 250;
	m_iRoomCharacterMinY = kiCarFloorY; // nobody walks through the car
}

Garage::~Garage() = default;

Car* Garage::GetCar() const { return m_pCar; }
GarageDoor* Garage::GetGarageDoor() const { return m_pDoor; }
bool Garage::IsFixedUp() { return IsQuestDone(QuestGroup::kiQuestGarage); }
bool Garage::IsDriveOn() const { return m_pCar && m_pCar->PersonInside(); }

std::string Garage::GetFunctionalRoomBGName()
{
	return IsFixedUp() ? SpecialRoom::GetFunctionalRoomBGName() : Background("GARAGE_OLD");
}

// ---- Coming and going

void Garage::spriteSheetLoaded()
{
	// The door stands for all the props: if it is there, they have been built and must not be
	// added twice.
	if (!m_pDoor) {
		Ref<GarageDoor> door = New<GarageDoor>();
		Ref<Poster> poster = New<Poster>(1085, 0, "garage", "POSTER", Bind(this, &Garage::PosterTapped));
		AddGameObject(m_pDoor = door.get(), kiRoomLayerFore);
		AddGameObject(m_pPoster = poster.get(), kiRoomLayerRear);
		// The car comes before ShowState, which animates the poster only if there is none.
		ShowOwnedCar();
		ShowState();
	}
	SpecialRoom::spriteSheetLoaded();
}

void Garage::ShowOwnedCar()
{
	// Without a door the props are not up, so a car added then appears when the sheet is next
	// loaded.
	if (const std::optional<int> iType = OwnedCarType(); iType && m_pDoor) {
		Ref<Car> car = New<Car>(*this, 200, kiCarFloorY, *iType);
		AddGameObject(m_pCar = car.get(), kiRoomLayerCharRear);
		// People may already be standing in this layer and have to be sorted against the new car.
		DepthSortPeopleInLayer(kiRoomLayerCharRear);
	}
}

void Garage::ShowState()
{
	// The flag remembers what is on show; Update compares it with the quest to notice the repair.
	m_bRoomClean = IsFixedUp();
	m_pDoor->SetDoorVisible(m_bRoomClean);
	if (m_bRoomClean && !m_pCar)
		m_pPoster->StartAnim();
}

void Garage::EnterAtHome()
{
	TellOnce(Ghost::kiEnterGarage);
	StartQuest(QuestGroup::kiQuestGarage);
}

void Garage::Update(double fSeconds)
{
	SpecialRoom::Update(fSeconds);
	if (m_pFade)
		m_pFade->Update(fSeconds);
	// ShowState sets the flag, so the redraw happens once.
	if (m_pDoor && !m_bRoomClean && IsFixedUp()) {
		ShowState();
		DrawRoom(true);
	}
}

void Garage::Exit()
{
	// The strong reference keeps the fade alive until dispose has returned.
	if (Ref<LaterOnFade> fade = m_pFade.get())
		fade->dispose();
	SpecialRoom::Exit();
}

void Garage::ExitAfterFade()
{
	SpecialRoom::ExitAfterFade();
	for (GameObject* pProp : std::initializer_list<GameObject*>{m_pCar, m_pDoor, m_pPoster})
		if (pProp)
			RemoveGameObject(pProp);
	// Emptied so that the next spriteSheetLoaded builds the props again.
	m_pCar = nullptr, m_pDoor = nullptr, m_pPoster = nullptr;
}

// ---- Buying and selling

void Garage::PosterTapped()
{
	m_pPoster->StopAnim();
	if (!m_bRoomClean)
		Ghost::Instance()->ShowText("You need to fix up the garage first before you can buy a new car.");
	else if (m_pCar)
		Ghost::Instance()->ShowQuestion("Do you want to sell you " + m_pCar->GetModel() + " for " +
											std::to_string(m_pCar->GetSaleValue()) + " jewels?",
										Bind(this, &Garage::sellAnswer));
	else
		GarageRoomShop::Show();
}

bool Garage::AddCar(int iType)
{
	// One car at a time: the old one has to be sold before another can be added.
	if (OwnedCarType() || !Car::IsType(iType))
		return false;
	Inventory::Instance()->SetItem(InventoryItem::kiGarageServiceIndex, iType + 1);
	Inventory::Instance()->SetItem(InventoryItem::kiGarageServiceTS, 0);
	ShowOwnedCar();
	return true;
}

void Garage::sellAnswer(int iAnswer)
{
	Ghost::Instance()->Dismiss();
	// The owner may have been on the way to it, and have got in while the question stood.
	if (iAnswer != Ghost::kiArg_Yes || !m_pCar || IsDriveOn())
		return;
	// The car leaves the room before it is paid for, and its value and type are still read
	// afterwards, so a strong reference has to hold it.
	const Ref<Car> car = m_pCar.get();
	m_pCar = nullptr;
	RemoveGameObject(car);
	Inventory::Instance()->SetItem(InventoryItem::kiGarageServiceIndex, 0);
	PlayerStats::Instance()->AddPremiumCurrency(car->GetSaleValue(),
												"Selling Car: " + std::to_string(car->getType()));
}

// ---- The drive

void Garage::StartFadeCeremony()
{
	// There must be a car in the garage, as the fade is bound to its DriveIn.
	Ref<LaterOnFade> fade = New<LaterOnFade>(Bind(GetCar(), &Car::DriveIn));
	HudManager::Instance()->addChild(m_pFade = fade.get());
}

void Garage::MouseDownHandler(const classic::Event& event)
{
	if (!IsDriveOn())
		SpecialRoom::MouseDownHandler(event);
}

bool Garage::MouseUpHandler(const classic::Event& event)
{
	// A press begun before the drive is dropped, so that its release does not count as a tap,
	// though the base class still gets the event.
	if (IsDriveOn())
		m_bMouseDown = false;
	return SpecialRoom::MouseUpHandler(event);
}
