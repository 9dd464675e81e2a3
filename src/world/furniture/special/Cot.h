#pragma once

#include "world/furniture/special/BabyFurniture.h"

// A baby's bed. It has a second picture for when somebody lies in it.
class Cot : public BabyFurniture
{
public:
	Cot(int iGridX, int iGridY, uint32_t uiID, FurnitureSettings settings)
		: BabyFurniture(iGridX, iGridY, uiID, std::move(settings),
						{.vPlain = {190, 80}, .vMirrored = {30, 80}, .iFacing = -1})
	{}

	void SetBaby(Character* pBaby) override
	{
		BabyFurniture::SetBaby(pBaby);
		SwapPicture();
	}
	void Store(bool bPlaySound = true) override
	{
		SendBabyToPram();
		BabyFurniture::Store(bPlaySound);
	}

protected:
	std::string PictureName() const override
	{
		const std::string& sEmpty = GetImageName();
		return GetBaby() ? sEmpty.substr(0, sEmpty.rfind('.')) + "_B.png" : sEmpty;
	}
};
