#pragma once

#include "engine/sprite/Sprite.h"

// The screen goes black, says "Later on..." and comes back. It takes all touches meanwhile.
class LaterOnFade : public Sprite
{
public:
	// At the end it disposes of itself and calls back; disposed of earlier, it doesn't.
	explicit LaterOnFade(std::function<void()> onEnded);
	void Update(double fSeconds);

private:
	std::function<void()> m_OnEnded;
	Ref<Sprite> m_pBlack, m_pText;
	double m_fTime = 0;
};
