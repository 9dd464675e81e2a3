#pragma once

#include "world/furniture/special/BabyFurniture.h"

// Every baby's room has one, so that a baby always has somewhere to lie.
class Pram : public BabyFurniture
{
public:
	Pram(int iGridX, int iGridY, uint32_t uiID, FurnitureSettings settings)
		: BabyFurniture(iGridX, iGridY, uiID, std::move(settings),
						{.vPlain = {30, -28}, .vMirrored = {164, -28}, .iFacing = 1})
	{}
};
