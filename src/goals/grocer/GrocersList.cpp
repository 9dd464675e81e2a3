/*
 * Runs one client's order from the draw to the reward. Update is the engine: it draws an order
 * when there is none, celebrates sold goods one at a time, and replaces the order when its time is
 * up. Sales only change the items, and the next Update finds those that await their ceremony.
 * After a load, SetOrderTime and Load set the flags that tell Update whether the saved order can
 * be kept.
 */
#include "goals/grocer/GrocersList.h"

#include "data/player/PlayerStats.h"
#include "engine/utility/MathsHelper.h"
#include "engine/utility/TimeFormatter.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/grocer/WhatCanBeMade.h"
#include "goals/grocer/screens/GrocerItemCompleteCeremony.h"
#include "goals/grocer/screens/GrocerListMenu.h"
#include "platform/base/Clock.h"
#include "platform/base/Number.h"
#include "screens/WhatIsOpen.h"

static bool IsOrderedMeal(int32_t iItem)
{
	return GrocersListItem::KindOf(iItem) == GrocersListItem::kiItemTypeMeal;
}

GrocersList::GrocersList(const OrderDescription& description) : m_Description(description)
{
	// Each item has its own inventory word, numbered on from the first, so a list of three takes
	// three ids in a row.
	for (int i = 0; i < description.iItems; ++i)
		m_aItems.emplace_back(description.iFirstWord + i);
}

int GrocersList::GetTimeLeft() const
{
	// Only full minutes count as gone: 90 seconds into a 2160 minute order, 2159 are left. The
	// clamp keeps the conversion to int in range when the order time is 0 or far off.
	const double fMinutesGone =
		std::trunc((Clock::Now() - m_fOrderTime) / TimeFormatter::millisecondsInAMinute);
	return int(std::clamp<double>(m_Description.iMinutes - fMinutesGone, INT32_MIN, INT32_MAX));
}

// No good twice, and one meal at most.
bool GrocersList::GenerateList()
{
	if (!IsUnlocked())
		return false;
	std::vector<int32_t> aGoods = m_Description.candidates();
	// With one meal at most, all but one of the items must come from other goods. For three items,
	// four meals and one crop fail, since 5 - 4 = 1 is less than 2.
	if (std::ssize(aGoods) < GetNumItems() ||
		std::ssize(aGoods) - std::ranges::count_if(aGoods, IsOrderedMeal) < GetNumItems() - 1)
		return false;

	for (GrocersListItem& item : m_aItems) {
		const int32_t iPick = MathsHelper::AnyOf(aGoods);
		item.Setup(iPick);
		// A drawn meal takes all the other meals out of the draw; any other good takes out only
		// itself.
		IsOrderedMeal(iPick) ? std::erase_if(aGoods, IsOrderedMeal) : std::erase(aGoods, iPick);
	}
	m_fOrderTime = Clock::Now();
	m_bEnabled = true;
	m_bLacksItems = false;
	return true;
}

void GrocersList::SellItems(int32_t iItem, int iCount)
{
	for (GrocersListItem& item : m_aItems)
		if (m_bEnabled && !m_bLacksItems && item.GetType() == iItem)
			item.Sell(iCount);
}

bool GrocersList::IsBeyondPlayer() const
{
	// True only for an untouched order with at least one good that is neither in stock nor can be
	// made.
	return !m_Description.bSoldAtStall &&
		   std::ranges::all_of(m_aItems, [](auto& item) { return item.GetNumItemsSold() == 0; }) &&
		   !std::ranges::all_of(m_aItems,
								[](auto& item) { return item.HasItem() || CanMake(item.GetType()); });
}

void GrocersList::Update(double)
{
	if (QMR::m_bVisitingMode || !IsUnlocked() || ((m_fOrderTime == 0 || m_bLacksItems) && !GenerateList()))
		return;
	// The check runs once after a load, so an order isn't swapped later because the player's means
	// have changed.
	if (std::exchange(m_bJustLoaded, false) && IsBeyondPlayer())
		GenerateList();

	// What was sold in time earns its points, however late the player comes back.
	if (auto sold = std::ranges::find_if(m_aItems, &GrocersListItem::AwaitsCeremony); sold != m_aItems.end())
	{
		if (MayNow(Want::GhostsNews))
			Celebrate(*sold);
		// Returning even when the ceremony must wait keeps an expired order from being replaced
		// before its points are given.
		return;
	}

	const int iLeft = GetTimeLeft();
	// More time left than the order ever had means that the device's clock was set back, so that
	// order is replaced as well.
	if ((iLeft <= 0 || iLeft > m_Description.iMinutes) && GenerateList())
		if (auto* pMenu = GetMenu<GrocerListMenu>(); pMenu && pMenu->IsOpen())
			pMenu->Refresh();
}

// The points and the mark that they were given go into the same save.
void GrocersList::Celebrate(GrocersListItem& item)
{
	constexpr int kiRestMinutes = 24 * 60;
	// Marked first, so that the test for the last item counts this one. The grocer's third item
	// then earns 5 + 10 = 15 points.
	item.SetCeremonySeen();
	const bool bLast = std::ranges::all_of(m_aItems, &GrocersListItem::CeremonyShown);
	const int iPoints = m_Description.iPoints + (bLast ? m_Description.iWholeListBonus : 0);
	GetLadder().AddPoints(iPoints);
	// Moves the order time so that a day is left before the next order. For 7200 minutes it is set
	// 5760 minutes back, which leaves 1440. An order already overdue is left to be replaced.
	if (!m_Description.bSoldAtStall && GetTimeLeft() > 0)
		m_fOrderTime =
			Clock::Now() - (m_Description.iMinutes - kiRestMinutes) * TimeFormatter::millisecondsInAMinute;
	SaveGame();

	if (auto* pCeremony = RunMenu<GrocerItemCompleteCeremony>())
		pCeremony->Setup(*this, iPoints);
}

void GrocersList::ShowList()
{
	auto* pMenu = RunMenu<GrocerListMenu>();
	if (!pMenu)
		return;
	pMenu->Setup(*this);
	// The app was closed on the celebration that reached the step.
	if (GetLadder().HasReachedStep())
		pMenu->beginPointsCeremony(0);
}

void GrocersList::Load()
{
	GetLadder().StartAgainIfClimbed();
	// Stops at the first item without a word; the rest needn't be read, because Update then draws
	// a new order.
	m_bLacksItems = !std::ranges::all_of(m_aItems, &GrocersListItem::Load);
	m_bJustLoaded = true;
}

void GrocersList::SetOrderTime(double fTime)
{
	m_fOrderTime = fTime;
	m_bEnabled = fTime != 0;
}
