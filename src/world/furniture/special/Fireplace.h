#pragma once

#include "world/furniture/FurnitureObject.h"

class FiresideCeremony;
class SkeletalSprite;

// A hearth that the player can light once a day. It burns for as long as the piece's countdown runs, and the
// family comes to dance when it is lit.
class Fireplace : public FurnitureObject
{
public:
	Fireplace(int iGridX, int iGridY, uint32_t uiID, FurnitureSettings settings);

	void MouseClick(const Vec2F& vTap) override;
	bool Interact() override;
	void Store(bool bPlaySound = true) override;
	void SetEditMode(bool bActive) override;
	void UpdateLite(double fSeconds) override;
	void Update(double fSeconds) override;
	void Destroy() override;

protected:
	~Fireplace() override;
	void ImageLoadedPostSetup() override;

private:
	void SetBurning(bool bBurning);

	Ref<SkeletalSprite> m_pFireAnimation; // while the picture is there
	Ref<FiresideCeremony> m_pCeremony;
	bool m_bBurning = false;
};
