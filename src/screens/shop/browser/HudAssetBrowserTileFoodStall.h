#pragma once

#include "screens/shop/browser/HudAssetBrowserTile.h"

// A tile for selling or feeding one thing after another: it reports when the finger comes down, and again and
// again while it stays. Enabled or not: its owner counts what is left.
class HudAssetBrowserTileFoodStall : public HudAssetBrowserTile
{
public:
	using HudAssetBrowserTile::HudAssetBrowserTile;

	void Init() override;
	void Destroy() override;

private:
	void Touched(display::TouchEvent& event);
	void Held();
	void Fire();
	void LetGo();

	bool m_bButtonHeldStage = false; // it has begun to repeat
	double m_buttonHeldTimer = 0;	 // when it last reported
	int m_iTouchListener = 0, m_iFrameListener = 0;
};
