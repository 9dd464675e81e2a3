/*
 * Sells the garage's cars in a window with a single tab. Each entry of m_GarageServiceStats
 * becomes a row with a Purchase that adds the car to the garage, and the ghost remarks on it once
 * it is bought.
 */
#include "screens/shop/GarageRoomShop.h"

#include "data/tables/GameStats.h"
#include "engine/utility/TimeFormatter.h"
#include "game/play/InPlay.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/ShopWindow.h"
#include "world/house/House.h"
#include "world/house/special/street/Garage.h"

static void AdmireNewCar(bool bBought)
{
	if (bBought)
		Ghost::Instance()->ShowText("I like your new car! Do you want to try it out? It's all fuelled and "
									"ready to go! Click on the keys!");
}

static ShopRow CarOnSale(const ServiceStats& car, int iType)
{
	// AddCar's answer decides whether the player pays: on false, Purchase::Complete stops before
	// the purse is touched. The garage is looked up only at that moment.
	const Purchase offer{.sQuestion = "Are you sure you wish to buy a " + car.name() + "?",
						 .price = ShopPrice::OfRow(car.cost(), car.costPremium()),
						 .sReason = "Purchased car : " + std::to_string(iType),
						 .deliver = [iType] { return TheHouse().GetGarage()->AddCar(iType); },
						 .onEnded = AdmireNewCar};
	return {.sName = car.name(),
			.sPicture = car.thumbPath() + "_THUMB",
			.sSheet = "garage",
			.sDescription = "Refuel Time: " + TimeFormatter::FormatTimeWithSeconds(car.duration()) +
							"\nXP Reward: " + std::to_string(car.xpBonus()) + "\n" + car.description(),
			.iUnlockLevel = car.unlockLevel(),
			.purchase = offer};
}

static std::vector<ShopRow> CarsOnSale()
{
	std::vector<ShopRow> aRows;
	// A car's type is its place in the table, read from the number of rows made so far: 0 for the
	// first, 1 for the second. Leaving out a row would shift the types of all that follow.
	for (const ServiceStats& car : GameStats::Instance()->m_GarageServiceStats)
		aRows.push_back(CarOnSale(car, int(aRows.size())));
	return aRows;
}

void GarageRoomShop::Show()
{
	Ref<ShopWindow> window = New<ShopWindow>(ShopDescription{
		.sTitle = "Car Shop",
		.aTabs = {{.sName = "Cars", .sIcon = "iconCars", .iColumns = 4, .iRows = 1, .rows = CarsOnSale}},
		.bOnePurchase = true,
		.onClosed = [] { HudManager::Instance()->ShowButtons(); },
	});
	// The buttons come back through onClosed, so they are hidden only if there is an open window
	// to close.
	if (window->Open())
		HudManager::Instance()->HideButtons();
}
