/*
 * Moves a pet along a route of points within its room, and from one room to another. The Start
 * methods fill the route and TickWalkToDest uses it up, point by point, until it reports arrival.
 * To change rooms, FindExitDoor picks a door, remembers it with the room to reach and starts the
 * walk there; LeaveRoom then makes the move. The pet must be in a room for nearly all of this, as
 * its location is used unchecked.
 */
#include "world/pets/PetWalk.h"

#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "world/character/ai/PathFinding.h"
#include "world/family/Person.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/pets/Pet.h"

static constexpr double kfPetWalkSpeed = 300;

PetWalk::PetWalk(Pet& pet) : m_Pet(pet) {}
PetWalk::~PetWalk() = default;

// ---- Across the room

void PetWalk::StartLocalMoveToDest(Vec2F vDest)
{
	// A new walk forgets the old look target, or the pet would turn at its end towards somebody
	// from an earlier one.
	m_fLookTowards.reset();
	m_aLocalRoute = PathFinding::GetRouteToRoomPosition(m_Pet.GetLocation(), m_Pet.GetPosition(), vDest,
														/*bClamp=*/true, std::move(m_aLocalRoute));
}

void PetWalk::StartToAnywhere()
{
	const Room& room = *m_Pet.GetLocation();
	const int x =
		MathsHelper::RandomInt(room.m_iRoomInnerStepX, room.GetRoomWidth() - room.m_iRoomInnerStepX);
	const int y = MathsHelper::RandomInt(room.m_iRoomCharacterMinY, room.m_iRoomCharacterMaxY - 100);
	StartLocalMoveToDest(Vec2F(x, y));
}

void PetWalk::StartToSideOf(const Vec2F& vPerson)
{
	// A pet at x 200 stops at 400 for a person at 500, on the side it comes from. The look target
	// is set afterwards because starting the walk clears it.
	StartLocalMoveToDest(vPerson.Add({vPerson.x > m_Pet.GetPosition().x ? -100.0 : 100.0, 0}));
	m_fLookTowards = vPerson.x;
}

bool PetWalk::TickWalkToDest(double fSeconds)
{
	// An empty route counts as arrival, so this also returns true after Stop.
	if (m_aLocalRoute.empty())
		return true;
	const Vec2F vFrom = m_Pet.GetPosition(), vWay = m_aLocalRoute.front().Subtract(vFrom);
	const double fDistance = std::hypot(vWay.x, vWay.y);
	// The floor is seen from the side, so a way into the depth of the room goes at half the speed.
	const double fSideways = fDistance > 0 ? vWay.x / fDistance : 0;
	// The factor runs from 1 to 2: straight sideways gives 300 a second, straight into the depth
	// 150, and a diagonal with equal parts 225.
	const double fStep = fSeconds * kfPetWalkSpeed / 2 * (1 + fSideways * fSideways);
	// A distance of 0 fails this test, which keeps the division below from dividing by zero.
	if (fStep < fDistance) {
		m_Pet.SetPosition(vFrom.Add(vWay.Scale(fStep / fDistance)));
		m_Pet.GetBody().SetDirection(vWay.x < 0 ? 1 : -1);
		return false;
	}
	// What is left of the step is dropped, so one tick passes at most one point of the route.
	m_Pet.SetPosition(m_aLocalRoute.front());
	m_aLocalRoute.erase(m_aLocalRoute.begin());
	if (m_aLocalRoute.empty() && m_fLookTowards)
		m_Pet.GetBody().SetDirection(*m_fLookTowards < m_Pet.GetPosition().x ? 1 : -1);
	return m_aLocalRoute.empty();
}

// The railing of stairs that lead down hides what is as low as a pet.
bool PetWalk::IsBehindStairs() const
{
	constexpr double kfRailingTop = 30;
	const Vec2F vPet = m_Pet.GetPosition();
	return std::ranges::any_of(m_Pet.GetLocation()->GetAllDoors(), [&](const Door* pDoor) {
		return pDoor->GetDoorWall() == Room::kiWallFront && vPet.y > pDoor->y() + kfRailingTop &&
			   vPet.x > pDoor->x() && vPet.x < pDoor->x() + Door::kiFrontDoorWidth;
	});
}

// ---- From room to room

static bool LetsPetsIn(const Room* pRoom) { return pRoom && pRoom->m_bBuilt && pRoom->CanAIEnter(); }

bool PetWalk::FindExitDoor()
{
	// A pet whose owner is not elsewhere stays; one without an owner may wander.
	if (!m_bCanLeaveRoom || (m_Pet.GetOwner() && !m_Pet.IsOwnerElsewhere()))
		return false;
	return FindExitDoorToOwner() || FindAnyExitDoor();
}

bool PetWalk::FindExitDoorToOwner()
{
	Room* pGoal = m_Pet.GetOwner() ? m_Pet.GetOwner()->GetLocation() : nullptr;
	if (!LetsPetsIn(pGoal))
		return false;
	// The door leads to the first room on the route, but the room remembered is the goal itself,
	// so LeaveRoom skips the rooms between.
	const std::vector<Room*> aRoute = PathFinding::FindRouteToRoom(m_Pet.GetLocation(), pGoal);
	Door* pDoor = aRoute.empty() ? nullptr : m_Pet.GetLocation()->GetDoorToRoom(aRoute.front());
	if (pDoor)
		HeadFor(*pDoor, *pGoal);
	return pDoor != nullptr;
}

bool PetWalk::FindAnyExitDoor()
{
	std::vector<std::pair<Door*, Room*>> aWays;
	for (Door* pDoor : m_Pet.GetLocation()->GetAllDoors()) {
		const auto& aRooms = pDoor->GetConnectedRooms();
		// A door adds one entry at most, with the first of its rooms that lets pets in.
		if (auto open = std::ranges::find_if(aRooms, LetsPetsIn, &Weak<Room>::get); open != aRooms.end())
			aWays.emplace_back(pDoor, open->get());
	}
	if (aWays.empty())
		return false;
	const auto [pDoor, pRoom] = MathsHelper::AnyOf(aWays);
	HeadFor(*pDoor, *pRoom);
	return true;
}

void PetWalk::HeadFor(Door& door, Room& room)
{
	m_TargetDoor = &door;
	m_TargetRoom = &room;
	StartLocalMoveToDest(door.GetDoorEntryPos());
}

void PetWalk::LeaveRoom()
{
	Stop();
	// The target may have gone during the walk, or leaving been forbidden since; the pet then
	// stays where it is.
	if (Room* pRoom = m_TargetRoom; pRoom && m_bCanLeaveRoom)
		MoveToRoom(*pRoom, TheHouse().GetEntryDoor(m_TargetDoor, m_Pet.GetLocation(), pRoom));
}

void PetWalk::MoveToRoom(Room& room, Door* pEntry)
{
	// Taken out of the old room first, so that the pet isn't listed in two rooms.
	if (Room* pLeft = m_Pet.GetLocation())
		pLeft->RemovePetFromRoom(&m_Pet);
	room.AddPetToRoom(&m_Pet, pEntry);
}
