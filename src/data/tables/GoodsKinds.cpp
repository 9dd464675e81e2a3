/*
 * Finds the goods behind an inventory id or a producer, and checks while compiling that no two
 * tables share ids with each other or with the inventory's other things. Of answers null for a
 * foreign id, but MadeBy and MakersID need a type that is listed as a maker in kaGoodsKinds.
 */
#include "data/tables/GoodsKinds.h"

namespace {
struct Items
{
	// iEnd is the first id after the range, so 4000 to 4200 and 4200 to 4400 do not meet. 64 bits
	// keep the sum in ItemsOf from overflowing.
	int64_t iFirst, iEnd;
	constexpr bool Meet(const Items& other) const { return iFirst < other.iEnd && other.iFirst < iEnd; }
};

// What the inventory keeps besides goods, in large (ItemIDs).
constexpr Items kaNoGoods[] = {
	{ItemIDs::kRoomUpgradeOffset, ItemIDs::kiMealOffset},
	{ItemIDs::kMaleClothingUpperOffset, ItemIDs::kiTreeCropOffset},
	{ItemIDs::kiGrocerListOffset, ItemIDs::kiWoodOffset},
	{ItemIDs::kiBabyBuggyOffset, ItemIDs::kiBabyBuggyOffset + 1000},
	{ItemIDs::kRoomCollectionsOffset, INT64_MAX},
};

constexpr Items ItemsOf(const GoodsKind& goods)
{
	return {goods.iFirstItem, int64_t(goods.iFirstItem) + goods.iItems};
}

consteval bool HaveItemsOfTheirOwn()
{
	// A range with ids meets itself, hence the one hit that is allowed. Goods without ids give the
	// empty range from -1 to -1, which meets nothing here.
	return std::ranges::all_of(kaGoodsKinds, [](const GoodsKind& goods) {
		auto IsShared = [own = ItemsOf(goods)](const Items& other) { return own.Meet(other); };
		return std::ranges::none_of(kaNoGoods, IsShared) &&
			   std::ranges::count_if(kaGoodsKinds, IsShared, ItemsOf) <= 1; // with itself
	});
}
} // namespace

static_assert(
	HaveItemsOfTheirOwn(),
	"goods of kaGoodsKinds would be saved as something else: give them inventory ids that are free");

const GoodsKind* GoodsKind::Of(int32_t iItem)
{
	// Goods that never come into the inventory keep 0 ids, so no id matches them, not even -1.
	const auto goods = std::ranges::find_if(kaGoodsKinds, [iItem](const GoodsKind& kind) {
		return iItem >= kind.iFirstItem && iItem < kind.iFirstItem + kind.iItems;
	});
	return goods != kaGoodsKinds.end() ? &*goods : nullptr;
}

const GoodsKind& GoodsKind::MadeBy(int iType)
{
	return *std::ranges::find_if(kaGoodsKinds,
								 [iType](const GoodsKind& kind) { return kind.IsMadeBy(iType); });
}

const char* GoodsKind::MakersID(int iType)
{
	return std::ranges::find(MadeBy(iType).aMakers, iType, &Maker::iType)->pID;
}
