#pragma once

#include "world/object/GameObject.h"

class SpriteAnimator;

// The board on which orders are pinned. It bounces, and answers its owner's taps only.
class GrocerSign : public GameObject
{
public:
	// The sheet has to be there.
	GrocerSign(int x, int y, const std::string& sSheet, const std::string& sImage,
			   std::function<void()> onTap);

	void Update(double fSeconds) override;
	void MouseClick(const Vec2F& vTap) override;

protected:
	~GrocerSign() override;

private:
	std::function<void()> m_OnTap;
	Ref<SpriteAnimator> m_pBounce;
};
