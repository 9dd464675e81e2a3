#pragma once

#include "engine/sprite/Sprite.h"

// The fanfare for somebody who has just moved in.
// Not built yet: nobody starts one.
class NewPersonAnimation : public Sprite
{
public:
	void Update(double fSeconds) {}
};
