#pragma once

#include "engine/sprite/Sprite.h"

class SkeletalSprite;

// One of the bees over the meadow. The bee garden's sheet has to be there.
class Bee : public Sprite
{
public:
	Bee(int x, int y);

	void Update(double fSeconds);

protected:
	~Bee() override;

private:
	Ref<SkeletalSprite> m_pFigure;
	bool m_bWingsDown = false;
};
