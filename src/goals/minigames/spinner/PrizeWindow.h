#pragma once

#include "engine/sprite/Sprite.h"

// The window of the spinner, about its own middle: one prize fades into the next, ever more slowly, in front
// of turning rays.
class PrizeWindow : public Sprite
{
public:
	static constexpr int NUM_ROTATIONS = 19, kiNumKinds = 4, kiJewelKind = 3;

	// The kinds of one spin, no two neighbours alike. The first is the prize, and is shown last.
	static std::vector<int> DrawSpin(bool bForceJewelWin);

	// A picture for each kind, about its own middle.
	explicit PrizeWindow(std::vector<Ref<Sprite>> aPictures);

	void Spin(std::vector<int> aKinds);
	void Update(double fSeconds);
	bool IsSpinning() const { return m_pNext != nullptr; }

private:
	Sprite* TakeNext();
	void Fade(double fSeconds);

	Ref<Sprite> m_pRays;
	std::vector<Ref<Sprite>> m_aPictures;
	std::vector<int> m_aToCome; // the last first
	Sprite *m_pShown = nullptr, *m_pNext = nullptr;
};
