#pragma once

#include "world/character/ai/Behaviour.h"

class Bed;

// Why somebody goes to bed: for a nap when the dice say so, because the player has tapped the mattress, or
// because they are ill. The time of day has no say in it.
class Sleeping : public Behaviour
{
public:
	using Behaviour::Behaviour;

	// Each is true when the person is on their way.
	bool TryToSleep(int iDraw, int iThreshold);
	bool PlayerSleep(Bed* pBed);
	bool SendToBed();
	void SetNotIll();

	void LieDown();
	// The bed has moved, or its picture has come.
	void RefreshBedPos();
	// False when they held no bed.
	bool EndSleep(bool bRelease);
	Bed* GetBed() const { return m_Bed; }

private:
	Bed* OwnBed() const;
	void HeadFor(Bed& bed, int iAction);
	Vec2F CalculcateSleepHeadPosition() const;

	Weak<Bed> m_Bed;
};
