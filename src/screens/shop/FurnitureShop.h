#pragma once

// Where furniture is bought and taken out of storage.
// Not built yet: it never opens.
class FurnitureShop : public Single<FurnitureShop>
{
public:
	void Enter(int iCategory) {}
	bool IsActive() const { return false; }
	bool IsFurnitureInventoryActive() const { return false; }
	bool isPlacingNewItem() const { return false; }
	void CloseFurnitureInventory() {}
};
