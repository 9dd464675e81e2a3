/*
 * Moves one reward from where it was earned to its counter and pays it there. Each Update first
 * tests for arrival, then steers, moves and animates the sprite. Steer goes from a short free
 * flight to homing, and to a straight line if the reward leaves by the top. The amount is paid
 * once, at arrival or earlier through PayAhead.
 */
#include "world/collectable/Collectable.h"

#include <numbers>

#include "engine/audio/SoundManager.h"
#include "engine/utility/MathsHelper.h"

// In points and seconds.
static constexpr double kfLaunchSpeed = 220, kfHoming = 300, kfStraightSpeed = 400;
static constexpr double kfCounterOffsetX = 90, kfArrivalRadius = 75, kfTopEdge = 10;
static constexpr double kfFrameTime = 0.005;
// The first frame after the background carries the whole pause, and would fling it off for good.
static constexpr double kfLongestStep = 0.1;

// The destination starts as the origin, so without a counter the distance is 0 and the first
// Update pays. The look is held by reference and must outlive the sprite.
Collectable::Collectable(const Look& look, const Vec2F& vFrom, const Sprite* pCounter, int32_t iValue)
	: m_iValue(iValue), m_Look(look), m_vPosition(vFrom), m_vDestPosition(vFrom)
{
	if (pCounter)
		SetDestPosition(pCounter->x() + kfCounterOffsetX, pCounter->y());
	// Up to 45 degrees to either side of straight down; an angle of 0 gives the velocity (0, 220).
	double fAngle = MathsHelper::RandomFloat(-std::numbers::pi / 4, std::numbers::pi / 4);
	m_vVelocity.Set(-std::sin(fAngle) * kfLaunchSpeed, std::cos(fAngle) * kfLaunchSpeed);

	setTouchable(false);
	setScale(look.fScale);
	SetPos(m_vPosition);
	ShowFrame();
}

bool Collectable::Update(double fSeconds)
{
	Vec2F vToGo = m_vDestPosition.Subtract(m_vPosition);
	if (vToGo.Magnitude() < kfArrivalRadius) {
		// The value is 0 before Credit runs, so a PayAhead called from inside it can't pay twice.
		Credit(std::exchange(m_iValue, 0));
		SoundManager::PlaySound(m_Look.sSound);
		return true;
	}
	// At 400 points a second the longest step is 40 points, too short to jump across the arrival
	// radius of 75.
	fSeconds = std::min(fSeconds, kfLongestStep);
	vToGo.Normalise();
	Steer(vToGo, fSeconds);
	m_vPosition.AddEquals(m_vVelocity.Scale(fSeconds));
	SetPos(m_vPosition);
	Spin(fSeconds);
	return false;
}

void Collectable::PayAhead()
{
	if (m_iValue > 0)
		Credit(std::exchange(m_iValue, 0));
}

void Collectable::Steer(const Vec2F& vDirection, double fSeconds)
{
	switch (m_eState) {
	case State::Spawning:
		if ((m_fSpawnTimer -= fSeconds) <= 0)
			m_eState = State::MovingToTarget;
		break;
	case State::MovingToTarget:
		if (m_vPosition.y < kfTopEdge)
			m_eState = State::TimedOut; // it has overshot, and would circle its counter
		m_vVelocity.AddEquals(vDirection.Scale(fSeconds * kfHoming));
		// Drag grows with speed and applies once per call: at 200 points a second the factor is
		// 0.99.
		m_vVelocity.ScaleEquals(1 - DRAG_COEFFICIENT * m_vVelocity.Magnitude());
		break;
	case State::TimedOut:
		m_vVelocity = vDirection.Scale(kfStraightSpeed);
		break;
	}
}

void Collectable::Spin(double fSeconds)
{
	if (m_Look.iFrames == 1 || (m_fFrameTimer += fSeconds) <= kfFrameTime)
		return;
	// Time left over is dropped, so an Update advances by one frame at most.
	m_fFrameTimer = 0;
	m_iFrame = (m_iFrame + 1) % m_Look.iFrames;
	ShowFrame();
}

void Collectable::ShowFrame()
{
	// Frame 3 of "COIN_" is "COIN_03". The fixed "0" suits up to ten frames, 0 to 9.
	std::string sImage = m_Look.sImage;
	SetBitmapFromSpriteSheet(m_Look.sSheet,
							 m_Look.iFrames == 1 ? sImage : sImage + "0" + std::to_string(m_iFrame));
}
