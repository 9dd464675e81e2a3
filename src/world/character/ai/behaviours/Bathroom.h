#pragma once

#include "world/character/ai/Behaviour.h"

// The bath and the toilet cubicle. People go whenever they can, but not twice within two minutes.
class Bathroom : public Behaviour
{
public:
	using Behaviour::Behaviour;

	void Tick(double fSeconds);

	// True when they are on their way, into the bath or at least to its room.
	bool ShouldUseBath();
	// The player has tapped the bath.
	void ForceBath();
	void GetIntoBath();
	// False when the bath was not theirs.
	bool EndBath();

	bool ShouldUseToilet();
	void GoToToilet();
	void EnterCubicle();
	// By whatever road; also for who was only on the way to it.
	void LeaveCubicle();
	bool IsInCubicle() const { return m_bInCubicle; }

private:
	bool IsBathroomFree() const;
	void OnEnterBathroom();
	bool TryToBath();
	bool ReserveBath();
	bool TryToUseToilet();

	Vec2F m_vBathPosition;
	double m_UsedBathTimer = 0, m_UsedToiletTimer = 0;
	bool m_bHoldsBath = false, m_bInCubicle = false;
};
