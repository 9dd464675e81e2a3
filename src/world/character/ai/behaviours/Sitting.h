#pragma once

#include "world/character/ai/Behaviour.h"

class Sofa;

// Sofas, armchairs and chairs: for a rest, a read, or a film. The seat is reserved before the walk to it.
class Sitting : public Behaviour
{
public:
	using Behaviour::Behaviour;

	void Tick(double fSeconds) { m_WatchedTVTimer = std::max(0.0, m_WatchedTVTimer - fSeconds); }

	// Each is true when the person is on their way. The house owner turns others out if need be.
	bool PlayerSit(Sofa* pSeat);
	bool TryToSit();
	bool ShouldWatchTV();

	void SitDown();
	// The seat's picture has come, and with it the true place of the seat.
	void RefreshSit();
	// False when they held no seat.
	bool EndSit(bool bRelease);
	Sofa* GetSofa() const { return m_Sofa; }

private:
	void HeadFor(Sofa& seat, const Vec2F& vFromFoot, double fSeconds);
	void PlaceOnSeat();

	Weak<Sofa> m_Sofa;
	int m_iSeatReservationStatus = -1;
	Vec2F m_vSeatOffset;
	double m_WatchedTVTimer = 0; // until they may sit again
};
