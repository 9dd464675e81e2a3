#pragma once

#include "world/object/GameObject.h"
#include "world/services/RewardStream.h"

class SoundChannel;

// The hired robot in the hall. It sweeps there, drives off through the door, and comes back with what
// cleaning the whole house by hand would have earned.
class HouseCleaner : public GameObject
{
public:
	// Rows of the cleaning services.
	static constexpr int kiLevelWeek = 1, kiLevelPermanent = 3;

	// What is left of the hire, also while the robot is out of sight: 0 for none, infinity for the permanent
	// one.
	static double SecondsHired();

	HouseCleaner(int x, int y, double fSecondsRemaining);

	void SetDoorExitPosition(const Vec2F& vPoint) { m_vExitPosition = vPoint; }

	bool isInfiniteDuration() const { return std::isinf(m_fTimeRemaining); }
	double timeRemainingInSeconds() const { return m_fTimeRemaining; }
	bool HasExpired() const { return m_fTimeRemaining <= 0; }

	void StartCleanHouse();
	bool isCleaningInProgress() const { return m_bCleaningInProgress; }

	bool IsInside(double x, double y) override;
	void MouseClick(const Vec2F& vTap) override;
	// In every room, and in the hall.
	void UpdateLite(double fSeconds);
	void Update(double fSeconds) override;
	// It goes on without the player.
	void Exit() override { HoldPlayer(false); }
	void refreshSprite() override;

protected:
	~HouseCleaner() override;

private:
	// The run, in its order.
	void DriveOut();
	void Sweep();
	void DriveToDoor();
	void Leave();
	void Return();
	void Park();
	void Pay();

	void HoldPlayer(bool bHold);
	void StopMotor();
	void Scrap();
	Vec2F PayPoint() const;

	Ref<Sprite> m_pBody;
	std::array<Ref<Sprite>, 2> m_aFrames;
	std::string m_sImage; // without the frame's letter
	Vec2F m_vSize, m_vExitPosition;
	Ref<SoundChannel> m_pHooverSound;
	RewardStream m_Pay;
	double m_fTimeRemaining, m_fTimer = 0;
	int m_iPrevRenderLayer = 0;
	bool m_bCleaningInProgress = false, m_bHoldsPlayer = false;
};
