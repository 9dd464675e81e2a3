// What is sold by the pack: energy, coins, spray, fertilizer and TNT.

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "platform/base/Number.h"
#include "screens/shop/goods/Goods.h"

namespace goods {
namespace {
// What the packs of one kind share. The name, level and price of a row come from its table, and
// the amount from the caller.
struct PackKind
{
	std::string sInQuestion, sInReason;
	std::string sPicture{}, sSheet{};
	bool bDescribed = false, bLogCoins = false;
	std::function<void(int32_t iAmount)> add{};
};

// The inventory is looked up at delivery, so the function holds nothing but the item's number.
std::function<void(int32_t)> IntoInventory(int32_t iItem)
{
	return [iItem](int32_t iAmount) { Inventory::Instance()->AddItem(iItem, iAmount); };
}

ShopRow PackRow(const PackKind& kind, const PetStats& pack, int32_t iAmount)
{
	// One amount serves the question, the reason and the delivery, so the three cannot differ: 50
	// of spray asks about "50 spray" and is booked as "Purchase +50 Insta-Grow".
	const std::string sAmount = std::to_string(iAmount);
	// The comma in deliver drops what add gives back and answers true, so a pack counts as
	// delivered once add has returned.
	return {
		.sName = pack.nameString,
		.sPicture = kind.sPicture,
		.sSheet = kind.sSheet,
		.sDescription = kind.bDescribed ? pack.descriptionString : "",
		.iUnlockLevel = pack.unlockLevel,
		.purchase =
			Purchase{.sQuestion = "Are you sure you wish to buy " + sAmount + " " + kind.sInQuestion + "?",
					 .price = ShopPrice::OfRow(pack.cost, pack.costPremium),
					 .sReason = "Purchase +" + sAmount + " " + kind.sInReason,
					 .bLogCoins = kind.bLogCoins,
					 .deliver = [add = kind.add, iAmount] { return add(iAmount), true; }},
	};
}

// A row's place says how much it holds. One past the last amount would hold nothing, and is not for sale.
void AddPacks(Rows& aRows, const PackKind& kind, const std::vector<PetStats>& aPacks,
			  const std::vector<int32_t>& aAmounts)
{
	// The shorter list decides: six packs with five amounts give five rows.
	for (size_t i = 0; i < std::min(aPacks.size(), aAmounts.size()); ++i)
		aRows.push_back(PackRow(kind, aPacks[i], aAmounts[i]));
}
} // namespace

Rows EnergyAndCoins()
{
	const PackKind energy{.sInQuestion = "energy",
						  .sInReason = "Energy",
						  .sPicture = "EnergyThumb",
						  .sSheet = "hud",
						  .add = [](int32_t iAmount) { PlayerStats::Instance()->AddEnergy(iAmount, true); }};
	const PackKind coins{.sInQuestion = "coins",
						 .sInReason = "Coins",
						 .sPicture = "CoinThumb",
						 .sSheet = "hud",
						 .add = [](int32_t iAmount) { PlayerStats::Instance()->AddCoins(iAmount); }};
	Rows aRows;
	// Amounts go by place, so the third row of the energy table gives 10. A change in the table's
	// order changes what its packs hold.
	AddPacks(aRows, energy, GameStats::Instance()->m_EnergyStats, {1, 5, 10, 25, 50});
	for (const PetStats& pack : GameStats::Instance()->m_CoinStats) {
		// A coin pack holds what its price in jewels is worth at the moment: 20 jewels at 500
		// coins each make 10000. The product is taken in 64 bits and then clamped, as it may not
		// fit in 32.
		int32_t iCoins =
			ClampToInt32(int64_t(pack.costPremium) * PlayerStats::Instance()->CalculateJewelWorth());
		// A pack with no price in jewels comes to 0 coins and is left out.
		if (iCoins <= 0)
			continue;
		aRows.push_back(PackRow(coins, pack, iCoins));
		// The amount moves with the jewel's worth, so it replaces the name from the table.
		aRows.back().sName = std::to_string(iCoins) + " coins";
	}
	return aRows;
}

Rows SprayAndFertilizer()
{
	const PackKind spray{.sInQuestion = "spray",
						 .sInReason = "Insta-Grow",
						 .sPicture = "hud/shop/INSTANT_GROW_THUMB.png",
						 .bDescribed = true,
						 .add = IntoInventory(InventoryItem::kiItemGrowSpray)};
	const PackKind fertilizer{.sInQuestion = "fertilizer",
							  .sInReason = "Fertilizer",
							  .sPicture = "hud/shop/FERTILIZER_THUMB.png",
							  .bDescribed = true,
							  .bLogCoins = true,
							  .add = IntoInventory(InventoryItem::kiItemFertilizer)};
	Rows aRows;
	AddPacks(aRows, spray, GameStats::Instance()->m_SprayStats, {50, 250});
	AddPacks(aRows, fertilizer, GameStats::Instance()->m_FertilizerStats, {50, 250});
	return aRows;
}

Rows TNT()
{
	// Gives the amounts and, further down, the pictures. That needs row i to be pack i, which
	// holds because the rows start empty and AddPacks leaves no gaps: row 2 holds 50 sticks and
	// shows 50_PACK.png.
	const std::vector<int32_t> aSticks{1, 10, 50, 250};
	Rows aRows;
	AddPacks(aRows,
			 {.sInQuestion = "TNT", .sInReason = "TNT", .add = IntoInventory(InventoryItem::kiItemTNT)},
			 GameStats::Instance()->m_TNTStats, aSticks);
	for (size_t i = 0; i < aRows.size(); ++i)
		aRows[i].sPicture = "hud/shop/" + std::to_string(aSticks[i]) + "_PACK.png";
	return aRows;
}
} // namespace goods
