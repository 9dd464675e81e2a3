#pragma once

#include "engine/utility/Vec2F.h"
#include "world/character/ai/AIGoal.h"

class Character;
class FacialAnimator;
class House;
class Mind;

// What every piece of a Mind knows of its person.
class Behaviour : protected AIConstants
{
public:
	explicit Behaviour(Mind& mind) : m_Mind(mind) {}

protected:
	Person& Self() const;
	Character& Body() const;
	FacialAnimator& Face() const;
	AIGoal& Goal() const;
	// The room that they are in; none before they are placed.
	Room* Here() const;
	void Animate(int iInput) const;
	// Whatever pose they are in, and whatever else they were to do in this frame.
	void AnimateAtOnce(int iInput) const;

	bool RoamsFreely() const;
	// Who has a favour to ask, or is being looked for, must not vanish into a bed or the bath.
	bool MaySettleDown() const;
	bool IsPlayer() const;

	// On arriving they stand for so long, and choose again.
	void StrollTo(Room* pRoom, const Vec2F& vPosition, double fSeconds = 0) const;
	// Spots that a goal will still make valid.
	static Vec2F PickPositionCloseTo(const Vec2F& vPoint);
	static Vec2F PickPositionCloseToPerson(const Person& person);
	static Vec2F PickRandomPositionInRoom(const Room& room);
	// So many times in 1,001.
	static bool Chance(int iTimes);

	static bool IsHouseOwnerIn(const Room* pRoom);

	Mind& m_Mind;
};
