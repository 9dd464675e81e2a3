#pragma once

#include "world/character/ai/Behaviour.h"

// Into the pool, along it and out again. The house owner swims where the player taps; all others swim laps.
class Swimming : public Behaviour
{
public:
	explicit Swimming(Mind& mind);

	void EnterPool(const Vec2F& vPoint);
	void ReachedPool();
	// As far as the water reaches.
	void SwimTo(const Vec2F& vPoint);
	void Tick(double fSeconds);
	void ExitPool();

private:
	bool TickSwimToDest(double fSeconds);
	void StartLap(bool bRight);

	std::optional<Vec2F> m_vSwimPos;
	double m_randSwimSpeed;
	bool m_bSwimmingRight = false;
};
