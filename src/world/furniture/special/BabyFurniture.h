#pragma once

#include "world/furniture/FurnitureObject.h"

// A piece in which a baby lies. A tap sends the player's own person to pick it up, or to lay it down.
class BabyFurniture : public FurnitureObject
{
public:
	bool CanHoldBaby() const override { return true; }
	void SetBaby(Character* pBaby) override;
	Character* GetBaby() const override;
	void SendBabyToPram() override;

	bool Interact() override;
	void FlipHorizontally() override;

protected:
	// Where the baby lies in the picture, and whether it faces right (1) or left (-1) there.
	struct Berth
	{
		Vec2F vPlain, vMirrored;
		int iFacing;
	};
	BabyFurniture(int iGridX, int iGridY, uint32_t uiID, FurnitureSettings settings, const Berth& berth);
	~BabyFurniture() override;

private:
	void PlaceBaby();

	Berth m_Berth;
	Weak<Character> m_Baby;
	Weak<Sprite> m_Skeleton;
};
