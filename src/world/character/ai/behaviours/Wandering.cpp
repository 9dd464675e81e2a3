/*
 * Decides what somebody does next when nothing else occupies them. StartWanderBehaviour puts
 * urgent needs first and otherwise rolls a number for FollowWhim, which goes down a table until
 * one whim returns true; if none does, the person strolls about. The whims mostly hand over to the
 * mind's other behaviours. What was done last is remembered in m_LastEntryDoor and the two m_bJust
 * flags, and makes some whims refuse.
 */
#include "world/character/ai/behaviours/Wandering.h"

#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "world/character/Character.h"
#include "world/character/CharacterStats.h"
#include "world/character/FacialAnimator.h"
#include "world/character/ai/Mind.h"
#include "world/family/FamilyManager.h"
#include "world/furniture/Bed.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/room/Crowd.h"

static constexpr uint32_t kuiAngerMilliseconds = 5000;

void Wandering::StartWanderBehaviour()
{
	if (RoamsFreely() && m_Mind.m_Needs.DealWithNeeds())
		m_bJustSat = m_bJustWavedAtPlayer = false;
	else if (Here()->GetNumDoors() > 0)
		FollowWhim(MathsHelper::RandomInt(0, kiRollMax));
}

void Wandering::FollowWhim(int iRoll)
{
	// One more than the highest roll, so that the strict comparison with it holds for each roll.
	constexpr int kiAlways = kiRollMax + 1;
	constexpr bool kbRoamers = true, kbAnybody = false;
	static constexpr struct Whim
	{
		int iBelow; // the roll
		bool bRoamersOnly;
		// The order is the priority, and a roll opens every row whose limit is above it. A roll of
		// 200 skips TendNeed and tries StandAbout; if that refuses, TryAnotherRoom is next, then
		// the wave. From 1000 up only the rows with kiAlways are left before the stroll.
		bool (Wandering::*pFollow)();
	} kaWhims[] = {
		{kiAlways, kbAnybody, &Wandering::LeaveTheLineUp},
		{kiAlways, kbRoamers, &Wandering::TakeBath},
		{kiAlways, kbRoamers, &Wandering::UseToilet},
		{kiAlways, kbRoamers, &Wandering::WatchTV},
		{kiAlways, kbAnybody, &Wandering::AdmireNewFurniture},
		{kiAlways, kbRoamers, &Wandering::TakeNap},
		{kiAlways, kbAnybody, &Wandering::ResentOwnerInBed},
		{kiAlways, kbAnybody, &Wandering::ComplainOfRoom},
		{100, kbRoamers, &Wandering::TendNeed},
		{350, kbAnybody, &Wandering::StandAbout},
		{600, kbRoamers, &Wandering::TryAnotherRoom},
		{800, kbRoamers, &Wandering::WaveToPlayer},
		{1000, kbRoamers, &Wandering::MeetSomebody},
		{1000, kbRoamers, &Wandering::SitDown},
	};
	m_iRoll = iRoll;
	// The whim is called last in the condition, since calling it may already set the person going.
	// The first true ends the search.
	if (std::ranges::none_of(kaWhims, [&](const Whim& whim) {
			return iRoll < whim.iBelow && (RoamsFreely() || !whim.bRoamersOnly) && (this->*whim.pFollow)();
		}))
		StrollAbout();
	// Only now, as WaveToPlayer and SitDown have to read them during the search.
	m_bJustSat = m_bJustWavedAtPlayer = false;
}

void Wandering::StrollAbout()
{
	StrollTo(Here(), PickRandomPositionInRoom(*Here()), Idling::AWhile());
	// After a stroll they may stand about again, or leave by the door they came in by.
	m_LastEntryDoor = nullptr;
}

void Wandering::CameInBy(Door* pDoor) { m_LastEntryDoor = pDoor; }

void Wandering::Forget()
{
	m_LastEntryDoor = nullptr;
	m_bJustSat = m_bJustWavedAtPlayer = false;
}

// ---- The whims

bool Wandering::TakeBath()
{
	if (!m_Mind.m_Bathroom.ShouldUseBath())
		return false;
	Face().SetTemporaryEmotion(FacialAnimator::kiEmotionHappy);
	return true;
}

bool Wandering::UseToilet() { return m_Mind.m_Bathroom.ShouldUseToilet(); }
bool Wandering::WatchTV() { return m_Mind.m_Sitting.ShouldWatchTV(); }
bool Wandering::AdmireNewFurniture() { return m_Mind.m_Excitement.Celebrate(); }
// The table lets each roll through to here; TryToSleep gets the roll itself, with 50 as its
// threshold.
bool Wandering::TakeNap() { return m_Mind.m_Sleeping.TryToSleep(m_iRoll, 50); }
bool Wandering::WaveToPlayer() { return !m_bJustWavedAtPlayer && m_Mind.m_Idling.TryToWaveToPlayer(); }
bool Wandering::MeetSomebody() { return m_Mind.m_Socialising.TryToStartInteraction(); }
bool Wandering::SitDown() { return !m_bJustSat && m_Mind.m_Sitting.TryToSit(); }

bool Wandering::TendNeed()
{
	if (!Body().GetStats()->RequireAttention())
		return false;
	m_Mind.m_Needs.DealWithSecondaryNeeds();
	return true;
}

bool Wandering::StandAbout()
{
	// Whoever has just come in moves on from the door first.
	if (m_LastEntryDoor)
		return false;
	m_Mind.m_Idling.StandAbout();
	return true;
}

bool Wandering::ResentOwnerInBed()
{
	Room* pHome = Self().GetRoom();
	Bed* pBed = pHome ? pHome->GetBed() : nullptr;
	// It has to be this person's own room, with its bed reserved for the house owner.
	if (!pBed || !HouseOwner() || !pBed->IsReservedForPerson(HouseOwner()))
		return false;
	// At home they try to wave to the player. Elsewhere, or if the wave fails, they walk up to the
	// owner.
	if (Here() != pHome || !m_Mind.m_Idling.TryToWaveToPlayer())
		StrollTo(pHome, PickPositionCloseToPerson(*HouseOwner()));
	Body().SetNeedsIconTempInvisible(kuiAngerMilliseconds);
	Face().SetTemporaryEmotion(FacialAnimator::kiEmotionAngry, kuiAngerMilliseconds);
	return true;
}

bool Wandering::ComplainOfRoom()
{
	Room* pHome = Self().GetRoom();
	if (!IsHouseOwnerIn(pHome) || !Self().DoesWantRoomImprovement())
		return false;
	// At home the complaint is a bubble, so it has to wait until one may be shown. From elsewhere
	// they can set out at any time.
	if (Here() == pHome && !MayNow(Want::GhostsNews))
		return false;
	Face().SetTemporaryEmotion(FacialAnimator::kiEmotionVeryAngry, kuiAngerMilliseconds);
	if (Here() != pHome) {
		StrollTo(pHome, PickPositionCloseToPerson(*HouseOwner()));
		// The wish stays set, so that a later choice can voice it once they are there.
		return true;
	}
	Ghost::Instance()->ShowTextPerson("I wish my room was a little better...I’d even pay more rent!",
									  int(Self().GetPersonID()),
									  {.bRandomQuestIntro = false, .bWhiteBubble = false, .bWithOK = true});
	// Cleared once it has been said, or it would be repeated at the next choice.
	Self().SetWantsRoomImprovement(false);
	return true;
}

// ---- Doors

bool Wandering::TryAnotherRoom()
{
	// PickDoor needs a room with at least one door. StartWanderBehaviour sees to that; a direct
	// caller of FollowWhim has to do so too.
	const Door* pDoor = PickDoor();
	if (pDoor == m_LastEntryDoor || (pDoor->GetConnectingRoom() && IsCrowded(*pDoor->GetConnectingRoom())))
		return false;
	// During a line-up nobody wanders into the entrance hall; they idle where they are.
	if (FamilyManager::Instance()->IsInLineUpMode() &&
		pDoor->GetConnectingRoom() == TheHouse().GetRoomByID(House::m_iEntranceHallRoomID))
		m_Mind.m_Idling.StartIdleBehaviour(false);
	else
		GoThrough(*pDoor);
	return true;
}

// Who is not in the picture gets out of its way.
bool Wandering::LeaveTheLineUp()
{
	if (!FamilyManager::Instance()->IsInLineUpMode() || Here() != TheHouse().GetPhotoRoom())
		return false;
	// The door to the house owner's room comes first; without one, any that PickDoor finds will
	// do.
	const Door* pDoor = HouseOwner() ? Here()->GetDoorToRoom(HouseOwner()->GetRoom()) : nullptr;
	if (!pDoor)
		Trace("AIController.StartWanderBehaviour() : Error, no door from hall to house owner room.");
	GoThrough(pDoor ? *pDoor : *PickDoor());
	return true;
}

// To a room that is built, unless none around is.
Door* Wandering::PickDoor() const
{
	const std::vector<Ref<Door>>& aDoors = Here()->GetAllDoors();
	auto isBuilt = [](const Door* p) { return p->GetConnectingRoom() && p->GetConnectingRoom()->IsBuilt(); };
	auto isOpen = [](const Door* p) {
		return p->GetConnectingRoom() && p->GetConnectingRoom()->CanAIEnter();
	};
	const bool bNoneBuilt = std::ranges::none_of(aDoors, isBuilt);

	Door* pDoor = nullptr;
	// Up to 101 random draws, each of which may hit the same door again. If none fits, the last
	// one drawn is taken if its room can be entered, or else the first in the list, so there is a
	// door to return in any case.
	for (int iDraw = 0; iDraw <= 100; ++iDraw) {
		pDoor = MathsHelper::AnyOf(aDoors);
		if (isOpen(pDoor) && (isBuilt(pDoor) || bNoneBuilt))
			return pDoor;
	}
	return isOpen(pDoor) ? pDoor : aDoors.front().get();
}

void Wandering::GoThrough(const Door& door)
{
	Room* pBehind = door.GetConnectingRoom();
	// The goal is a spot by the matching door in the room behind. Without a room or such a door
	// they stay and idle.
	if (const Door* pEntry = pBehind ? TheHouse().GetEntryDoor(&door, Here(), pBehind) : nullptr)
		StrollTo(pBehind, pEntry->GetDoorEntryPosWithRandomOffset());
	else
		m_Mind.m_Idling.StartIdleBehaviour(false);
}
