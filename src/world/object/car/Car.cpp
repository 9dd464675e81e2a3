/*
 * Runs a drive as a chain of states, one step a frame from Update. SetPerson seats the driver and
 * opens the door, DriveOff takes the car out to the left, DriveIn starts the way back, Park
 * settles the trip and Pay streams the experience until the car is stationary again. Refuelling is
 * no state of its own: it follows from the time that Park writes to the inventory and that
 * RefuelAnswer sets to zero.
 */
#include "world/object/car/Car.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "engine/utility/TimeFormatter.h"
#include "game/play/InPlay.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/Purchase.h"
#include "world/character/Character.h"
#include "world/family/Person.h"
#include "world/house/special/street/Garage.h"
#include "world/object/WobblingObject.h"
#include "world/object/car/CarFigure.h"
#include "world/object/car/CarModel.h"
#include "world/object/car/GarageDoor.h"

static constexpr double kfCarTopSpeed = 300, kfCarAcceleration = 300;
static constexpr int kiCarXPPickup = 100;

static void HideHudForDrive(bool bHide)
{
	HudManager* pHud = HudManager::Instance();
	bHide ? pHud->HideButtons() : pHud->ShowButtons();
	pHud->HideFriendsBarButtons(bHide);
}

bool Car::IsType(int iType)
{
	// A type needs both a model and a row of stats. Find also rejects negative numbers, and the
	// constructor dereferences its result, so check a type here first.
	return CarModel::Find(iType) && iType < std::ssize(GameStats::Instance()->m_GarageServiceStats);
}

Car::Car(Garage& garage, int x, int y, int iType)
	: GameObject(x, y),
	  m_Garage(garage),
	  m_iType(iType),
	  m_Model(*CarModel::Find(iType)),
	  m_pFigure(New<CarFigure>(m_Model)),
	  m_pKey(New<WobblingObject>(CarFigure::ksSheet, "CARKEY_01"))
{
	// The given y is the floor, so the body's top is raised by its height above it.
	m_pFigure->setPosition(x, y - m_pFigure->GetHeightAboveFloor());
	m_HitTestBox->addChild(m_pFigure);
	// In front of whoever stands before the car, or they would hide it.
	m_pKey->setPosition(m_pFigure->x() + (m_pFigure->GetSize().x - m_pKey->width()) / 2,
						m_pFigure->y() + m_Model.vChin.y + 20);
	garage.AddToRoomLayer(m_pKey, Room::kiRoomLayerFore);
	m_pKey->StartAnim();
}

// The key hangs in a layer of the room and not under the car, so it has to be removed by hand.
Car::~Car() { m_pKey->removeFromParent(); }

const ServiceStats& Car::Row() const { return GameStats::Instance()->m_GarageServiceStats[m_iType]; }
const std::string& Car::GetModel() const { return Row().name(); }
int Car::GetSaleValue() const { return Row().costPremium() / 2; }

// ---- Fuel

int Car::SecondsUntilFuelled() const
{
	const int64_t iHome = Inventory::Instance()->GetNumItem(InventoryItem::kiGarageServiceTS);
	// Home at 1000 with a duration of 3600 leaves 2600 seconds at time 2000. The result is kept
	// between 0 and the full duration, even if the estimated time lies before the homecoming. A
	// stored time of 0 means a full tank.
	const int64_t iLeft = iHome + Row().duration() - PlayerStats::Instance()->GetEstimatedServerTime();
	return iHome > 0 ? std::max<int64_t>(0, std::min<int64_t>(iLeft, Row().duration())) : 0;
}

void Car::MouseClick(const Vec2F&)
{
	const Person* pOwner = HouseOwner();
	// PersonInside stays true until the experience is paid out, so taps do nothing for the whole
	// trip.
	if (PersonInside() || !pOwner)
		return;
	if (!CanActivate())
		return Ghost::Instance()->ShowQuestion(
			"The car will be refueled in " +
				TimeFormatter::FormatTimeWithSeconds(SecondsUntilFuelled(), {.bInWords = true}) +
				" - refuel now for " + std::to_string(m_Model.iRefuelCost) + " Quill Jewels?",
			Bind(this, &Car::RefuelAnswer));
	m_Garage.StartTrackingPlayer();
	// The model measures the door's y from the body's lower edge, hence the added height: {280,
	// 20} is 280 right of the figure's corner and 20 below its lower edge.
	pOwner->GetCharacter()->ClickedCar(
		m_Model.vDoor.Add({m_pFigure->x(), m_pFigure->y() + m_pFigure->GetSize().y}));
}

void Car::RefuelAnswer(int iAnswer)
{
	Ghost::Instance()->Dismiss();
	// The tank may have filled while the question stood.
	if (iAnswer == Ghost::kiArg_Yes && !CanActivate())
		Purchase{.price = ShopPrice::Jewels(m_Model.iRefuelCost),
				 .sReason = "Skip refuel",
				 .deliver =
					 [] { return Inventory::Instance()->SetItem(InventoryItem::kiGarageServiceTS, 0), true; }}
			.Complete();
}

// ---- The drive

void Car::SetPerson(Person* pDriver)
{
	// Park undoes what is set here: the hidden HUD, the locked character and the running engine.
	// The key comes back later, at the end of Pay.
	m_pDriver = pDriver;
	m_eState = CAR_WAIT_DOOR;
	HideHudForDrive(true);
	LockCharacter(true, {.cancelAction = false});
	m_pKey->setVisible(false);
	m_pFigure->Seat(*pDriver->GetCharacter());
	m_pFigure->StartEngine();
	m_Garage.GetGarageDoor()->Open();
}

void Car::Update(double fSeconds)
{
	m_pFigure->Update(fSeconds);
	switch (m_eState) {
	case CAR_STATIONARY:
		// The key rocks only when the car is ready to go.
		if (CanActivate())
			m_pKey->Update(fSeconds);
		break;
	case CAR_WAIT_DOOR:
		return WaitForDoor();
	case CAR_DRIVE_OFF:
		return DriveOff(fSeconds);
	case CAR_OFF_SCREEN:
		break;
	case CAR_DRIVE_IN:
		return DriveHome(fSeconds);
	case CAR_DISHING_XP:
		return Pay(fSeconds);
	}
}

void Car::WaitForDoor()
{
	if (!m_Garage.GetGarageDoor()->Opened())
		return;
	m_eState = CAR_DRIVE_OFF;
	m_fSpeed = 0;
	m_pFigure->StartSmoke();
}

void Car::DriveOff(double fSeconds)
{
	// At minus its own width the car has just left the room on the left.
	const double fGone = -m_pFigure->GetSize().x;
	m_fSpeed = std::min(m_fSpeed + kfCarAcceleration * fSeconds, kfCarTopSpeed);
	// The step is cut so that a long frame cannot carry the car farther than one unit past that
	// point. With a width of 400 and x at -390, a step of -30 becomes -11 and ends at -401. The
	// extra unit matters, as the test below still counts -400 as in the room.
	m_pFigure->Roll(std::max(-m_fSpeed * fSeconds, fGone - 1 - m_pFigure->x()));
	if (m_pFigure->x() >= fGone)
		return;
	m_eState = CAR_OFF_SCREEN;
	m_pFigure->setVisible(false); // a wide screen shows more than the room
	m_pFigure->StopEngine();
	m_pFigure->StopSmoke();
	m_Garage.StartFadeCeremony();
}

void Car::DriveIn()
{
	// Only a car that is away can come back, so a repeated call changes nothing.
	if (m_eState != CAR_OFF_SCREEN)
		return;
	m_eState = CAR_DRIVE_IN;
	m_pFigure->setVisible(true);
	m_pFigure->StartEngine();
}

void Car::DriveHome(double fSeconds)
{
	m_pFigure->Roll(kfCarTopSpeed * fSeconds);
	if (m_pFigure->x() > 30)
		m_Garage.GetGarageDoor()->Close();
	// Park sets x exactly, which takes back any overshoot of the last step.
	if (m_pFigure->x() > m_vPosition.x)
		Park();
}

void Car::Park()
{
	// Exit can call this from any stage of the drive, so position, visibility, engine and smoke
	// are all set whatever they were.
	m_eState = CAR_DISHING_XP;
	m_Pay.Start({.iXP = Row().xpBonus()}, {.iXP = kiCarXPPickup});
	m_pFigure->setX(m_vPosition.x);
	m_pFigure->setVisible(true);
	m_pFigure->StopEngine();
	m_pFigure->StopSmoke();
	// The local reference holds the driver while the seat lets go of them. The driver may be gone
	// by now, as m_pDriver is weak.
	if (Ref<Character> driver = m_pDriver ? m_pDriver->GetCharacter() : nullptr) {
		driver->removeFromParent();
		driver->ExitCar();
	}
	HideHudForDrive(false);
	LockCharacter(false);
	// Refuelling is counted from the return, not from the departure.
	Inventory::Instance()->SetItem(InventoryItem::kiGarageServiceTS,
								   PlayerStats::Instance()->GetEstimatedServerTime());
	SaveGame();
}

void Car::Pay(double fSeconds)
{
	if (!m_Pay.Update(fSeconds, {m_Garage.x() + m_pFigure->x() + 160, m_pFigure->y() + 100}))
		return;
	m_eState = CAR_STATIONARY;
	m_pKey->setVisible(true);
}

void Car::Exit()
{
	// During the payment Park has already run, and a second run would start the reward again.
	// Flush then deals with what is left of the stream.
	if (PersonInside() && m_eState != CAR_DISHING_XP)
		Park();
	m_Pay.Flush();
}
