#pragma once

#include "engine/sprite/Sprite.h"
#include "engine/sprite/SpriteSheetManager.h"

// The title that greets a new player in front of the house.
// Not built yet: it is over before it has begun.
class IntroAnimation : public Sprite
{
public:
	void Update(double fSeconds) {}
	bool Finished() const { return true; }
	void Destroy()
	{
		dispose();
		SpriteSheetManager::Instance()->FreeSpriteSheet("intro");
	}
};
