/*
 * Runs film showings as a chain of stages held in m_eShowing. StartParty invites the audience,
 * UpdateParty waits for it, a tween dims the lights, and the film then runs with sounds and
 * payouts until CeremonyOver reports the end. StopParty brings the light back before the party
 * ends, and LetGo clears up. Some stages end in an update and others in a tween's callback, so
 * UpdateParty does nothing while the lights change.
 */
#include "world/house/special/party/CinemaRoom.h"

#include "engine/audio/HouseMusic.h"
#include "engine/audio/SoundManager.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestGroup.h"
#include "platform/motion/Tween.h"
#include "screens/ghost/Ghost.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/cooldown/Projector.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/special/party/CinemaSeat.h"

static constexpr double kfFilmSoundPause = 0.7;

static Projector* TheProjector() { return FunctionalObjectManager::Instance()->m_pProjector; }

CinemaRoom::CinemaRoom(uint32_t uiID, const std::string& sName, int iType)
	: PartyRoom(uiID, sName, iType,
				{.uiRestoringQuest = QuestGroup::kiQuestCinema4,
				 .pRunDownBackground = "CINEMA_DIRTY",
				 .uiAnteroom = House::m_iBallRoomID,
				 .iStarter = FunctionalObjectManager::kiFunctionalObjectProjector})
{
	auto AddSeat = [this](int x, int y, int iLayer) {
		Ref<CinemaSeat> seat = New<CinemaSeat>(x, y);
		AddGameObject(seat, iLayer);
		m_Seats.Add(seat);
	};
	// Four seats at the back and three staggered in front of them, in a nearer layer. Their number
	// also limits how many guests StartParty invites.
	for (int x : {50, 250, 450, 650})
		AddSeat(x, 180, kiRoomLayerCharRear);
	for (int x : {130, 350, 570})
		AddSeat(x, 300, kiRoomLayerMid);
}

// A fade may still be running with a callback bound to this room, so it has to be stopped.
CinemaRoom::~CinemaRoom() { RemoveDimmer(); }

void CinemaRoom::spriteSheetLoaded()
{
	m_Seats.OnSheetLoaded();
	PartyRoom::spriteSheetLoaded();
}

void CinemaRoom::EnterAtHome()
{
	TellOnce(Ghost::kiEnterCinema);
	for (uint32_t uiQuest : {QuestGroup::kiQuestCinema1, QuestGroup::kiQuestCinema2,
							 QuestGroup::kiQuestCinema3, QuestGroup::kiQuestCinema4})
		StartQuest(uiQuest);
}

void CinemaRoom::CheckRepairs()
{
	if (IsRestored()) {
		m_Seats.SetFixed();
		TheProjector()->SetCinemaFixed();
	}
	// The projector can work before the room is restored, since it depends on the third quest and
	// the restoring on the fourth.
	if (!TheProjector()->IsFixed() && IsQuestDone(QuestGroup::kiQuestCinema3))
		TheProjector()->SetFixed();
}

// ---- A showing

void CinemaRoom::StartParty()
{
	// Stays blocked until LetGo, so the projector cannot be used again during a showing.
	TheProjector()->SetCanInteract(false);
	BeginParty();
	HouseMusic::GiveWayTo(this);
	m_bSoundPlaying = false;
	// Counted down only while the film runs, so the first sound comes about 0.7 seconds into it.
	m_soundTimer = kfFilmSoundPause;
	m_Seats.Invite(AtMost(m_Seats.Count(), FamilyManager::Instance()->GetPartyPeople()));
	m_eShowing = Showing::WaitingForPeople;
}

void CinemaRoom::UpdateParty(double fSeconds)
{
	if (m_eShowing == Showing::WaitingForPeople && m_Seats.WaitForGuests(fSeconds))
		return BeginFade();
	if (m_eShowing != Showing::Running)
		return;
	if (CeremonyOver(fSeconds))
		return StopParty();
	UpdateFilmSound(fSeconds);
	UpdatePayout(fSeconds);
}

void CinemaRoom::BeginFade()
{
	// Set at once, so that the next update does not begin a second fade.
	m_eShowing = Showing::WaitingForLights;
	// Behind the projector and the audience, whose faces the film lights; as wide as the widest screen.
	m_LightDimmer =
		New<ColouredPoly>(-QMR::kiScreenWidth, 0, 3 * QMR::kiScreenWidth, QMR::kiScreenHeight, 0x000000, 1);
	m_LightDimmer->setAlpha(0);
	m_LightDimmer->setTouchable(false);
	GetLayer(kiRoomLayerRear)->addChildAt(m_LightDimmer, 0);
	// Each door goes in at index 0, below the dimmer just added there, so the doors darken too.
	// Adding the dimmer last would put it behind them.
	for (Door* pDoor : GetAllDoors())
		GetLayer(kiRoomLayerRear)->addChildAt(pDoor, 0);
	Tween::To(m_LightDimmer, 3)->alpha(0.5)->onComplete(Bind(this, &CinemaRoom::LightsDimmed));
}

void CinemaRoom::LightsDimmed()
{
	m_eShowing = Showing::Running;
	TheProjector()->BeginRest();
	TheProjector()->EnableLights(true);
}

void CinemaRoom::UpdateFilmSound(double fSeconds)
{
	constexpr const char* kaSounds[] = {"dog.mp3", "gun.mp3", "monster.mp3", "scream.mp3", "twang.mp3"};
	// The timer stands still while a sound plays. With updates of 0.25 seconds it goes from 0.7 to
	// 0.45, 0.2 and -0.05, and the third update plays a sound.
	if (m_bSoundPlaying || (m_soundTimer -= fSeconds) >= 0)
		return;
	m_bSoundPlaying = true;
	// Refilled now, but the pause is counted only after soundFinished has cleared the flag.
	m_soundTimer = kfFilmSoundPause;
	SoundManager::PlaySound(kaSounds[MathsHelper::RandomInt(0, 4)], 1,
							Bind(this, &CinemaRoom::soundFinished));
}

void CinemaRoom::StopParty()
{
	// Stops UpdateParty from calling this again during the 1.5 seconds in which the light returns.
	m_eShowing = Showing::Finished;
	TheProjector()->EnableLights(false);
	Tween::To(m_LightDimmer, 1.5)->alpha(0)->onComplete(Bind(this, &CinemaRoom::EndParty));
}

void CinemaRoom::LetGo()
{
	// Does not rely on the stage reached: the dimmer may be missing, and the projector's lights
	// are put out even if StopParty has already done so.
	RemoveDimmer();
	TheProjector()->EnableLights(false);
	TheProjector()->SetCanInteract(true);
	m_Seats.Release();
	HouseMusic::ComeBackAfter(this);
}

void CinemaRoom::RemoveDimmer()
{
	if (Ref<Sprite> dimmer = std::exchange(m_LightDimmer, nullptr)) {
		// The tween must end before its sprite is disposed of, or it would go on changing it and
		// could still call back.
		Tween::Kill(dimmer);
		dimmer->dispose();
	}
}
