/*
 * Runs the course that all parties share. BeginParty shuts the player in, Update hands the frames
 * to the derived room's UpdateParty, and EndParty undoes it all, whether it is reached from the
 * end of the track, the silence clock, the derived room or the player's leaving. The restoring
 * quest is watched here too, as it decides which background is drawn.
 */
#include "world/house/special/party/PartyRoom.h"

#include "engine/audio/PlayingSounds.h"
#include "engine/audio/SoundManager.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/family/Person.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/house/House.h"

static constexpr double kfCeremonyTime = 20, kfPayoutPeriod = 5, kfSilentTrackTime = 30;

PartyRoom::PartyRoom(uint32_t uiID, const std::string& sName, int iType, const Venue& venue)
	: SpecialRoom(uiID, sName, iType), m_Venue(venue)
{}

PartyRoom::~PartyRoom() { StopDanceTrack(); }

// ---- Run-down and restored

bool PartyRoom::NoticeRestoration()
{
	// Returns true in just the one call that first finds the quest done, so Update redraws the
	// room once.
	if (m_bRestored)
		return false;
	m_bRestored = IsQuestDone(m_Venue.uiRestoringQuest);
	return m_bRestored;
}

std::string PartyRoom::GetFunctionalRoomBGName()
{
	return m_bRestored ? SpecialRoom::GetFunctionalRoomBGName() : Background(m_Venue.pRunDownBackground);
}

void PartyRoom::DrawRoom(bool bLoad)
{
	// The flag has to be current before the base class asks for the background.
	NoticeRestoration();
	CheckRepairs();
	SpecialRoom::DrawRoom(bLoad);
}

void PartyRoom::Update(double fSeconds)
{
	SpecialRoom::Update(fSeconds);
	if (NoticeRestoration())
		DrawRoom(true);
	CheckRepairs();
	if (m_fSilenceLeft && (*m_fSilenceLeft -= fSeconds) <= 0)
		EndParty();
	if (m_bPartyOn)
		UpdateParty(fSeconds);
}

void PartyRoom::Exit()
{
	EndParty();
	SpecialRoom::Exit();
}

// ---- The party

bool PartyRoom::IsPlayerAtParty()
{
	const auto* pRoom = dynamic_cast<PartyRoom*>(HudManager::CurrentRoom());
	return pRoom && pRoom->IsPartyOn();
}

void PartyRoom::BeginParty()
{
	m_bPartyOn = true;
	m_fCeremonyLength = kfCeremonyTime;
	m_fGenerateXPTimer = kfPayoutPeriod;
	LockDoors(true);
	HudManager::Instance()->HideButtons();
	HudManager::Instance()->HideFriendsButtons(true);
}

void PartyRoom::EndParty()
{
	// Exit calls this without a party as well, and several ends can coincide; taking the flag down
	// first lets the rest run once per party. LetGo therefore already sees IsPartyOn() as false.
	if (!std::exchange(m_bPartyOn, false))
		return;
	StopDanceTrack();
	LockDoors(false);
	HudManager::Instance()->ShowButtons();
	HudManager::Instance()->HideFriendsButtons(false);
	LetGo();
	FunctionalObjectManager::Instance()->GetFunctionalObject(m_Venue.iStarter)->SetDirty();
	SaveGame();
}

PartyRoom::Guests PartyRoom::AtMost(size_t uiMost, Guests aCandidates)
{
	MathsHelper::KeepAtMost(aCandidates, uiMost);
	return aCandidates;
}

void PartyRoom::BringToDoor(Person& guest)
{
	Room* pFrom = guest.GetLocation();
	if (pFrom == this)
		return;
	// A guest with no location has no room to leave and is just added to the anteroom.
	if (pFrom)
		pFrom->RemovePersonFromRoom(&guest);
	Room* pAnteroom = TheHouse().GetRoomByID(m_Venue.uiAnteroom);
	pAnteroom->AddPersonToRoom(&guest, pAnteroom->GetDoorToRoom(this));
}

void PartyRoom::PlayDanceTrack()
{
	constexpr const char* kaTracks[] = {"Dance01.mp3", "Dance02V02(StuckNeedle).mp3", "Dance03.mp3"};
	m_MusicPlaying =
		SoundManager::PlaySound(kaTracks[MathsHelper::RandomInt(0, 2)], 1, Bind(this, &PartyRoom::EndParty));
	PlayingSounds::FadeIn(m_MusicPlaying);
	// With no track there is no end of track to call EndParty, so a 30-second countdown in Update
	// does it.
	if (!m_MusicPlaying)
		m_fSilenceLeft = kfSilentTrackTime;
}

void PartyRoom::StopDanceTrack()
{
	m_fSilenceLeft.reset();
	PlayingSounds::FadeOut(m_MusicPlaying);
}

bool PartyRoom::CeremonyOver(double fSeconds)
{
	constexpr double kfRounding = 1e-6; // must not let a fourth payout in before the end
	// The caller asks this before UpdatePayout. Payouts fall due at 5, 10 and 15 seconds, and at
	// 20 the ceremony is over first.
	return (m_fCeremonyLength -= fSeconds) <= kfRounding;
}

void PartyRoom::UpdatePayout(double fSeconds)
{
	constexpr int kiCoinsByLevel = -1;
	if ((m_fGenerateXPTimer -= fSeconds) > 0)
		return;
	// The timer restarts in full instead of carrying the overshoot, so payouts can slip later but
	// not come early.
	m_fGenerateXPTimer = kfPayoutPeriod;
	for (Person* pPerson : GetPeoplePresent())
		if (Character* pBody = pPerson->GetCharacter(); pBody && Earns(*pBody)) {
			pBody->SpawnXP(1);
			pBody->SpawnCoins(kiCoinsByLevel);
		}
}
