/*
 * Sends a person to the object that serves a need and keeps the room for them meanwhile. Both
 * DealWith methods go through TryToTend, which sets the goal and reserves the room; Tended or
 * GiveUpRoom frees it. TendToNeed alone sets the goal without looking at reservations.
 */
#include "world/character/ai/behaviours/TendingNeeds.h"

#include "world/character/Character.h"
#include "world/character/CharacterStats.h"
#include "world/character/ai/Mind.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/house/room/Room.h"

// None until its room is set up.
static FunctionalObject* ObjectThatServes(int iNeed)
{
	using Objects = FunctionalObjectManager;
	// Hunger, entertainment, cleanliness, clothing.
	constexpr int kaKinds[CharacterStats::kiNumNeeds] = {
		Objects::kiFunctionalObjectTable, Objects::kiFunctionalObjectDVD, Objects::kiFunctionalObjectToilet,
		Objects::kiFunctionalObjectWashingMachine};
	return iNeed >= 0 && iNeed < CharacterStats::kiNumNeeds
			   ? Objects::Instance()->GetFunctionalObject(kaKinds[iNeed])
			   : nullptr;
}

bool TendingNeeds::DealWithNeeds()
{
	// Stops at the first need that can be tended, so no more than one room gets reserved.
	return Body().GetStats()->RequireImmediateAttention() &&
		   std::ranges::any_of(Body().GetStats()->GetPriorityNeeds(),
							   [this](int iNeed) { return TryToTend(iNeed); });
}

bool TendingNeeds::DealWithSecondaryNeeds()
{
	// In the order of the needs' numbers, leaving out those that are a priority for somebody in
	// the family.
	for (int iNeed = 0; iNeed < CharacterStats::kiNumNeeds; ++iNeed)
		if (Body().GetStats()->NeedsAttention(iNeed) &&
			!FamilyManager::Instance()->PersonHasPriorityNeed(iNeed) && TryToTend(iNeed))
			return true;
	return false;
}

bool TendingNeeds::TryToTend(int iNeed)
{
	const FunctionalObject* pObject = ObjectThatServes(iNeed);
	Room* pRoom = pObject ? pObject->GetRoom() : nullptr;
	// A refusal changes nothing, so the callers can go on to the next need.
	if (!pRoom || pRoom->Reserved())
		return false;
	TendToNeed(iNeed);
	m_ReservedRoom = pRoom;
	pRoom->Reserve(true);
	return true;
}

void TendingNeeds::GiveUpRoom()
{
	// The member is emptied first, so a second call frees nothing that somebody else has reserved
	// since. A room that is gone is passed over.
	if (Ref<Room> room = std::exchange(m_ReservedRoom, nullptr).Lock())
		room->Reserve(false);
}

void TendingNeeds::TendToNeed(int iNeed)
{
	if (const FunctionalObject* pObject = ObjectThatServes(iNeed))
		m_Mind.SetGoal({.m_Room = pObject->GetRoom(),
						.m_vRoomPos = pObject->GetPosition(),
						.m_iAction = kiActionRunCallback,
						.m_fActionTime = 1});
}

void TendingNeeds::Pause() { m_Mind.m_Actions.ContinueWith(kiActionDealingWithNeed, 2); }

void TendingNeeds::Tended()
{
	// The visit is over, so the next in need may have the room.
	Goal().m_iAction = kiActionIdle;
	GiveUpRoom();
}
