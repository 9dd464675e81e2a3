// What goes into the room in which the player stands: a makeover, furniture, a pet.

#include "data/config/DebugSettings.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/ShopWindow.h"
#include "screens/shop/furniture/AskedForFurniture.h"
#include "screens/shop/furniture/FurnitureShop.h"
#include "screens/shop/furniture/TypedTileStats.h"
#include "screens/shop/goods/Goods.h"
#include "screens/shop/goods/MakeoverPreview.h"
#include "world/furniture/FurnitureManager.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/room/Room.h"
#include "world/pets/PetManager.h"

namespace goods {
namespace {
ShopRow MakeoverRow(const RoomUpgradeStats& makeover, int iWallpaper, const ShopPrice& price)
{
	ShopRow row{.sName = makeover.nameString,
				.sPicture = "room/backgrounds/thumbs/" + makeover.filename,
				.bServerPicture = true,
				.sDescription = makeover.descriptionString,
				.iUnlockLevel = makeover.unlockLevel};
	// One that is coming soon leaves without price, footnote or tap, so it is listed but cannot be
	// tried on.
	if (makeover.comingSoon)
		return row;
	if (price.IsFree())
		row.sStatus = "Owned";
	else
		row.aPrices = {price};
	row.sFootnote = "Click To Preview";
	// The tap comes later, so it carries its own copies of the makeover and the price.
	row.onTap = [=](ShopWindow& shop) { MakeoverPreview::Begin(shop, makeover, iWallpaper, price); };
	return row;
}

// The walls and floors of the built-in rooms are part of their pictures.
bool SuitsRoom(const std::string& sCategory, const Room& room)
{
	// A family room takes every category. Elsewhere the category must be neither wallpaper nor
	// flooring, and its pieces must be of the floor type.
	return room.IsFamilyRoom() || (sCategory != "Wallpaper" && sCategory != "Flooring" &&
								   FurnitureManager::Instance()->GetObjectTypeFromCategory(sCategory) ==
									   FurnitureObject::kiObjectFloor);
}

bool AdoptPet(const PetStats& stats)
{
	// False from this function means that there is no pet: the stats matched no type, or CreatePet
	// gave none.
	int iType = PetManager::GetPetTypeFromStats(stats);
	if (iType < 0)
		return false;
	// The pet starts at a random x between 300 and 700, at a fixed y of 400.
	Pet* pPet =
		HousePets().CreatePet(iType, HudManager::CurrentRoom(), Vec2F(MathsHelper::RandomInt(300, 700), 400));
	if (pPet)
		pPet->SetTimeStamp(0);
	return pPet != nullptr;
}

void MeetNewestPet(ShopWindow& shop)
{
	GameMain* pGame = GameMain::Instance();
	shop.Close();
	// Takes the new pet to be the last of the list: of three pets it is index 2.
	pGame->FamilyMemberMenuCallbackPet(int(HousePets().GetAllPets().size()) - 1);
	if (pGame->MenuShowing())
		HudManager::Instance()->HideButtons();
}

void BuyPet(const PetStats& stats, ShopWindow& shop)
{
	// The answer comes later, so deliver holds a copy of the stats, and the shop is held weakly.
	// If the shop has gone by then, the pet is still bought, but its menu does not open.
	shop.Buy({.sQuestion = "Are you sure you wish to buy " + stats.descriptionString + "?",
			  .price = ShopPrice::OfRow(stats.cost, stats.costPremium),
			  .sReason = "Purchase Pet: " + stats.nameString,
			  .deliver = [stats] { return AdoptPet(stats); },
			  .onEnded =
				  [window = Weak(&shop)](bool bBought) {
					  if (bBought && window)
						  MeetNewestPet(*window);
				  }});
}
} // namespace

Rows Makeovers()
{
	Rows aRows;
	const std::vector<RoomUpgradeStats> aAll = MakeoverPreview::AllOf(*HudManager::CurrentRoom());
	// i also counts the makeovers that get no row, since it is the wallpaper that the preview puts
	// on. The number of the row would give the wrong wallpaper after the first one left out.
	for (int i = 0; i < std::ssize(aAll); ++i) {
		const RoomUpgradeStats& makeover = aAll[i];
		// The empty price counts as free, by which MakeoverRow marks the makeover as owned.
		if (Inventory::Instance()->GetRoomUpgradeItem(makeover.index) || DebugSettings::TEST_BGS)
			aRows.push_back(MakeoverRow(makeover, i, {}));
		else if (makeover.unlockLevel != 0) // else it is only ever a present
			aRows.push_back(MakeoverRow(makeover, i, ShopPrice::OfRow(makeover.cost, makeover.costPremium)));
	}
	return aRows;
}

Rows FurnitureCategories()
{
	Rows aRows;
	const std::vector<std::string> aAll = FurnitureManager::Instance()->GetFurnitureCategoryListForShop();
	// Enter gets the place in the full list, not the number of the row: if the first two
	// categories do not suit the room, the first row enters 2.
	for (int i = 0; i < std::ssize(aAll); ++i) {
		if (!SuitsRoom(aAll[i], *HudManager::CurrentRoom()))
			continue;
		aRows.push_back({.sPicture = TypedTileStats::IconOf(aAll[i]),
						 .sFootnote = TypedTileStats::InWords(aAll[i]),
						 .bAskedFor = AskedForFurniture::IsAskedFor(aAll[i], *HudManager::CurrentRoom()),
						 .onTap = [i](ShopWindow& shop) {
							 shop.Close();
							 FurnitureShop::Instance()->Enter(i);
						 }});
	}
	return aRows;
}

Rows Pets()
{
	Rows aRows;
	// The tap binds a copy of the stats, so a row does not depend on the table once it is made.
	for (const PetStats& stats : GameStats::Instance()->m_PetStats)
		aRows.push_back({.sName = stats.nameString,
						 .sPicture = "pet/" + stats.folder + "/thumbs/thumb.png",
						 .iXP = 100,
						 .aPrices = {ShopPrice::OfRow(stats.cost, stats.costPremium)},
						 .iUnlockLevel = stats.unlockLevel,
						 .onTap = std::bind_front(BuyPet, stats)});
	return aRows;
}
} // namespace goods
