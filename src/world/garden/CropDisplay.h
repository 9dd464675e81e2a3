#pragma once

#include "engine/sprite/Sprite.h"

class Planting;
struct CropSupply;

// The bubble over something that grows: its name and the time left, and for a tree the two supplies.
class CropDisplay : public Sprite
{
public:
	CropDisplay(Planting& owner, bool bWithSupplies);

private:
	void AddSupply(const CropSupply& supply, double fX);
	void SupplyClicked(const CropSupply* pSupply);

	Weak<Planting> m_pOwner;
};
