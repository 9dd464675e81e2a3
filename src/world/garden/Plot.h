#pragma once

#include "world/garden/Planting.h"

class CropStar;
class SpriteAnimator;

// One bed of the vegetable garden. Who harvests it soon after it has ripened gets more experience.
class Plot : public Planting
{
public:
	// Only a saved record can say that a crop has withered.
	static constexpr int kiStateEmpty = 0, kiStateGrowing = 2, kiStateGrown = 3, kiStateWithered = 4;
	static constexpr int kiBonusStateNone = 0, kiBonusStateSuperFresh = 1, kiBonusStateFresh = 2;

	Plot(const Vec2F& vPosition, int iPlotIndex);

	// In seconds.
	static int GetTimeRequiredToGrowCrop(int iCrop) { return GrowTimeOf(kKind, iCrop); }

	// Sows and waters an empty plot, for one energy. The seeds are the caller's to pay.
	void PlantCrop(int iCrop);
	void GrowAll() override;
	// How many came into the inventory; 0 for a crop that isn't ripe.
	int HarvestCrop();
	void ClearCrop();
	int GetBonusState() const;

	// For points of the room.
	bool IsOnSoil(const Vec2F& vPoint) const;
	bool IsOnCrop(const Vec2F& vPoint) const;

	// While the garden is on the screen.
	void Update(double fSeconds);
	void refreshSprite() override;

protected:
	~Plot() override;
	void TimeIsUp() override;

private:
	static const Kind kKind;

	void UpdateStar(double fSeconds);

	Ref<Sprite> m_pGlow = New<Sprite>(), m_pCrop = New<Sprite>();
	Ref<SpriteAnimator> m_pBounce;
	Ref<CropStar> m_BonusStar;
};
