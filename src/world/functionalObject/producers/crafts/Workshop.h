#pragma once

#include "world/functionalObject/producers/crafts/CraftingDevice.h"

struct FurnitureSettings;

// The shed in which the craftsman makes furniture of wood, metal and wax, for storage or for a neighbour.
class Workshop : public CraftingDevice
{
public:
	Workshop(int x, int y, int iType);

	void MouseClick(const Vec2F& vTap) override;

private:
	static ProducerSettings Settings();
	// None where the catalogue has no piece of the recipe's name.
	static const FurnitureSettings* PieceOf(const ConsumableSettings& row);

	void craftsmanMessageCallback() { CraftingDevice::MouseClick({}); }
	void InitBrowser() override;
	void tabSelect() override;
	void DecorateTile(HudAssetBrowserTile& tile, const ConsumableSettings& row) override;
	std::string GetProductPicture(const ConsumableSettings& row) const override;
	bool HasCraftsman() const override { return true; }
	void StoreFood() override;
	std::optional<int> GetGiftID() const override { return m_iStockIndex; }
	void GiftToFriend() override;
};
