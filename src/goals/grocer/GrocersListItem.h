#pragma once

#include <cstdint>
#include <string>

// One good that is ordered, and how much of it has been sold. Every change is written into the inventory, as
// one word.
class GrocersListItem
{
public:
	static constexpr int kiItemTypeCrop = 0, kiItemTypeTreeCrop = 1, kiItemTypeMeal = 2, kiItemTypeSewing = 3,
						 kiItemTypeCrafting = 4;

	// -1 for an inventory id that no list orders.
	static int KindOf(int32_t iItem);

	explicit GrocersListItem(int32_t iWordItem) : m_iWordItem(iWordItem) {}

	// Afresh, for that inventory id.
	void Setup(int32_t iItem);
	// False when the inventory has no word of it.
	bool Load();

	int32_t GetType() const { return m_iItem; }
	// "Sell 5 Carrot"
	std::string GetName() const;
	std::string GetImageName() const;
	int GetNumItemsRequired() const;
	int GetNumItemsSold() const { return m_iSold; }
	bool IsComplete() const { return m_iSold >= GetNumItemsRequired(); }
	bool CeremonyShown() const { return m_bCeremonyShown; }
	bool AwaitsCeremony() const { return IsComplete() && !m_bCeremonyShown; }

	void Sell(int iCount);
	void SetComplete() { Sell(GetNumItemsRequired()); }
	void SetCeremonySeen();

	// Whether the garment is in the wardrobe, or the piece in storage.
	bool HasItem() const;
	// Takes it from there, and counts it as sold.
	void HandOver();

private:
	void Save() const;

	int32_t m_iWordItem, m_iItem = 0;
	int m_iSold = 0;
	bool m_bCeremonyShown = false;
};
