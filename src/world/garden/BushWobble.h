#pragma once

#include "engine/sprite/Sprite.h"

// The thicket at the end of a garden. It rustles now and then, so that the player wonders what is behind it.
class BushWobble : public Sprite
{
public:
	explicit BushWobble(const char* pSheet);

	void Update(double fSeconds);
	// When its sheet is there.
	void refreshSprites();

private:
	void Shake(double fWithinSeconds);

	const char* m_pSheet;
	std::vector<Ref<Sprite>> m_aFeet, m_aPieces;
	double m_fWobbleTimer = 0;
};
