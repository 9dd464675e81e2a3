#pragma once

#include "engine/audio/SoundManager.h"
#include "world/functionalObject/appliances/Appliance.h"

// The television. While a programme lasts its screen flickers and the family is entertained.
class DVDPlayer : public Appliance
{
public:
	DVDPlayer(int x, int y, int iType);

	void SetupAnimation() override;
	void RefreshSprites() override;
	void MouseClick(const Vec2F& vTap) override;
	void Update(double fSeconds) override;

private:
	void PlayStockSound() const override { SoundManager::PlayOneOfThree("StockTV"); }
	void UpdateGlow(double fSeconds);

	Ref<Sprite> m_GlowSprite;
	double m_GlowTransition = 1, m_AlphaGlowIntensity = 0,
		   m_OmegaGlowIntensity = 0; // from the one to the other
};
