#pragma once

#include "world/furniture/FurnitureObject.h"

// A tree whose lights go on and off every half second. They are a second picture, laid over the first.
class ChristmasTree : public FurnitureObject
{
public:
	ChristmasTree(int iGridX, int iGridY, uint32_t uiID, FurnitureSettings settings);

	void Update(double fSeconds) override;
	void FlipHorizontally() override;
	void Destroy() override;

protected:
	~ChristmasTree() override;
	void ImageLoadedPostSetup() override;

private:
	Ref<FurniturePicture> m_pLights;
	double m_fLightTimer = 0;
};
