#pragma once

#include "engine/sprite/Sprite.h"

// The star over a crop that is still fresh.
class CropStar : public Sprite
{
public:
	CropStar();

	// Over a super fresh crop it loops and throbs; over a fresh one it only bobs.
	void Update(double fSeconds, bool bSuperFresh);

private:
	Ref<Sprite> m_pStar;
	double m_MovementTimer; // starts anywhere, so that neighbours are out of step
};
