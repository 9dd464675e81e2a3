/*
 * Reaches through the Mind for the person, the body, the goal and the animations, so a behaviour
 * keeps no copy of its own and sees a new goal as soon as it is set. StrollTo hands its goal to
 * Mind::SetGoal, which ends the old one first and which the ill refuse.
 */
#include "world/character/ai/Behaviour.h"

#include <numbers>

#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "world/character/AnimFsm.h"
#include "world/character/Character.h"
#include "world/character/ai/Mind.h"
#include "world/family/Person.h"
#include "world/house/room/Room.h"

Person& Behaviour::Self() const { return m_Mind.m_Person; }
Character& Behaviour::Body() const { return m_Mind.m_Character; }
FacialAnimator& Behaviour::Face() const { return *Body().GetFacialAnimator(); }
AIGoal& Behaviour::Goal() const { return m_Mind.m_Goal; }
Room* Behaviour::Here() const { return Self().GetLocation(); }
void Behaviour::Animate(int iInput) const { m_Mind.m_AnimFSM.AddInput(iInput); }

void Behaviour::AnimateAtOnce(int iInput) const
{
	// The machine is put back to standing before the input goes in, so the input is taken from
	// there and not from the pose they were in.
	m_Mind.m_AnimFSM.Clear();
	m_Mind.m_AnimFSM.Initialise(AnimFsm::kiAnimStand);
	Animate(iInput);
}

bool Behaviour::RoamsFreely() const { return m_Mind.m_iAIControl == kiAIControlAIControl; }
bool Behaviour::MaySettleDown() const
{
	return RoamsFreely() && !Body().m_bHasTask && !Body().m_bIsFindPerson;
}
bool Behaviour::IsPlayer() const { return m_Mind.m_iAIControl == kiAIControlPlayerControl; }

void Behaviour::StrollTo(Room* pRoom, const Vec2F& vPosition, double fSeconds) const
{
	m_Mind.SetGoal({.m_Room = pRoom,
					.m_vRoomPos = vPosition,
					.m_iAction = kiActionGenericWalk,
					.m_fActionTime = fSeconds});
}

Vec2F Behaviour::PickPositionCloseTo(const Vec2F& vPoint)
{
	// Each axis has its own random reach. At a quarter turn the spot lies 90 to 170 to the side
	// and level with the point, at angle 0 it lies 50 to 90 away along y.
	const double fAngle = MathsHelper::RandomFloat(0, 2 * std::numbers::pi);
	return vPoint.Add({std::sin(fAngle) * MathsHelper::RandomFloat(90, 170),
					   std::cos(fAngle) * MathsHelper::RandomFloat(50, 90)});
}

Vec2F Behaviour::PickPositionCloseToPerson(const Person& person)
{
	// The person must have a body.
	return PickPositionCloseTo(person.GetCharacter()->GetPosition());
}

Vec2F Behaviour::PickRandomPositionInRoom(const Room& room) { return room.AnywhereOnFloor(); }

bool Behaviour::Chance(int iTimes) { return MathsHelper::RandomInt(0, 1000) < iTimes; }

bool Behaviour::IsHouseOwnerIn(const Room* pRoom)
{
	return pRoom && HouseOwner() && HouseOwner()->GetLocation() == pRoom;
}
