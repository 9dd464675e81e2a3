#pragma once

#include "engine/sprite/Sprite.h"

// A reward in flight. It pops away from where it was earned, then homes in on its counter, which counts it
// when it arrives.
class Collectable : public Sprite
{
public:
	static constexpr double SPAWN_TIME = 0.1, DRAG_COEFFICIENT = 0.00005;

	// What one kind of reward looks and sounds like.
	struct Look
	{
		const char *sSheet, *sImage;
		int iFrames; // with more than one, their numbers follow the image's name
		double fScale;
		const char* sSound;
	};

	// Flies to where the counter is now; without one it is paid at once.
	Collectable(const Look& look, const Vec2F& vFrom, const Sprite* pCounter, int32_t iValue);

	void SetDestPosition(double x, double y) { m_vDestPosition.Set(x, y); }
	// True when it has arrived and is paid.
	bool Update(double fSeconds);
	// Ahead of its arrival. Its counter still waits for it.
	void PayAhead();

private:
	// At its arrival too, with 0 if it has been paid ahead: then the counter only catches up.
	virtual void Credit(int32_t iAmount) = 0;

	enum class State
	{
		Spawning,
		MovingToTarget,
		TimedOut,
	};

	void Steer(const Vec2F& vDirection, double fSeconds);
	void Spin(double fSeconds);
	void ShowFrame();

	int32_t m_iValue; // that is still to be paid
	const Look& m_Look;
	Vec2F m_vPosition, m_vDestPosition, m_vVelocity;
	State m_eState = State::Spawning;
	double m_fSpawnTimer = SPAWN_TIME, m_fFrameTimer = 0;
	int m_iFrame = 0;
};
