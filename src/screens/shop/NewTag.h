#pragma once

#include "engine/sprite/Sprite.h"

// The swinging badge on whatever is new.
class NewTag : public Sprite
{
public:
	NewTag(double x, double y);

private:
	void Swing();
	Ref<Sprite> newTag;
};
