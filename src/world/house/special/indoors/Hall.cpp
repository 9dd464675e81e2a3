/*
 * Runs the entrance hall and what comes and goes in it: a hired cleaner, a sitter's errand, a
 * present that counts down, a radio and a party. The Place methods may be called repeatedly, since
 * they check what is already there and what the player's saved dates and level allow. The sheet's
 * props are thrown away after leaving and made again on entry, while the radio and the cleaner
 * stay and only refresh their sprites. Taps pass through a fixed order of takers before the base
 * sees them.
 */
#include "world/house/special/indoors/Hall.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "engine/sprite/SSSprite.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "game/play/Occasions.h"
#include "goals/challenge/SeasonalChallengeManager.h"
#include "goals/mementoes/MementoManager.h"
#include "goals/minigames/Camera.h"
#include "goals/minigames/hall/MysteryBox.h"
#include "goals/minigames/hall/Party.h"
#include "goals/minigames/hall/Radio.h"
#include "goals/tutorial/Tutorial.h"
#include "platform/base/Members.h"
#include "platform/motion/Timer.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/furniture/CardboardBox.h"
#include "world/house/House.h"
#include "world/house/room/RoomTap.h"
#include "world/pets/Pet.h"
#include "world/pets/PetManager.h"
#include "world/services/HouseCleaner.h"
#include "world/services/SitterErrand.h"

static constexpr double kfRadioNextDoor = 0.2; // how loud it is from another room

Hall::Hall(uint32_t uiID, const std::string& sName, int iType) : SpecialRoom(uiID, sName, iType)
{
	m_bCanPlaceFurniture = true;
}

Hall::~Hall() = default;

// ---- The helpers

void Hall::PostLoadInit() { PlaceHouseCleaner(); }

void Hall::PlaceHouseCleaner()
{
	// Removal comes first, so a cleaner whose time is up, or whose work a sitter now does, goes
	// even when none follows.
	RemoveHouseCleaner();
	const double fLeft = HouseCleaner::SecondsHired();
	if (fLeft > 0 && !Inventory::Instance()->HasItem(InventoryItem::kiHouseSitterService))
		AddHouseCleaner(fLeft);
}

// One that was not recharged has left by itself.
HouseCleaner* Hall::GetHouseCleaner() const
{
	return ContainsGameObject(m_pHouseCleaner) ? m_pHouseCleaner.get() : nullptr;
}

void Hall::AddHouseCleaner(double fSeconds)
{
	RemoveHouseCleaner();
	Ref<HouseCleaner> robot = New<HouseCleaner>(290, 335, fSeconds);
	robot->SetDoorExitPosition({760, 445});
	AddGameObject(robot, kiRoomLayerRear);
	// Only a weak pointer is kept, as the room's list of objects holds the robot. GetHouseCleaner
	// checks that list, so removal needs no reset here.
	m_pHouseCleaner = robot.get();
}

void Hall::RemoveHouseCleaner()
{
	if (HouseCleaner* pRobot = GetHouseCleaner())
		RemoveGameObject(pRobot);
}

void Hall::SendSitter(Character& sitter)
{
	// While one errand runs, a second is ignored.
	if (!m_pErrand)
		m_pErrand = New<SitterErrand>(*this, sitter);
}

// ---- Entering and leaving

void Hall::EnterBeforeFade()
{
	SpecialRoom::EnterBeforeFade();
	if (m_pParty)
		HudManager::Instance()->HideTopInfo();
}

void Hall::spriteSheetLoaded()
{
	if (HouseCleaner* pRobot = GetHouseCleaner())
		pRobot->refreshSprite();
	PlaceCabinet();
	SpecialRoom::spriteSheetLoaded();
}

void Hall::FurnishAtHome()
{
	PlaceMysteryBox();
	PlaceRadio();
}

void Hall::Enter()
{
	SpecialRoom::Enter();
	if (m_pRadio)
		m_pRadio->SetVolume(1);
}

void Hall::EnterAtHome()
{
	if (!IsSearchOn() && !SeasonalChallengeManager::Instance()->ShowIntro())
		Greet();
}

void Hall::Exit()
{
	// Tuning can't go on without the player, so it is stopped; a radio in another state plays on
	// quietly until Enter turns it up again.
	if (m_pRadio && m_pRadio->GetState() == Radio::STATE_TUNING)
		m_pRadio->Stop();
	if (m_pRadio)
		m_pRadio->SetVolume(kfRadioNextDoor);
	if (m_pParty)
		HudManager::Instance()->ShowTopInfo();
	SpecialRoom::Exit();
}

void Hall::ExitAfterFade()
{
	SpecialRoom::ExitAfterFade();
	// The members are cleared as the props are disposed of, because PlaceCabinet and PlaceRadio
	// build only where they find null.
	for (Ref<Sprite>* pProp : {&m_pDisplayCabinet, &m_pRadioTable})
		if (Ref<Sprite> prop = std::exchange(*pProp, nullptr))
			prop->dispose();
	RemoveMysteryBox();
}

void Hall::UpdateLoop(double fSeconds)
{
	if (m_pParty)
		m_pParty->Update(fSeconds);
	if (m_pRadio)
		m_pRadio->Update(fSeconds);
	if (HouseCleaner* pRobot = GetHouseCleaner())
		pRobot->UpdateLite(fSeconds);
	if (m_pErrand)
		m_pErrand->Update(fSeconds);
	// IsBusy goes by this pointer, so the hall takes no ordinary taps until the errand is dropped
	// here.
	if (m_pErrand && m_pErrand->IsOver())
		m_pErrand = nullptr;
	SpecialRoom::UpdateLoop(fSeconds);
}

void Hall::Update(double fSeconds)
{
	if (m_pMysteryBox)
		m_pMysteryBox->Update(fSeconds);
	if (m_pParty) // the bunting hangs where the room's name would
		HudManager::Instance()->ScrollOff();
	SpecialRoom::Update(fSeconds);
}

// ---- What the ghost has to say: one thing at each entry

static bool HallTip(int iMessage)
{
	return Occasions::Instance()->Introduce(iMessage, {.bRememberNow = true});
}

static bool IsGiftDue()
{
	return !Tutorial::Instance()->Running() && PlayerStats::Instance()->GetLevel() >= Hall::GIFT_UNLOCK_LEVEL;
}

void Hall::Greet()
{
	// Each teller is asked only if those before it returned false, so the order here is the order
	// of importance.
	if (!TellOfMysteryBox() && !(m_bRadioBoxPlaced && HallTip(Ghost::kiMessageRadioBox)) && !TellOfIllness())
		TellOfSecondHome();
}

bool Hall::TellOfMysteryBox() { return m_pMysteryBox && HallTip(Ghost::kiMessageMysteryBox); }

bool Hall::TellOfIllness()
{
	const Person* pIll = FamilyManager::Instance()->GetIllPerson();
	// MayNow is asked first, so a moment when the ghost can't speak doesn't use up the flag.
	if (!MayNow(Want::GhostsNews) || std::exchange(m_bShownIllMessage, true) || !pIll)
		return false;
	Ghost::Instance()->ShowText(pIll->GetFullName() +
									" is not feeling well and is in bed with a fever! Can you head upstairs "
									"to see them soon? They need your help!",
								{.bEntrance = true, .iEmotion = Ghost::kiEmotionSad});
	return true;
}

void Hall::TellOfSecondHome()
{
	constexpr int kiLevelForHomes = 8;
	if (PlayerStats::Instance()->GetLevel() < kiLevelForHomes || !MayNow(Want::GhostsNews))
		return;
	if (const int iHome = GameConfig::GetSecondHomeSellingOut(); iHome >= 0)
		Ghost::Instance()->ShowText("I see the '" + TextOf(ListOf(GameConfig::SecondHomes)[iHome], "name") +
									"' second home has almost sold out! If you wanted this second home, you "
									"better get your skates on!");
}

// ---- The cabinet and the presents

void Hall::PlaceCabinet()
{
	if (m_pDisplayCabinet || MementoManager::Instance()->GetMementoList().empty())
		return;
	m_pDisplayCabinet = New<SSSprite>("hall", "DISPLAY_CABINET_0");
	m_pDisplayCabinet->setPosition(670, 100);
	// Child index 0 puts it behind what the rear layer already holds.
	GetLayer(kiRoomLayerRear)->addChildAt(m_pDisplayCabinet, 0);
}

void Hall::PlaceMysteryBox()
{
	constexpr double kfWait = 7 * Date::kfDay;
	PlayerStats* pPlayer = PlayerStats::Instance();
	// A reference, so the assignment below writes into the player's stats, which SaveGame then
	// stores.
	Date& begun = pPlayer->m_GiftCountdownDate;
	const bool bBegun = begun.year() != PlayerStats::NULL_DATE_YEAR;
	if (m_pMysteryBox || pPlayer->m_bDogUnlocked || (!bBegun && !IsGiftDue()))
		return;
	// A date from a clock that ran ahead costs one wait, no more.
	if (!bBegun || begun > Date()) {
		begun = Date();
		SaveGame();
	}
	// The wait runs from the saved start and not from this visit: begun three days ago, it has
	// four left.
	m_pMysteryBox =
		New<MysteryBox>(Date(begun.time() + kfWait),
						"Look at this little guy! I've been looking after him all week but he's desperate to "
						"meet you.\n I think he likes you! Be sure to look after him.",
						Bind(this, &Hall::DogRevealed));
	// Before the tables of both collectors, and clear of what stands on them.
	m_pMysteryBox->setPosition(575, 395);
	AddToRoomLayer(m_pMysteryBox, kiRoomLayerMid);
}

void Hall::RemoveMysteryBox()
{
	if (Ref<MysteryBox> box = std::exchange(m_pMysteryBox, nullptr))
		box->Destroy();
}

void Hall::DogRevealed()
{
	RemoveMysteryBox();
	// The last pet is taken for the dog, so it must have joined the end of the list before this is
	// called.
	const std::vector<Ref<Pet>>& aPets = HousePets().GetAllPets();
	if (aPets.empty())
		return;
	aPets.back()->RunToPlayer();
	// Gives the dog two seconds to run up before its menu opens. The pet is passed on as an index,
	// which holds only while the list keeps its order.
	Timer::After(2, Bind(this, &Hall::IntroduceDog, int(aPets.size()) - 1));
}

void Hall::IntroduceDog(int iDog)
{
	// Tries again each second until news may be shown.
	if (MayNow(Want::News))
		GameMain::Instance()->FamilyMemberMenuCallbackPet(iDog);
	else
		Timer::After(1, Bind(this, &Hall::IntroduceDog, iDog));
}

void Hall::PlaceRadio()
{
	const PlayerStats* pPlayer = PlayerStats::Instance();
	if (pPlayer->GetLevel() < RADIO_UNLOCK_LEVEL)
		return;
	// No date yet means that the radio hasn't been found: its box is put out, once for this hall,
	// and RevealRadio sets the date later.
	if (pPlayer->m_lastRadioTime.year() == PlayerStats::NULL_DATE_YEAR) {
		if (!std::exchange(m_bRadioBoxPlaced, true))
			m_pRadioBox = New<CardboardBox>(1, 1, CardboardBox::kiContentsRadio, this).get();
		return;
	}

	if (!m_pRadioTable) {
		m_pRadioTable = New<SSSprite>("hall", "PLANTER_TABLE");
		m_pRadioTable->setPosition(165, 300);
		GetLayer(kiRoomLayerRear)->addChildAt(m_pRadioTable, 0);
	}
	if (m_pRadio)
		return m_pRadio->RefreshSprite();
	m_pRadio = New<Radio>(*this);
	m_pRadio->setPosition(230, 312);
	AddToRoomLayer(m_pRadio, kiRoomLayerRear);
	// A party that began before the radio was placed gets its music now.
	if (m_pParty)
		m_pRadio->Loop();
}

void Hall::RevealRadio()
{
	constexpr double kfLongEnoughAgo = 3.6 * Date::kfHour;
	ShowPopup(
		"Look! It's an old RADIO! You can listen to it once an hour, but you'll have to tune it in first. "
		"Give it a try! Just stop the needle in the red three times.",
		true);
	// The date lies 3.6 hours back, beyond the hour between two listenings, so the radio can be
	// used at once. It must be set before PlaceRadio, which would otherwise still see the empty
	// date and stop at the box.
	PlayerStats::Instance()->m_lastRadioTime = Date(Date().time() - kfLongEnoughAgo);
	PlaceRadio();
	SaveGame();
}

// ---- The housewarming

void Hall::StartParty()
{
	if (std::exchange(m_bPartyStarted, true))
		return;
	m_pParty = New<Party>(*this, Bind(this, &Hall::EndParty));
	AddToRoomLayer(m_pParty, kiRoomLayerFore);
	m_pParty->Start();
	if (m_pRadio)
		m_pRadio->Loop();
	FamilyManager::Instance()->TurnOnPartyHats(true);
	HudManager::Instance()->HideTopInfo();
	if (!GetPlayerPerson())
		GameMain::Instance()->MoveOwnerToRoom(this, false, Vec2F(512, 500));
	TheHouse().TraverseToRoom(this);
}

void Hall::EndParty()
{
	if (m_pRadio)
		m_pRadio->Stop();
	// The member is cleared before the party is disposed of. From then on Update no longer scrolls
	// the title off, so the ScrollOn below lasts.
	std::exchange(m_pParty, nullptr)->dispose();
	FamilyManager::Instance()->TurnOnPartyHats(false);
	HudManager::Instance()->ScrollOn();
	HudManager::Instance()->ShowTopInfo();
}

// ---- Taps

bool Hall::IsBusy() const
{
	const HouseCleaner* pRobot = GetHouseCleaner();
	return m_pErrand || (pRobot && pRobot->isCleaningInProgress());
}

void Hall::MouseDownHandler(const classic::Event& event)
{
	// The radio has first call on a press; the base gets it only if the radio declines.
	if (!m_pRadio || !m_pRadio->MouseClickHandler(event, x()))
		SpecialRoom::MouseDownHandler(event);
}

bool Hall::MouseUpHandler(const classic::Event& event)
{
	if (IsSearchOn() || IsExiting())
		return SpecialRoom::MouseUpHandler(event);

	// A drag that ends on something is no tap on it.
	const bool bTap = m_bMouseDown && !m_bMouseIsMove && GetInputMode() == kiInputModeNormal;
	// The tests act as they are asked, so their order matters: a camera or a busy hall swallows
	// the event, then people in front of the present, the radio and the hall's own things get
	// their turn. The first to take it ends the chain.
	if (Camera::Instance()->IsActive() || IsBusy() ||
		(bTap && RoomTap(*this, {event.stageX(), event.stageY()}).ClickTestPeopleInFront(m_pMysteryBox)) ||
		(m_pRadio && (bTap || !m_bTouchDown) && m_pRadio->MouseClickHandler(event, x())) ||
		(bTap && TapOwnThings(ToRoomPoint(event))))
	{
		// The base handler is skipped on this path, so the press is ended here.
		m_bMouseDown = m_bTouchDown = false;
		return true;
	}
	return SpecialRoom::MouseUpHandler(event);
}

bool Hall::TapOwnThings(const Vec2F& vPoint)
{
	// Things are asked from front to back, and the cabinet comes last because others may cover it.
	if ((m_pMysteryBox && m_pMysteryBox->OnMouseUp(vPoint)) || CheckTouchRubbish(vPoint))
		return true;

	if (m_pRadioBox && m_pRadioBox->IsInside(vPoint.x, vPoint.y)) { // the robot may be parked behind it
		m_pRadioBox->Tap(vPoint);
		return true;
	}

	// The collectors stand in front of the cabinet.
	for (FunctionalObject* pCollector : GetFunctionalObjects())
		if (pCollector->IsInside(vPoint.x, vPoint.y)) {
			pCollector->Tap(vPoint);
			return true;
		}
	if (!m_pDisplayCabinet || !m_pDisplayCabinet->bounds(this).contains(vPoint.x, vPoint.y))
		return false;
	RunMenu("Mementoes Menu");
	return true;
}
