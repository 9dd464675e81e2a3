#pragma once

#include "world/functionalObject/FunctionalObject.h"

class Door;
class TNTAnimation;

// Blasts the doors of the caves' chambers open, for a stick of TNT each. Only its dynamite is ever seen.
class TNT : public FunctionalObject
{
public:
	TNT(int x, int y, int iType);

	// Asks the player. `onAgreed` unlocks the chamber and takes the stick; the blast only changes the door's
	// look.
	void Interact(std::function<bool()> onAgreed, double x, double y, Door* pDoor);
	// The mining machine has used a stick; the time of that is saved.
	void StartTimerNoAnim() { SetDirty(); }

	void Update(double fSeconds) override;
	void ProgressTime(int) override {}
	bool IsInside(double, double) override { return false; }

protected:
	~TNT() override;

private:
	void OnGhostAnswerTNT(int iAnswer);
	void Explode();

	std::function<bool()> m_useTNTCallback;
	Vec2F m_vSpot;
	Weak<Door> m_Door;
	Weak<TNTAnimation> m_TNTAnimation;
};
