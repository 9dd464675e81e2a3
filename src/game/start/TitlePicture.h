#pragma once

#include "engine/sprite/Sprite.h"

// The house with the game's name above it. One start-up screen hands it on to the next, so that it stands
// still all the way into play.
class TitlePicture : public Single<TitlePicture, Sprite>
{
public:
	TitlePicture();
	// Play needs the memory.
	static void Discard();
};
