#pragma once

#include "world/furniture/parts/FurniturePicture.h"
#include "world/furniture/special/BabyFurniture.h"

// Every baby's room has one, so that a baby always has somewhere to lie.
class Pram : public BabyFurniture
{
public:
	Pram(int iGridX, int iGridY, uint32_t uiID, FurnitureSettings settings)
		: BabyFurniture(iGridX, iGridY, uiID, std::move(settings),
						{.vPlain = {30, -28}, .vMirrored = {164, -28}, .iFacing = 1}),
		  m_pShadow(New<FurniturePicture>())
	{
		m_pShadow->setScale(0.75);
		m_pShadow->SetPos({21, 181});
		GetSprite()->addChildAt(m_pShadow, 0);
	}

	void Destroy() override
	{
		m_pShadow->Free();
		BabyFurniture::Destroy();
	}

protected:
	// The pictures of prams are shared with those that are wheeled about, whose shadow is a picture by
	// itself.
	void ImageLoadedPostSetup() override { m_pShadow->Load("baby/SHADOW.png"); }

private:
	Ref<FurniturePicture> m_pShadow;
};
