/*
 * Keeps the items that stand in an object's slots: it fills, times and clears them, and turns them
 * into numbers for saving. Fill is the one way in, for a purchase and for both saved forms, and it
 * refuses an occupied slot. ClearConsumable is the one way out. An empty slot is a null pointer,
 * and questions about "the" consumable mean the first used slot. AllocConsumables has to come
 * first, as without slots nothing can be filled.
 */
#include "world/functionalObject/stock/StockSlots.h"

#include "data/tables/GameStats.h"
#include "engine/utility/Bitset.h"
#include "world/functionalObject/stock/ConsumableObject.h"

static constexpr int kiCodesPerSlot = 10000;
// The slot word: where its fields begin.
static constexpr int kiRowAt = 0, kiSecondsAt = 8, kiVersionAt = 29;
// SetSlotFlags drops a word with any other version. An empty slot's 0 is dropped in the same way.
static constexpr uint32_t kuiSlotWordVersion = 3;

StockSlots::StockSlots(Sprite& object) : m_Object(object) {}
StockSlots::~StockSlots() = default;

StockSlots::Table StockSlots::TableOf(const std::string& sCategory)
{
	// An unknown category gives an empty table, which Fill takes as a request for the object's own
	// rows.
	const std::vector<ConsumableSettings>* pRows = GameStats::Instance()->GetConsumableCategory(sCategory);
	return pRows ? Table(*pRows) : Table();
}

const ConsumableSettings* StockSlots::RowOf(Table table, int iRow)
{
	return iRow >= 0 && iRow < std::ssize(table) ? &table[iRow] : nullptr;
}

// ---- Filling and emptying

void StockSlots::AllocConsumables(int iCount, const Vec2F& vAnchor)
{
	m_pConsumableSlots.resize(iCount);
	m_vAnchor = vAnchor;
}

void StockSlots::Place(ConsumableObject& item) const
{
	// The anchor is the middle of the picture's upper edge, or of its lower edge when items stand
	// on something.
	item.SetPosition(m_vAnchor.x - item.m_imageWidth / 2,
					 m_vAnchor.y - (m_bPositionConsumablesFromBottom ? item.m_imageHeight : 0));
}

ConsumableObject* StockSlots::Fill(int iSlot, int iRow, Table table)
{
	const ConsumableSettings* pRow = RowOf(table.empty() ? m_ConsumableSettings : table, iRow);
	// A bad row, a slot out of range and a slot in use all end here, with nothing changed.
	if (!pRow || iSlot < 0 || iSlot >= std::ssize(m_pConsumableSlots) || m_pConsumableSlots[iSlot])
		return nullptr;
	ConsumableObject* pItem = m_pConsumableSlots[iSlot] = New<ConsumableObject>(*pRow);
	Place(*pItem);
	m_Object.addChild(pItem);
	return pItem;
}

bool StockSlots::AddConsumable(int iRow, int iSlot, Table table)
{
	// Looks for the first free slot. ItemIn is null past the end as well, so with all slots in use
	// the search stops there and Fill refuses.
	if (iSlot == kiAnySlot)
		for (iSlot = 0; ItemIn(iSlot);)
			++iSlot;
	const ConsumableObject* pItem = Fill(iSlot, iRow, table);
	// Only a new purchase reports this; restoring a save goes through Fill directly.
	if (pItem && pItem->m_bLastsForever)
		StockedForEver();
	return pItem != nullptr;
}

void StockSlots::ClearConsumable(int iSlot)
{
	// The slot is emptied before the item is disposed of, so it never points to a disposed one.
	if (ItemIn(iSlot))
		std::exchange(m_pConsumableSlots[iSlot], nullptr)->dispose();
}

void StockSlots::ClearConsumables()
{
	while (Full())
		ClearConsumable(FirstUsedSlot());
}

bool StockSlots::TickConsumables(double fSeconds, bool bOnScreen)
{
	bool bRanOut = false;
	for (int iSlot = 0; iSlot < std::ssize(m_pConsumableSlots); ++iSlot)
		if (ConsumableObject* pItem = ItemIn(iSlot)) {
			// Each slot runs on its own time, and the text is redrawn only on screen.
			pItem->Tick(fSeconds, bOnScreen);
			if (pItem->m_bFinished) {
				ClearConsumable(iSlot);
				bRanOut = true;
			}
		}
	return bRanOut;
}

// Moves only the first used slot on, and returns true just when that item has run out and been
// cleared.
bool StockSlots::ProgressFirstConsumable(double fSeconds)
{
	ConsumableObject* pItem = GetConsumable();
	if (!pItem)
		return false;
	pItem->Progress(fSeconds);
	if (!pItem->m_bFinished)
		return false;
	ClearConsumable(FirstUsedSlot());
	return true;
}

// ---- What it holds

ConsumableObject* StockSlots::ItemIn(int iSlot) const
{
	return iSlot >= 0 && iSlot < std::ssize(m_pConsumableSlots) ? m_pConsumableSlots[iSlot].get() : nullptr;
}

int StockSlots::FirstUsedSlot() const
{
	for (int iSlot = 0; iSlot < std::ssize(m_pConsumableSlots); ++iSlot)
		if (m_pConsumableSlots[iSlot])
			return iSlot;
	return -1;
}

ConsumableObject* StockSlots::GetConsumable() const { return ItemIn(FirstUsedSlot()); }

int StockSlots::NumSlotsUsed() const
{
	return int(std::ranges::count_if(m_pConsumableSlots,
									 [](const ConsumableObject* pItem) { return pItem != nullptr; }));
}

bool StockSlots::HasConsumable(int iRow, int iSlot) const
{
	auto Matches = [&](const ConsumableObject* pItem) {
		// A row of -1 matches whatever is there, but not an empty slot.
		return pItem && (iRow == -1 || pItem->GetType() == iRow);
	};
	return iSlot == kiAnySlot ? std::ranges::any_of(m_pConsumableSlots, Matches) : Matches(ItemIn(iSlot));
}

double StockSlots::GetConsumableTimeRemaining() const
{
	return Full() ? GetConsumable()->GetTimeRemaining() : 0;
}

std::string StockSlots::GetConsumableTimeRemainingText(bool bRefresh) const
{
	return Full() ? GetConsumable()->GetTimeRemainingText(bRefresh) : "Out of Stock";
}

bool StockSlots::IsForeverMode() const
{
	return std::ranges::any_of(m_pConsumableSlots,
							   [](const ConsumableObject* pItem) { return pItem && pItem->m_bLastsForever; });
}

// ---- Saved forms

int StockSlots::GetItemIndex() const
{
	// Row 4 in slot 1 gives 4 + 1 + 10000 = 10005. The added 1 keeps 0 free for "nothing". Only
	// the first used slot is told, and not its time.
	return Full() ? GetConsumable()->GetType() + 1 + FirstUsedSlot() * kiCodesPerSlot : 0;
}

void StockSlots::SetItemIndex(int iCode, Table table)
{
	if (iCode <= 0)
		return;
	// Undoes the sum: 10004 / 10000 is slot 1, and the rest is row 4.
	const int iSlot = (iCode - 1) / kiCodesPerSlot;
	ClearConsumable(iSlot); // a later record holds over an earlier one
	// Only slot 1 reads from the table passed in; the others use the object's own. The item starts
	// with its whole time.
	Fill(iSlot, (iCode - 1) % kiCodesPerSlot, iSlot == 1 ? table : Table());
}

uint32_t StockSlots::GetSlotFlags(int iSlot) const
{
	const ConsumableObject* pItem = ItemIn(iSlot);
	if (!pItem)
		return 0;
	// No time at all would be read as the whole time.
	const double fLeft = pItem->m_bLastsForever ? 0 : std::max(1.0, pItem->GetTimeRemaining());
	Bitset word;
	// The row has 8 bits, so it must stay below 256; the seconds have 21, enough for about 24
	// days.
	word.SetBits(pItem->GetType(), kiRowAt, kiSecondsAt - kiRowAt);
	word.SetBits(uint32_t(fLeft), kiSecondsAt, kiVersionAt - kiSecondsAt);
	word.SetBits(kuiSlotWordVersion, kiVersionAt, Bitset::kiMaxBits - kiVersionAt);
	return word.GetRawData();
}

void StockSlots::SetSlotFlags(int iSlot, uint32_t uiWord, Table table)
{
	const Bitset word(uiWord);
	if (word.GetBits(kiVersionAt, Bitset::kiMaxBits - kiVersionAt) != kuiSlotWordVersion)
		return;
	// Fill refuses a slot in use, so the time is set only on an item that was just placed.
	if (ConsumableObject* pItem = Fill(iSlot, int(word.GetBits(kiRowAt, kiSecondsAt - kiRowAt)), table))
		pItem->SetTimeRemaining(word.GetBits(kiSecondsAt, kiVersionAt - kiSecondsAt));
}
