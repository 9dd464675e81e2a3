/*
 * Builds the description of a one-tab shop from the stables' service table and opens a ShopWindow
 * on it. Refusal and delivery are carried as callbacks, so the stalls are looked up at the tap and
 * not when the rows are made.
 */
#include "screens/shop/StablesRoomShop.h"

#include "data/tables/GameStats.h"
#include "game/play/InPlay.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/ShopWindow.h"
#include "world/house/House.h"
#include "world/house/special/grounds/StablesRoom.h"
#include "world/pets/horses/StableSlot.h"

static std::string RefuseSecondOf(int iBreed)
{
	for (int iStall = 0; iStall < StableSlot::kiNumStalls; ++iStall)
		if (StableSlot::BreedIn(iStall) == iBreed)
			return "Sorry, you already own this kind of horse";
	return "";
}

static ShopRow HorseOnSale(const ServiceStats& horse, int iBreed)
{
	const Purchase offer{.sQuestion = "Are you sure you wish to buy " + horse.name() + "?",
						 .price = ShopPrice::OfRow(horse.cost(), horse.costPremium()),
						 .sReason = "Purchased horse : " + std::to_string(iBreed),
						 .deliver = [iBreed] { return TheHouse().GetStables()->AddHorse(iBreed); }};
	return {.sName = horse.name(),
			.sPicture = horse.thumbPath() + "_THUMBNAIL",
			.sSheet = "stablesroom",
			.sDescription = horse.description(),
			.iUnlockLevel = horse.unlockLevel(),
			.refusal = std::bind_front(RefuseSecondOf, iBreed),
			.purchase = offer};
}

// A horse's breed is its place in the table: aRows.size() is read before the push, so the third
// entry becomes breed 2.
static std::vector<ShopRow> HorsesOnSale()
{
	std::vector<ShopRow> aRows;
	for (const ServiceStats& horse : GameStats::Instance()->m_StablesServiceStats)
		aRows.push_back(HorseOnSale(horse, int(aRows.size())));
	return aRows;
}

void StablesRoomShop::Show()
{
	Ref<ShopWindow> window = New<ShopWindow>(ShopDescription{
		.sTitle = "Stables Shop",
		.aTabs =
			{{.sName = "Horses", .sIcon = "iconHorses", .iColumns = 4, .iRows = 1, .rows = HorsesOnSale}},
		.bOnePurchase = true,
		.onClosed = [] { HudManager::Instance()->ShowButtons(); },
	});
	// Open may refuse, and then no Close follows to bring the buttons back, so they are hidden
	// after it succeeds.
	if (window->Open())
		HudManager::Instance()->HideButtons();
}
