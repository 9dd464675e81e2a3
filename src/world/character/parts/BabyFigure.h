#pragma once

#include "engine/skeletal/SkeletalSprite.h"

struct Appearance;

// What a baby looks like: a face that sleeps, cries or smiles, and its pram for when no furniture holds it.
class BabyFigure
{
public:
	explicit BabyFigure(const Appearance& looks);
	~BabyFigure();

	// "baby/WHITE/WHITE", to which the name of a face is added.
	static std::string PathFor(int iSkinColour);
	static std::string PramPath(const Appearance& looks);

	SkeletalSprite* GetSkeleton() const { return m_pSkeleton; }
	// The face of one of Character's baby states, and its animation from the start.
	void ShowMood(int iMood);
	// Hidden while somebody carries it.
	void ShowFace(bool bShow);
	// With its shadow.
	void ShowPram(bool bShow);
	// After the skin colour or the choice of pram has changed.
	void Refresh();
	// The pram's picture is held only while the baby is active.
	void SetIsActive(bool bActive);

private:
	void LoadFace();
	void LoadPram();

	const Appearance& m_Looks;
	Ref<SkeletalSprite> m_pSkeleton;
	const char* m_sFace = "_SLEEP.png";
	bool m_bActive = false;
};
