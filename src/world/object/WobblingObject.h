#pragma once

#include "engine/sprite/Sprite.h"

class SpriteAnimator;

// A picture that rocks about its middle to draw the eye: the sign on a free stall, the car's key. Its owner
// places it and moves it on.
class WobblingObject : public Sprite
{
public:
	// The sheet has to be there.
	WobblingObject(const std::string& sSheet, const std::string& sImage);

	void StartAnim();
	void StopAnim();
	void Update(double fSeconds);

protected:
	~WobblingObject() override;

private:
	Ref<SpriteAnimator> m_pWobble;
};
