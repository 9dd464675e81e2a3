#pragma once

#include "engine/sprite/Sprite.h"

// A lit stick of dynamite. The owner stands still until it has gone off; then it leaves the display.
class TNTAnimation : public Sprite
{
public:
	// The sheet has to be there.
	TNTAnimation(std::function<void()> onExplode, const Vec2F& vCentre, const std::string& sSheet = "caves");

	void Update(double fSeconds);

private:
	std::function<void()> m_ExplodeCallback;
	std::array<Ref<Sprite>, 2> m_aSparks;
	double m_TNTTimer = 2;
};
