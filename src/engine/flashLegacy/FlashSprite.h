#pragma once

#include "platform/classic/Sprite.h"

// A sprite of the layers above the picture.
using FlashSprite = classic::Sprite;
