#pragma once

#include "goals/grocer/GrocersListItem.h"
#include "goals/grocer/RewardLadder.h"

// One client's order: a few goods and a deadline, after which the next is drawn. It only moves on while its
// notice board is on the screen.
class GrocersList : public Object
{
public:
	explicit GrocersList(const OrderDescription& description);

	const OrderDescription& GetDescription() const { return m_Description; }
	RewardLadder GetLadder() const { return RewardLadder(m_Description); }
	bool IsUnlocked() const { return m_Description.isUnlocked(); }
	// It holds an order.
	bool Enabled() const { return m_bEnabled; }
	int GetNumItems() const { return int(m_aItems.size()); }
	GrocersListItem& GetItem(int iPosition) { return m_aItems.at(iPosition); }
	bool AllComplete() const { return std::ranges::all_of(m_aItems, &GrocersListItem::IsComplete); }
	// In whole minutes; 0 or less when it is over.
	int GetTimeLeft() const;

	// False, and nothing changes, while the player can make too few things.
	bool GenerateList();
	void SellItems(int32_t iItem, int iCount);
	void Update(double fSeconds);
	// Opens the menu of the orders with this list.
	void ShowList();

	// As a house is loaded, after the inventory and the order time.
	void Load();
	// In the device's milliseconds; 0 for none.
	double GetOrderTime() const { return m_fOrderTime; }
	void SetOrderTime(double fTime);

private:
	// Older games ordered what couldn't be made yet. An order that the player has begun stays all the same,
	// and so does the grocer's: it is soon over, and goods may lie ready for the rest of it.
	bool IsBeyondPlayer() const;
	void Celebrate(GrocersListItem& item);

	const OrderDescription& m_Description;
	std::vector<GrocersListItem> m_aItems;
	double m_fOrderTime = 0;
	bool m_bEnabled = false, m_bLacksItems = false, m_bJustLoaded = false;
};
