/*
 * Takes a person into the pool, moves them through the water and sends them off afterwards.
 * EnterPool borrows the mind for the walk there, ReachedPool switches the body to swimming, and
 * Tick then moves it towards m_vSwimPos. An empty m_vSwimPos means there is nowhere to go: the
 * house owner waits for SwimTo, while others get their next lap as soon as one ends.
 */
#include "world/character/ai/behaviours/Swimming.h"

#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "world/character/Character.h"
#include "world/character/ai/Mind.h"
#include "world/family/Person.h"
#include "world/house/House.h"

Swimming::Swimming(Mind& mind) : Behaviour(mind), m_randSwimSpeed(MathsHelper::RandomInt(200, 300)) {}

void Swimming::EnterPool(const Vec2F& vPoint)
{
	m_vSwimPos.reset();
	m_Mind.m_Commands.Borrow(kiAIModeSwimming, TheHouse().GetPoolRoom(), vPoint, kiActionEnterPool);
}

void Swimming::ReachedPool()
{
	Body().SetSwimming(true); // which resets the controller
	m_Mind.m_Walking.StayPut();
	m_Mind.m_Actions.RunFor(0);
	m_vSwimPos.reset();
	if (!Self().GetIsHouseOwner())
		StartLap(true);
}

void Swimming::SwimTo(const Vec2F& vPoint)
{
	constexpr double kfLeftmost = 600, kfRightmost = 1750; // beyond them a head would lie on the rim
	m_vSwimPos = Vec2F(std::clamp(vPoint.x, kfLeftmost, kfRightmost), vPoint.y);
}

void Swimming::StartLap(bool bRight)
{
	m_bSwimmingRight = bRight;
	// SwimTo cuts the 1800 down to 1750.
	SwimTo({bRight ? 1800.0 : 600.0, 0});
}

void Swimming::Tick(double fSeconds)
{
	if (!m_vSwimPos || !TickSwimToDest(fSeconds))
		return;
	// Emptied before StartLap, which fills it again.
	m_vSwimPos.reset();
	if (Body().GetIsExitingPool())
		ExitPool();
	else if (!Self().GetIsHouseOwner())
		StartLap(!m_bSwimmingRight);
}

// Only sideways: a destination's height does no more than slow the swimmer down as they get near.
bool Swimming::TickSwimToDest(double fSeconds)
{
	const Vec2F vFrom = Body().GetPosition(), vWay = m_vSwimPos->Subtract({vFrom.x, 0});
	const double fSpeed = IsPlayer() ? kiSwimSpeed : m_randSwimSpeed;
	const double fStep = fSeconds * fSpeed * Walking::DirectionFactor(vWay);
	// The step is measured along the whole way, height included, but only its sideways share is
	// used. A way of (30, 40) is 50 long, so a step of 5 moves the swimmer by 3. A way of length 0
	// counts as arrived, which keeps the division below from dividing by zero.
	const bool bArrived = fStep >= vWay.Magnitude();
	Body().SetPosition({bArrived ? m_vSwimPos->x : vFrom.x + vWay.x * fStep / vWay.Magnitude(), vFrom.y},
					   {.bAllowBaby = true});
	return bArrived;
}

void Swimming::ExitPool()
{
	m_vSwimPos.reset();
	m_Mind.m_Commands.HandBack();
	Body().SetSwimming(false);
	// Grown friends go to a random room and others to their own; the house owner is sent nowhere.
	if (Self().GetIsFriend() && !Body().GetIsBaby())
		m_Mind.m_Commands.SendToRoom(TheHouse().GetRandomRoom(TheHouse().GetPoolRoom()));
	else if (!Self().GetIsHouseOwner())
		m_Mind.m_Commands.SendToOwnRoom();
}
