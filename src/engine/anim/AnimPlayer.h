#pragma once

#include "engine/anim/Animation.h"
#include "engine/sprite/Sprite.h"

// The place of a player for motions. Everything that moves in the game is a skeleton, so it has no motion and
// never plays.
class AnimPlayer : public Sprite
{
public:
	void Initialise(const std::string& sName, display::Node* pObject) {}
	void Destroy() {}
	void Play(bool bLooping = false, double fFPS = 30, double fStartFrame = -1, double fEndFrame = -1) {}
	void Tick(double fSeconds) {}
	void SwapObject(display::Node* pObject, const Vec2F& vOffset) {}
	void AssetAvailable() {}

	bool IsAnimating() const { return false; }
	double GetCurrFrame() const { return 0; }
	int GetTotalAnimFrames() const { return m_Animation ? m_Animation->GetDuration() : 0; }
	Vec2F GetRootPos() const { return m_Animation ? m_Animation->GetRootPos() : Vec2F(); }
	Vec2F DetermineAnchorOffset_CentreXUpFromBottom(const Vec2F& vSize) const
	{
		return m_Animation ? m_Animation->DetermineAnchorOffset_CentreXUpFromBottom(vSize) : Vec2F();
	}
	void SetAnchorOffset(const Vec2F& vOffset) { m_vObjectSpecificAnchorOffset = vOffset; }
	void ClearAnchorOffset() { SetAnchorOffset({}); }

private:
	Ref<Animation> m_Animation;
	Vec2F m_vObjectSpecificAnchorOffset;
};
