#pragma once

#include "data/tables/catalogues/FurnitureSettings.h"
#include "screens/shop/browser/HudAssetBrowserTile.h"

class Room;

// One piece in the furniture shop: what it is called, looks like, costs and brings in. One that can be had
// for coins or for jewels asks at the first tap which it shall be.
class HudAssetBrowserTileFurniture : public HudAssetBrowserTile
{
public:
	static constexpr int kiWidth = 230, kiHeight = 180;
	// Beside the picker's two answers: the row's own currency.
	static constexpr int kiPickedNothing = 0;
	using BuyCallback = std::function<void(const FurnitureSettings& row, int iPurchaseType)>;

	// It is marked against that room: the decor that the room has, and how much of a collection.
	HudAssetBrowserTileFurniture(FurnitureSettings row, const Room& room, BuyCallback onBuy,
								 std::function<void()> onPicking);

	const FurnitureSettings& GetFurnitureSettings() const { return furnitureSettings; }
	void Deselect() { HideCurrencyPicker(); }

private:
	// "Owned" or "2 Available"; empty for what has to be bought.
	std::string Ownership(const Room& room) const;
	void AddPrices();
	void AddYield(const char* sIcon, int iAmount, double x, double y);
	void AddCollection(const Room& room);
	void Tapped();

	FurnitureSettings furnitureSettings;
	BuyCallback m_OnBuy;
	std::function<void()> selectionCallback;
	bool m_bAsksCurrency = false;
};
