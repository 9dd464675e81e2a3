#pragma once

#include "world/functionalObject/FunctionalObject.h"

class Door;
class SpriteAnimator;
class TextObject;
class TNTAnimation;

// The mound in the orchard. Two days of digging lay bare the hatch to the caves, which dynamite then opens.
// How far the dig has come is saved as its upgrade state.
class Mound : public FunctionalObject
{
public:
	static constexpr int kiUntouched = 0, kiDigging = 1, kiDug = 2;
	static constexpr int TIME_TO_USE = 172800;

	Mound(int x, int y, int iType);

	// Lights the fuse. When it has burnt down the hatch is told to open.
	void SetupTNT(Door* pHatch);

	void MouseClick(const Vec2F& vTap) override;
	void Update(double fSeconds) override;
	void SetUpgradeState(int iState) override;
	void SetTimeStamp(double fSeconds) override;
	void ProgressTime(int) override {}

protected:
	~Mound() override;

private:
	void OnGhostAnswerDig(int iAnswer);
	void UpdateDig(double fSeconds);
	void RevealDoor();

	double m_fTimeLeft = TIME_TO_USE;
	Ref<SpriteAnimator> m_pAnimator;
	Ref<TextObject> m_pTimeText;
	Weak<TNTAnimation> m_TNT;
};
