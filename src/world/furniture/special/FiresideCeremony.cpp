/*
 * Runs the lighting of a fire as a small state machine: OwnerComing, OwnerThere, Dancing and back
 * to None. The walk's callbacks only change the state or end it; Update does the rest, starting
 * the dance or counting down the time that the present state allows. StartCeremony gathers the
 * dancers, and End undoes everything from whichever state it finds, so each way out leads through
 * it.
 */
#include "world/furniture/special/FiresideCeremony.h"

#include "engine/audio/HouseMusic.h"
#include "engine/audio/PlayingSounds.h"
#include "engine/audio/SoundManager.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/quest/QuestManager.h"
#include "platform/base/Value.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyManager.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/door/Door.h"
#include "world/house/room/Room.h"

static Vec2F FootOfHearth(const FurnitureObject& hearth)
{
	return hearth.GetPosition().Add(Vec2F(0, hearth.GetHeight()));
}

FiresideCeremony::FiresideCeremony(FurnitureObject& hearth) : m_Hearth(hearth) {}
FiresideCeremony::~FiresideCeremony() = default;

// ---- The owner's way to the hearth

void FiresideCeremony::SendOwnerToFire()
{
	constexpr const char* kaTunes[] = {"FireplaceMusicBox.mp3", "FireplaceMusicbox02.mp3",
									   "FireplaceMusicbox03.mp3"};
	constexpr double kfPatience = 60;
	// The tune is kept by name, since StartCeremony plays the same one again.
	m_sTune = kaTunes[MathsHelper::RandomInt(0, 2)];
	PlayTune();
	HouseMusic::GiveWayTo(this);
	m_eState = State::OwnerComing;
	m_fTimeLeft = kfPatience;

	const Person* pOwner = HouseOwner();
	AIController* pMind = pOwner->GetCharacter()->GetAIController();
	const Vec2F vSpot = FootOfHearth(m_Hearth).Add(
		Vec2F(MathsHelper::RandomInt(0, m_Hearth.GetWidth()), MathsHelper::RandomInt(40, 50)));
	// Within the room the walk reports when the owner is sent elsewhere. The way from another room
	// has no such callback here, so there an owner who never arrives is given up when the 60
	// seconds run out.
	if (pOwner->GetLocation() == m_Hearth.GetRoom())
		pMind->StartPlayerWalkToDestBehaviour(vSpot, Bind(this, &FiresideCeremony::OwnerArrived),
											  Bind(this, &FiresideCeremony::OwnerSentElsewhere));
	else
		pMind->GoToRoom(m_Hearth.GetRoom(), vSpot.x, vSpot.y, Bind(this, &FiresideCeremony::OwnerArrived));
}

void FiresideCeremony::PlayTune()
{
	PlayingSounds::FadeOut(m_pMusicBox);
	m_pMusicBox = SoundManager::PlaySound(m_sTune, 0.3);
	PlayingSounds::FadeIn(m_pMusicBox);
}

// The dance begins with the next frame, when the walk is quite over.
void FiresideCeremony::OwnerArrived()
{
	if (m_eState == State::OwnerComing)
		m_eState = State::OwnerThere;
}

void FiresideCeremony::OwnerSentElsewhere()
{
	if (m_eState == State::OwnerComing)
		End();
}

void FiresideCeremony::Update(double fSeconds)
{
	if (m_eState == State::OwnerThere)
		StartCeremony(*m_Hearth.GetRoom());
	else if (IsUnderWay() && (m_fTimeLeft -= fSeconds) <= 0)
		End();
}

// ---- The dance

// The fire is lit only now: whoever was called away on the way to it needn't wait for a day.
void FiresideCeremony::StartCeremony(Room& room)
{
	m_Hearth.StartInteractionTimer();
	SetCeremonyActive(true);
	PlayTune(); // from its beginning, so that the two end together
	// This must come before the loop below, because Arrived ignores whoever comes in another
	// state, and the owner is reported there at once.
	m_eState = State::Dancing;
	m_fTimeLeft = CEREMONY_TIME;

	// The loop runs over a copy, so a change to the room's own list can't upset it.
	for (Person* pPerson : std::vector(room.GetPeoplePresent()))
		if (Character* pBody = pPerson->GetCharacter(); pBody && pPerson->GetIsHouseOwner()) {
			m_aDancers.push_back(pBody);
			Arrived(pBody);
		} else if (pBody && !pBody->GetIsIll() && !pPerson->GetIsBaby())
			CallToFire(*pBody, room);
	FetchGuests(room);
	AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_DANCED,
												 Value{{"danceObject", "Fireplace"}});
	Quests().TriggerFurnitureInteraction("Fireplaces", &room);
}

// From wherever they are they come in by the room's first door.
void FiresideCeremony::FetchGuests(Room& room)
{
	Room* pNextDoor = room.GetFirstDoor() ? room.GetFirstDoor()->GetConnectingRoom() : nullptr;
	Person::People aGuests = FamilyManager::Instance()->GetPartyPeople();
	// Those already in the room were called by StartCeremony, and would otherwise be called twice.
	std::erase_if(aGuests, [&](const Person* pPerson) { return pPerson->GetLocation() == &room; });
	// The owner takes the extra place. With 4 people present there is room for 5 + 1 - 4 = 2
	// guests; with 6 or more there is none.
	const size_t uPlaces = std::max(MAX_PEOPLE + 1 - int(room.GetPeoplePresent().size()), 0);
	MathsHelper::KeepAtMost(aGuests, uPlaces);

	for (Person* pGuest : aGuests) {
		// The guest is moved into the room next door, at the door that leads here, and walks in
		// from there. Without such a room they are sent from where they are.
		if (pNextDoor) {
			pGuest->GetCharacter()->GetAIController()->CancelCurrentAction(true);
			if (Room* pFrom = pGuest->GetLocation())
				pFrom->RemovePersonFromRoom(pGuest);
			pNextDoor->AddPersonToRoom(pGuest, pNextDoor->GetDoorToRoom(&room));
		}
		CallToFire(*pGuest->GetCharacter(), room);
	}
}

void FiresideCeremony::CallToFire(Character& guest, Room& room)
{
	// Guests are listed when called, not when they arrive, so that End also gives those still on
	// their way their task icon back.
	m_aDancers.push_back(&guest);
	const Vec2F vHearth = FootOfHearth(m_Hearth);
	guest.GetAIController()->GoToRoom(&room, vHearth.x + MathsHelper::RandomInt(-100, 400),
									  vHearth.y + MathsHelper::RandomInt(60, 160),
									  Bind(this, &FiresideCeremony::Arrived));
	guest.HideTaskIcon(true);
}

void FiresideCeremony::Arrived(Character* pDancer)
{
	if (m_eState == State::Dancing)
		pDancer->GetAIController()->Dance(CEREMONY_TIME);
}

void FiresideCeremony::End()
{
	// The state is cleared before anything else. A second call then does nothing, and a walk's
	// callback that comes during the clean-up finds no ceremony to end.
	const State eWas = std::exchange(m_eState, State::None);
	if (eWas == State::None)
		return;
	for (Character* pDancer : std::exchange(m_aDancers, {})) {
		// The list holds its dancers weakly; one who is gone meanwhile reads as null.
		if (!pDancer)
			continue;
		pDancer->HideTaskIcon(false);
		// Who has begun to sleep, sit or bathe is left at it.
		if (!pDancer->GetIsSleeping() && !pDancer->GetIsSitting() && !pDancer->GetIsBathing())
			pDancer->GetAIController()->StartIdleBehaviour();
	}
	PlayingSounds::FadeOut(m_pMusicBox);
	HouseMusic::ComeBackAfter(this);
	// Only StartCeremony switches this on, so a walk that was broken off has nothing to switch
	// off.
	if (eWas == State::Dancing)
		SetCeremonyActive(false);
	SaveGame();
}
