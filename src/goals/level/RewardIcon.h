#pragma once
#include "engine/sprite/Sprite.h"

// One reward in its frame, and how much of it there is.
class RewardIcon : public Sprite
{
public:
	RewardIcon(const std::string& sSheet, const std::string& sImage, int32_t iAmount);
};
