#pragma once

#include "sprite/Sprite.h"

// One room of the house.
class Room : public Sprite
{
};
