#pragma once

#include <span>

#include "data/tables/ConsumableSettings.h"
#include "engine/utility/Vec2F.h"

class ConsumableObject;
class Sprite;

// The side of a working object that holds items of its table. The family's needs are met while a slot is
// filled. A producer has no slots, and answers the virtual questions from its job instead.
class StockSlots
{
public:
	using Table = std::span<const ConsumableSettings>;
	static constexpr int kiAnySlot = -1;

	// Empty for a name that no category has.
	static Table TableOf(const std::string& sCategory);
	Table GetRows() const { return m_ConsumableSettings; }
	// None for a row that the table doesn't have.
	const ConsumableSettings* GetRow(int iRow) const { return RowOf(m_ConsumableSettings, iRow); }

	// Without a table the row is one of the object's own. False when there is no such row or no room for it.
	virtual bool AddConsumable(int iRow, int iSlot = kiAnySlot, Table table = {});
	void ClearConsumable(int iSlot);
	void ClearConsumables();

	// One item is enough: no appliance takes a second.
	bool Full() const { return GetConsumable() != nullptr; }
	int NumSlotsUsed() const;
	virtual bool HasConsumables(int iSlot = kiAnySlot) const { return StockSlots::HasConsumable(-1, iSlot); }
	// Row -1 is any.
	virtual bool HasConsumable(int iRow, int iSlot = kiAnySlot) const;
	// These speak of the first item.
	ConsumableObject* GetConsumable() const;
	// 0 also for one that lasts for ever.
	double GetConsumableTimeRemaining() const;
	std::string GetConsumableTimeRemainingText(bool bRefresh = false) const;
	bool IsForeverMode() const;

	// The first item as a record has it: 0 for none, else row + 1 + slot * 10000. The table is for slot 1.
	virtual int GetItemIndex() const;
	virtual void SetItemIndex(int iCode, Table table = {});
	// A slot as older saves have it, with the time that is left.
	uint32_t GetSlotFlags(int iSlot) const;
	void SetSlotFlags(int iSlot, uint32_t uiWord, Table table = {});

protected:
	explicit StockSlots(Sprite& object);
	~StockSlots();

	// The items stand with the middle of their upper edge at the anchor, or of their lower one.
	void AllocConsumables(int iCount, const Vec2F& vAnchor);
	bool HasSlots() const { return !m_pConsumableSlots.empty(); }
	// Each is true when an item has run out, and is gone.
	bool TickConsumables(double fSeconds, bool bOnScreen);
	bool ProgressFirstConsumable(double fSeconds);
	// A member of staff may come with it.
	virtual void StockedForEver() {}

	Table m_ConsumableSettings;
	bool m_bPositionConsumablesFromBottom = false;

private:
	static const ConsumableSettings* RowOf(Table table, int iRow);
	ConsumableObject* ItemIn(int iSlot) const;
	int FirstUsedSlot() const;
	ConsumableObject* Fill(int iSlot, int iRow, Table table);
	void Place(ConsumableObject& item) const;

	Sprite& m_Object;
	std::vector<Ref<ConsumableObject>> m_pConsumableSlots;
	Vec2F m_vAnchor;
};
