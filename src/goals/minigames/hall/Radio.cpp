/*
 * Turns the slider game into a radio that makes a room dance. The base class handles tapping,
 * tuning, playing time and waiting; this class watches the state changes and starts or ends the
 * dance around STATE_PLAYING. Starting locks the doors, records the time and brings dancers in,
 * and ending gives all of that back. The time of the last play lives in the player's stats, from
 * where the constructor hands it to the base.
 */
#include "goals/minigames/hall/Radio.h"

#include "data/player/PlayerStats.h"
#include "engine/audio/HouseMusic.h"
#include "engine/particle/ParticleMusicNotes.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/minigames/hall/Guests.h"
#include "platform/base/Clock.h"
#include "screens/hud/HudManager.h"
#include "service/Value.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyManager.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"

static constexpr double kfRadioDanceTime = 30;

Radio::Radio(Room& room) : SliderMiniGame("hall", "radio"), m_Room(room)
{
	constexpr int kiNotes = 40;
	setName("Radio");
	for (const char* pNote : {"NOTE_2", "NOTE_3"}) {
		auto notes = New<ParticleMusicNotes>("particles", pNote, kiNotes, this);
		notes->setPos(0, -70);
		AddPArticleEmitter(notes);
	}
	// Any name will do to give it a tune, as the base draws a new one for each play.
	SetSoundName(RandomTune());
	SetPlayTimeInterval(11250);
	SetRepeatMessageAndInterval("\nYou can listen to the radio again in ",
								INTERVAL_IN_MINUTES * Date::kfMinute);

	// A time from a clock that ran ahead costs one wait, no more.
	Date& last = PlayerStats::Instance()->m_lastRadioTime;
	last = std::min(last, Date());
	SetLastPlayTimeInMS(last.time());
}

// However a play ends, by its time or by a party, the doors open again. Its tune takes the place of the
// house's.
void Radio::SetState(State eState)
{
	// Both are read before the base changes the state and compared afterwards. Going from playing
	// to looping ends the dance but leaves the house's music away, and setting the same state
	// again does nothing.
	const bool bWasPlaying = GetState() == STATE_PLAYING, bWasHeard = IsHeard();
	SliderMiniGame::SetState(eState);
	if (bWasHeard != IsHeard())
		bWasHeard ? HouseMusic::ComeBackAfter(this) : HouseMusic::GiveWayTo(this);
	if (bWasPlaying != (eState == STATE_PLAYING))
		bWasPlaying ? EndDance() : StartDance();
}

void Radio::StartDance()
{
	m_Room.LockDoors(true);
	HudManager::Instance()->HideButtons();
	PlayerStats::Instance()->m_lastRadioTime = Date();
	// Saved at the start, so that the wait holds even if the game is left in the middle of the
	// tune.
	SaveGame();

	if (const Person* pOwner = HouseOwner())
		pOwner->GetCharacter()->GetAIController()->Dance(kfRadioDanceTime);
	for (Person* pPerson : Guests::AtMost(MAX_DANCERS, FamilyManager::Instance()->GetPartyPeople()))
		if (pPerson->GetLocation() == &m_Room)
			pPerson->GetCharacter()->GetAIController()->Dance(kfRadioDanceTime);
		else
			Summon(*pPerson);

	AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_DANCED,
												 Value{{"danceObject", "Radio"}});
}

// The tune is short, so wherever they were they are next door already.
void Radio::Summon(Person& person)
{
	Character* pBody = person.GetCharacter();
	Room* pNextDoor = TheHouse().GetLivingRoom();
	pBody->GetAIController()->CancelCurrentAction();
	// A person may be in no room at all; otherwise he has to leave the old one before he is added
	// next door.
	if (Room* pFrom = person.GetLocation())
		pFrom->RemovePersonFromRoom(&person);
	pNextDoor->AddPersonToRoom(&person, pNextDoor->GetDoorToRoom(&m_Room));

	const Vec2F vSpot = Guests::RandomSpot();
	pBody->GetAIController()->GoToRoom(&m_Room, vSpot.x, vSpot.y, Bind(this, &Radio::OnCharacterEnteredRoom));
	pBody->HideTaskIcon(true);
	// Remembered so that EndDance can give the task icon back, whether or not he has arrived by
	// then.
	m_aSummoned.push_back(pBody);
}

void Radio::OnCharacterEnteredRoom(Character* pDancer)
{
	// Whoever arrives after the tune has ended does not begin to dance.
	if (GetState() == STATE_PLAYING)
		pDancer->GetAIController()->Dance(kfRadioDanceTime);
}

void Radio::EndDance()
{
	m_Room.LockDoors(false);
	// The buttons belong to the room on view, so they come back here only if that is still this
	// one.
	if (HudManager::CurrentRoom() == &m_Room)
		HudManager::Instance()->ShowButtons();
	for (Person* pPerson : std::vector(m_Room.GetPeoplePresent()))
		if (Character* pBody = pPerson->GetCharacter(); pBody && !pBody->GetIsBaby())
			pBody->GetAIController()->StartIdleBehaviour(false);
	// The list is emptied as it is read, and a character that has gone in the meantime is skipped.
	for (Character* pBody : std::exchange(m_aSummoned, {}))
		if (pBody)
			pBody->HideTaskIcon(false);
}
