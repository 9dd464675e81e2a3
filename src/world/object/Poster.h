#pragma once

#include "world/object/GameObject.h"

class SpriteAnimator;

// A poster on a wall, which can swell and shrink to draw the eye. It answers its owner's taps only.
class Poster : public GameObject
{
public:
	// The sheet has to be there.
	Poster(int x, int y, const std::string& sSheet, const std::string& sImage, std::function<void()> onTap);

	void StartAnim();
	void StopAnim();
	void Update(double fSeconds) override;
	void MouseClick(const Vec2F& vTap) override;

protected:
	~Poster() override;

private:
	std::function<void()> m_OnTap;
	Ref<SpriteAnimator> m_pBounce;
};
