#pragma once

#include "engine/sprite/Sprite.h"

// The banner that breathes above the room while the player rests, before two glows that take turns.
class RestGlow : public Sprite
{
public:
	// It puts itself on the screen.
	RestGlow();

	// Fades within a second, and is gone.
	void WindDown();

private:
	void CreatePictures();
	void Pulse(double fSeconds);

	Ref<Sprite> m_GlowAlpha, m_GlowBeta, m_Banner; // once their sheet is there
	double m_AnimSin = 0;
};
