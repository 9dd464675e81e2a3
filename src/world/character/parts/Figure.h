#pragma once

#include "engine/skeletal/SkeletalSprite.h"
#include "world/character/parts/Anatomy.h"

// The bare body of anybody but a baby: its skeleton at the size of its age, its skin and face, and its pose.
class Figure
{
public:
	Figure(const Appearance& looks, int iGender);

	// Holds the skeleton, at the scale of the age.
	Sprite* GetSprite() const { return m_pHolder; }
	SkeletalSprite* GetSkeleton() const { return m_pSkeleton; }

	// Puts on skin and face. Somebody who was never seen has neither, and their blinking costs nothing.
	void Paint();
	// After the skin colour or the age has changed.
	void Refresh();
	// The size of the age.
	void UpdateScale();

	const Face& GetFace() const { return m_Face; }
	void ChangeEyes(int iEyes, int iBrows);
	void ChangeMouth(int iMouth);
	void ShowIll(bool bIll);

	// The animation that goes with a state of the AnimFsm.
	void Play(int iState, bool bCarryingBaby);
	void StandStill();
	void SetDirection(int iDirection) { m_pSkeleton->setScaleX(iDirection); }
	int GetDirection() const { return m_pSkeleton->scaleX() < 0 ? -1 : 1; }
	void ShowHeadOnly();
	// Only the head, and that at rest.
	void LieDown(bool bTiltHead);
	// Ends both.
	void ShowWholeBody();

private:
	void ShowOnHead(const std::string& sPart, const std::string& sImage);
	void Idle(bool bCarryingBaby);
	void TurnHead(double fDegrees);

	const Appearance& m_Looks;
	const int m_iGender;
	Ref<Sprite> m_pHolder = New<Sprite>();
	Ref<SkeletalSprite> m_pSkeleton;
	Face m_Face;
	bool m_bPainted = false, m_bIll = false;
};
