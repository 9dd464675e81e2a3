/*
 * Builds a shop tile for one row of furniture or decor and turns taps on it into purchases. The
 * constructor lays out name, picture and collection or sale mark, then either what the player has
 * of it or its yields and prices. AddPrices decides whether a currency must be picked, and Tapped
 * acts on that: such a tile needs one tap to open the picker and another to buy. The chosen
 * currency goes to the buy callback together with the row.
 */
#include "screens/shop/furniture/HudAssetBrowserTileFurniture.h"

#include "data/player/UnlockManager.h"
#include "data/player/inventory/Inventory.h"
#include "screens/WhatIsOpen.h"
#include "screens/shop/ShopPrice.h"
#include "screens/shop/browser/CurrencyPicker.h"
#include "screens/shop/furniture/RoomSurface.h"
#include "world/furniture/FurnitureManager.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/room/Room.h"

static constexpr int kiYieldLineY = 28, kiThumbY = 55, kiThumbHeight = 81, kiPriceLineY = 138;

HudAssetBrowserTileFurniture::HudAssetBrowserTileFurniture(FurnitureSettings settings, const Room& room,
														   BuyCallback onBuy, std::function<void()> onPicking)
	: HudAssetBrowserTile(kiWidth, kiHeight, settings.m_index, {},
						  {.bSpecial = !settings.m_CollectionName.empty()}),
	  furnitureSettings(std::move(settings)),
	  m_OnBuy(std::move(onBuy)),
	  selectionCallback(std::move(onPicking))
{
	// The parameter has been moved from by now, so the body must read the member. The base class
	// could still use the parameter because bases are initialised first.
	const FurnitureSettings& row = furnitureSettings;
	// Armchairs and chairs of a collection remain special tiles but get the ordinary layout,
	// without the collection's icons.
	const bool bCollection = IsSpecial() && !row.IsOneOf({"Armchairs", "Chairs"});
	HudAssetBrowserTile::Init();
	SetCallback(Bind(this, &HudAssetBrowserTileFurniture::Tapped));
	// Rows count levels from 1 and the tile from 0, so level 5 is passed as 4.
	SetUnlockLevel(row.m_iLevelUnlocked - 1, UnlockManager::GetFurnitureUnlockID(&row));

	AddText(row.m_name, bCollection ? 18 : 20, 8, 3,
			{.sAlign = bCollection ? "left" : "center", .iWidth = bCollection ? 142 : kiWidth - 16});
	SetImage(row.m_thumbName, bCollection ? 12 : 50, kiThumbY, {.fWidth = 130, .fHeight = kiThumbHeight});
	if (bCollection)
		AddCollection(room);
	else if (row.m_bOnSale)
		AddImageSpriteSheet("hud", "Shop_Menu/Sale_Circle", kiWidth - 58, kiThumbY + 8,
							{.fWidth = 50, .fHeight = 50});

	// What is on the room already or lies in storage shows that in place of yields and prices.
	// FurniturePurchase takes stored decor without payment.
	if (const std::string sOwnership = Ownership(room); !sOwnership.empty()) {
		AddText(sOwnership, 25, 0, kiPriceLineY, {.iWidth = kiWidth});
		return;
	}
	const bool bShowsXP = row.IsPremium() && !bCollection && !row.IsDecor() &&
						  !row.IsOneOf({"Beds", "Armchairs", "Sofas", "Fireplaces"});
	// With an XP yield beside it the rent stands at 35 and the XP at 130; alone it stands at 80. A
	// collection tile has it at the top right, since its name takes the left.
	AddYield("PiggyBank_2_Small", row.m_rentalValue,
			 bCollection ? 152
			 : bShowsXP	 ? 35
						 : 80,
			 bCollection ? 6 : kiYieldLineY);
	if (bShowsXP)
		AddYield("stats/goldStarSmall", row.CalculateXpGiven(), 130, kiYieldLineY);
	AddPrices();
}

std::string HudAssetBrowserTileFurniture::Ownership(const Room& room) const
{
	// Pieces have no surface and get an empty text, so their tiles go on to show prices.
	const RoomSurface* pSurface = RoomSurface::Of(furnitureSettings.m_category);
	if (!pSurface)
		return "";
	if (pSurface->rowIn(room) == id)
		return "Owned";
	const int iStored = Inventory::Instance()->GetNumItem(pSurface->iFirstItem + id);
	return iStored > 0 ? std::to_string(iStored) + " Available" : "";
}

void HudAssetBrowserTileFurniture::AddPrices()
{
	constexpr int kiCoinsWidth = 125;
	const FurnitureSettings& row = furnitureSettings;
	// Only a premium row that also has a coin price leaves a choice; any other gets a single price
	// line and no picker.
	m_bAsksCurrency = row.IsPremium() && row.m_iCost > 0;
	if (!m_bAsksCurrency) {
		AddPriceLine(ShopPrice::OfRow(row.m_iCost, row.m_iCostPremium), kiPriceLineY);
		return;
	}
	AddSprite(ShopPrice::Coins(row.m_iCost).CreateLine(kiCoinsWidth), 8, kiPriceLineY);
	// The jewel line starts at 133, where the coin line ends, and its width leaves a margin of 8
	// at the right edge.
	AddSprite(ShopPrice::Jewels(row.m_iCostPremium).CreateLine(kiWidth - kiCoinsWidth - 16), 8 + kiCoinsWidth,
			  kiPriceLineY);
	AddPickerSprite(New<CurrencyPicker>(GetSize(), row.m_iCost, row.m_iCostPremium), 0, 0);
}

void HudAssetBrowserTileFurniture::AddYield(const char* sIcon, int iAmount, double x, double y)
{
	AddImageSpriteSheet("hud", sIcon, x, y + 2, {.fWidth = 26, .fHeight = 22});
	AddText("+" + std::to_string(iAmount), 16, x + 26, y, {.sAlign = "left", .iWidth = 52});
}

// An icon for each member, lit for those that the room has.
void HudAssetBrowserTileFurniture::AddCollection(const Room& room)
{
	constexpr int kiCell = 32, kiColumns = 2;
	const FurnitureCollection& collection =
		*FurnitureManager::Instance()->GetCollection(furnitureSettings.m_CollectionName);
	AddText(collection.name + " Collection", 14, 8, kiYieldLineY,
			{.sAlign = "left",
			 .iWidth = 140,
			 .uiColour = uint32_t(collection.textColour),
			 .uiOutlineColour = 0xFFFFFF});

	auto isInRoom = [&](const std::string& sCategory) {
		// A surface counts if the row now on it belongs to the collection. Other members are
		// looked for among the room's furniture by category and collection name.
		if (const RoomSurface* pSurface = RoomSurface::Of(sCategory))
			return collection.ContainsFurnTypeWithId(sCategory, pSurface->rowIn(room));
		return std::ranges::any_of(room.GetFurniture(), [&](const FurnitureObject* pPiece) {
			return pPiece->GetCategory() == sCategory &&
				   pPiece->m_Settings.m_CollectionName == collection.name;
		});
	};
	// Centres the rows of icons on y 88, with an odd icon taking a row of its own. Four members
	// make 2 rows of 36, so the top is 88 - 36 = 52; five make 3 rows and start at 34.
	const int iTop = 88 - (collection.GetItemCount() + 1) / kiColumns * (kiCell + 4) / 2;
	for (int i = 0; const std::string& sCategory : collection.collectionFurnitureNameList) {
		AddImageSpriteSheet("hud", "Shop_Menu/collection" + sCategory + (isInRoom(sCategory) ? "Owned" : ""),
							150 + i % kiColumns * (kiCell + 4), iTop + i / kiColumns * (kiCell + 4),
							{.fWidth = kiCell, .fHeight = kiCell});
		++i;
	}
}

void HudAssetBrowserTileFurniture::Tapped()
{
	if (!MayNow(Want::TouchWindow)) // he may be saying why not
		return;
	// The first tap on a tile with two prices only opens the picker, and nothing is bought yet.
	if (m_bAsksCurrency && !IsPickerMode()) {
		selectionCallback();
		return EnableCurrencyPicker();
	}
	// The selection is read before Deselect. Without a picker kiPickedNothing is passed, and
	// PriceOfFurniture then takes the price from the row.
	const int iPurchaseType = IsPickerMode() ? GetCurrencySelection() : kiPickedNothing;
	Deselect();
	// Comes last, because a purchase that goes ahead takes the shop window away.
	m_OnBuy(furnitureSettings, iPurchaseType);
}
