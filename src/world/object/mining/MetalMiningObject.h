#pragma once

#include "world/object/GameObject.h"
#include "world/object/mining/MetalSeam.h"

class ProgressBar;
class SkeletalSprite;
class SoundChannel;

// A seam of ore in the chamber on the screen: the rock, then a day of drilling, then the ingots.
class MetalMiningObject : public GameObject
{
public:
	MetalMiningObject(int x, int y, int iChamber);

	bool IsInside(double x, double y) override;
	void MouseClick(const Vec2F& vTap) override;
	void Update(double fSeconds) override;
	void dispose() override;

protected:
	~MetalMiningObject() override;

private:
	void ShowState();
	void ShowDrill();
	void RemoveLook();
	void Rattle(int iTimes);
	void Answered(MetalSeam::State eAskedIn, int iAnswer);
	void SpawnParticleEffect();
	void Collect();

	MetalSeam m_Seam;
	MetalSeam::State m_iState = MetalSeam::STATE_UNUSED; // that is shown
	Ref<Sprite> m_pLook;
	Ref<SkeletalSprite> m_pDrill;
	Ref<ProgressBar> m_pProgressBar;
	Ref<SoundChannel> m_pMiningSound;
};
