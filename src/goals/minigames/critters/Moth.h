#pragma once

#include "goals/minigames/critters/Critter.h"

class SkeletalSprite;

// It flutters in circles in front of everything in the room, while their centre drifts round a triangle.
class Moth : public Critter
{
public:
	Moth();

	void Enter(Room& room) override;
	void Update(double fSeconds) override;
	bool CatchAt(double x, double y) override;
	void Remove() override;

protected:
	~Moth() override;

private:
	Ref<SkeletalSprite> m_pFigure;
	Vec2F m_vCentre;
	double m_fRotation = 0, m_fMovementTimer = 0;
	int m_iMovementState = 0;
};
