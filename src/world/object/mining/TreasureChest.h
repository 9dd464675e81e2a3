#pragma once

#include "world/object/GameObject.h"

// The smugglers' chest of a chamber. It rattles now and then until the player opens it.
class TreasureChest : public GameObject
{
public:
	TreasureChest(int x, int y, int iChamber);

	bool IsInside(double x, double y) override { return m_HitTestBox->bounds(this).contains(x, y); }
	void MouseClick(const Vec2F& vTap) override;
	void Update(double fSeconds) override;

private:
	// From 0 to 1; it is at rest at both ends.
	void ShowShake(double fShare);
	void Open();

	int m_iChamber;
	bool m_bOpened = false;
	std::optional<double> m_fShaken; // seconds
};
