/*
 * Keeps one ordered good and its progress packed in a single inventory word, and works out the
 * rest from the game's tables. OrderedGood turns an inventory id into its kind and table row, and
 * the names, amounts and stock checks build on that. Each change goes through Save at once, so the
 * word and the fields agree.
 */
#include "goals/grocer/GrocersListItem.h"

#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "engine/utility/Bitset.h"
#include "world/clothing/ClothingManager.h"
#include "world/furniture/FurnitureManager.h"

namespace {
// The id fills bits 0 to 24, the number sold bits 25 to 29 and the ceremony mark bit 30. Three
// sold of id 0 is 3 * 2^25 = 100663296. Bit 31 stays clear, so the stored number is never
// negative. These positions are part of saved games.
constexpr int kiOrderItemBits = 25, kiOrderSoldBit = 25, kiOrderSoldBits = 5, kiOrderCeremonyBit = 30;
constexpr const char* ksCraftedPieces = "CraftingItems";

// By item kind.
constexpr struct
{
	// The row's position is the kind, so the order must match the kiItemType constants.
	const char* pTable;
	int32_t iOffset;
	int iRequired;
} kaOrderedGoods[] = {
	{"Garden", InventoryItem::kiCropOffset, 5},		  {"Tree", InventoryItem::kiTreeCropOffset, 3},
	{"Oven", InventoryItem::kiMealOffset, 1},		  {"Sewing", InventoryItem::kiSewingOffset, 1},
	{"Crafting", InventoryItem::kiCraftingOffset, 1},
};

struct OrderedGood
{
	int iKind = -1;
	const ConsumableSettings* pRow = nullptr;

	// Tries each table in turn. An id that fits none leaves the kind at -1 and the row null; the
	// two are always set together, so a known kind means that the row can be used.
	explicit OrderedGood(int32_t iItem)
	{
		for (int i = 0; i < std::ssize(kaOrderedGoods); ++i) {
			const auto* pRows = GameStats::Instance()->GetConsumableCategory(kaOrderedGoods[i].pTable);
			// An id below the offset gives a negative difference, which becomes a huge size_t, so
			// one comparison rules out both ends.
			if (const size_t iRow = size_t(iItem - kaOrderedGoods[i].iOffset); pRows && iRow < pRows->size())
			{
				iKind = i, pRow = &(*pRows)[iRow];
				return;
			}
		}
	}

	// The inventory id of what is sewn; -1 for anything else.
	int Garment() const
	{
		return iKind == GrocersListItem::kiItemTypeSewing
				   ? ClothingManager::Instance()->GetCraftingItemInventoryIndex(pRow->m_iType)
				   : -1;
	}

	const FurnitureSettings* Piece() const
	{
		return iKind == GrocersListItem::kiItemTypeCrafting
				   ? FurnitureManager::Instance()->GetSettingsFromName(pRow->m_NameString, ksCraftedPieces)
				   : nullptr;
	}
};
} // namespace

int GrocersListItem::KindOf(int32_t iItem) { return OrderedGood(iItem).iKind; }

void GrocersListItem::Setup(int32_t iItem)
{
	m_iItem = iItem;
	m_iSold = 0;
	m_bCeremonyShown = false;
	Save();
}

bool GrocersListItem::Load()
{
	// The inventory's count for this id isn't an amount but the packed word, read back as unsigned
	// bits.
	const Bitset word(uint32_t(Inventory::Instance()->GetNumItem(m_iWordItem)));
	m_iItem = int32_t(word.GetBits(0, kiOrderItemBits));
	m_iSold = int(word.GetBits(kiOrderSoldBit, kiOrderSoldBits));
	m_bCeremonyShown = word.GetBits(kiOrderCeremonyBit, 1);
	return Inventory::Instance()->HasItem(m_iWordItem, true); // five unsold strawberries are the word 0
}

void GrocersListItem::Save() const
{
	Bitset word;
	word.SetBits(m_iItem, 0, kiOrderItemBits);
	word.SetBits(m_iSold, kiOrderSoldBit, kiOrderSoldBits);
	word.SetBits(m_bCeremonyShown, kiOrderCeremonyBit, 1);
	Inventory::Instance()->SetItem(m_iWordItem, int32_t(word.GetRawData()));
}

std::string GrocersListItem::GetName() const
{
	const ConsumableSettings* pRow = OrderedGood(m_iItem).pRow;
	return "Sell " + std::to_string(GetNumItemsRequired()) + " " + (pRow ? pRow->m_NameString : "Item");
}

std::string GrocersListItem::GetImageName() const
{
	const OrderedGood good(m_iItem);
	// A crafted piece shows its furniture picture; other goods, and pieces without furniture
	// settings, use the table's own.
	if (const FurnitureSettings* pPiece = good.Piece())
		return pPiece->m_imageName;
	return good.pRow ? good.pRow->m_ImagePath + good.pRow->m_ImageString : "";
}

int GrocersListItem::GetNumItemsRequired() const
{
	const int iKind = KindOf(m_iItem);
	// An unknown good needs 1, not 0, so that it doesn't count as complete before anything is
	// sold.
	return iKind < 0 ? 1 : kaOrderedGoods[iKind].iRequired;
}

void GrocersListItem::Sell(int iCount)
{
	// Takes no more than is still missing: with 3 of 5 sold, a sale of 10 adds 2. This also keeps
	// the number within its five bits.
	m_iSold += std::min(iCount, GetNumItemsRequired() - m_iSold);
	Save();
}

void GrocersListItem::SetCeremonySeen()
{
	m_bCeremonyShown = true;
	Save();
}

bool GrocersListItem::HasItem() const
{
	const OrderedGood good(m_iItem);
	if (const FurnitureSettings* pPiece = good.Piece())
		return FurnitureManager::Instance()->HasFurniture(pPiece->m_index, ksCraftedPieces);
	// Crops and meals have no garment id, so they are never reported as in stock here.
	return good.Garment() != -1 && Inventory::Instance()->HasItem(good.Garment());
}

void GrocersListItem::HandOver()
{
	if (IsComplete() || !HasItem())
		return;
	// One is enough to complete the order, since sewn and crafted goods are ordered singly.
	Sell(1);
	const OrderedGood good(m_iItem);
	if (const FurnitureSettings* pPiece = good.Piece())
		FurnitureManager::Instance()->SellFurnitureOfType(pPiece->m_index, ksCraftedPieces);
	else
		Inventory::Instance()->UseItem(good.Garment(), 1);
}
