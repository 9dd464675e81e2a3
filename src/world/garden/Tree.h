#pragma once

#include "world/garden/Planting.h"

class SpriteAnimator;

// One tree of the orchard: dry until it is watered, then in blossom, then in fruit until it is picked.
class Tree : public Planting
{
public:
	static constexpr int kiStateDry = 0, kiStateGrowing = 1, kiStateGrown = 2;

	Tree(const Vec2F& vPosition, int32_t iFruitItem, int iPlotIndex);

	// False, and the ghost says so, when the energy is short.
	bool Water();
	// Even if it is dry.
	void BearFruit();
	// How many came into the inventory; 0 for a tree that isn't ripe.
	int Harvest();
	// For a dry tree: all of its time.
	double GetTimeLeftToGrow() const override;

	// For a point of the room.
	bool IsInside(const Vec2F& vPoint) const;
	// While the orchard is on the screen.
	void Update(double fSeconds);
	void refreshSprite() override;

protected:
	~Tree() override;

private:
	static const Kind kKind;

	void Hang(const std::string& sImage, double fX, double fY);

	Ref<Sprite> m_pShadow = New<Sprite>(), m_pCrown = New<Sprite>();
	Ref<SpriteAnimator> m_pSway;
};
