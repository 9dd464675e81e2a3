/*
 * Runs one timed wish: it picks a goal with a reward, counts progress until the goal is met or the
 * time is up, and pays out. A wish in progress becomes completed or idle; AwardWish then grants a
 * service at once, or starts a payout in tokens that Update carries on. The chosen template, start
 * time and progress are kept in the inventory, with separate entries for each kind, and the
 * constructor takes a stored wish up from there.
 */
#include "world/functionalObject/wishes/Wish.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/utility/MathsHelper.h"
#include "engine/utility/TimeFormatter.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "world/collectable/CollectableManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/collectors/HallCollector.h"
#include "world/house/House.h"
#include "world/house/special/indoors/Hall.h"
#include "world/services/HouseCleaner.h"

#include <cstdio>

namespace {
using W = WishConstants;
constexpr int ONE_HOUR = 3600, ONE_DAY = 24 * ONE_HOUR, ONE_WEEK = 7 * ONE_DAY, kiWishesOfAKind = 3;

// clang-format off
constexpr struct
{
	// A template reads reward, amount, trigger, amount needed: the first gives 1000 coins for
	// helping 8 neighbours. Inventories store a template's position, so moving one turns a stored
	// wish into another.
	const char* pName;
	int iSeconds;
	WishTemplate aTemplates[kiWishesOfAKind];
} kaWishKinds[] = {
	{"HOURLY WISH", ONE_HOUR, {{W::REWARD_TYPE_COINS,       1000, W::REWARD_TRIGGER_HELP_NEIGHBOURS,          8},
	                           {W::REWARD_TYPE_XP,           300, W::REWARD_TRIGGER_INCREASE_HOUSE_VALUE, 15000},
	                           {W::REWARD_TYPE_ENERGY,        40, W::REWARD_TRIGGER_EARN_COINS_AT_STALL,   4000}}},
	{"DAILY WISH",  ONE_DAY,  {{W::REWARD_TYPE_JEWELS,        80, W::REWARD_TRIGGER_VISIT_WELL,               6},
	                           {W::REWARD_TYPE_JEWELS,        80, W::REWARD_TRIGGER_SPEND_JEWELS,           200},
	                           {W::REWARD_TYPE_JEWELS,        80, W::REWARD_TRIGGER_TELESCOPE_GAME,          25}}},
	{"WEEKLY WISH", ONE_WEEK, {{W::REWARD_TYPE_RENT_COLLECTOR, 1, W::REWARD_TRIGGER_NEIGHBOUR_VISITS,        20},
	                           {W::REWARD_TYPE_XP_COLLECTOR,   1, W::REWARD_TRIGGER_NEIGHBOUR_VISITS,        20},
	                           {W::REWARD_TYPE_HOUSE_CLEANER,  1, W::REWARD_TRIGGER_NEIGHBOUR_VISITS,        20}}},
};

constexpr struct
{
	// Looked up by reward type, so the rows must keep the order of those constants.
	const char *pSheet, *pImage, *pTitle;
	int iLeastToken; // 0 for a service
} kaWishRewards[] = {
	{"hud",  "COIN_2",                                  " coins",                  10},
	{"hud",  "STAR",                                    " experience",             10},
	{"hud",  "EnergyThumb",                             " energy",                 10},
	{"hud",  "JEWEL_ICON",                              " jewels",                  1},
	{"hall", "RENT_COLLECTOR/RENT_COLLECTOR_2/COUNTER", "a Rent Collector",         0},
	{"hall", "PLANT",                                   "an Experience Collector",  0},
	{"hall", "HouseCleaner/REMOTE_VAC_1_A",             "a House Cleaner",          0},
};

constexpr struct
{
	// Looked up by trigger, in the order of its constants. The amount needed goes between pBefore
	// and pAfter.
	const char *pBefore, *pAfter, *pProgress;
} kaWishGoals[] = {
	{"earning ",                              " coins at the stall",            " coins earned"},
	{"visiting once an hour for ",            " hours",                         "  visits to the well"},
	{"spending ",                             " quill jewels",                  " jewels spent"},
	{"increasing the value of the house by ", " coins",                         " value increased"},
	{"observing ",                            " planets with the telescope",    " planets seen"},
	{"having ",                               " neighbours come over to visit", " neighbors visited"},
	{"helping ",                              " neighbors",                     " neighbours helped"},
};
// clang-format on

int HouseValueNow() { return TheHouse().GetHouseValue(); }
} // namespace

Wish::Wish(Kind eKind) : m_Type(eKind)
{
	const int32_t iItem = InventoryItem::kiWishHourlyIndex + eKind,
				  iIndex = Inventory::Instance()->GetNumItem(iItem);
	// A stored index outside the table counts as no wish at all, and a new one is made.
	if (Inventory::Instance()->HasItem(iItem, true) && iIndex >= 0 && iIndex < kiWishesOfAKind)
		Restore(iIndex);
	else
		CreateWish(true);
}

void Wish::CreateWish(bool bSave, int iIndex)
{
	// An index out of range asks for a random template; Restore passes one that the constructor
	// has checked.
	if (iIndex < 0 || iIndex >= kiWishesOfAKind)
		iIndex = MathsHelper::RandomInt(0, kiWishesOfAKind - 1);
	m_Template = kaWishKinds[m_Type].aTemplates[iIndex];
	m_TimeRemaining = kaWishKinds[m_Type].iSeconds;
	m_TriggerProgress = 0;
	// Only changes from here on count. The value isn't stored, so a restored wish measures from
	// the house as it is at that moment.
	m_PreviousHouseValue = HouseValueNow();
	m_State = STATE_IN_PROGRESS;
	// Restore passes false, or the start time and progress that it is about to read would be
	// overwritten.
	if (bSave) {
		Store(InventoryItem::kiWishHourlyTime, PlayerStats::Instance()->GetEstimatedServerTime());
		Store(InventoryItem::kiWishHourlyIndex, iIndex);
		Store(InventoryItem::kiWishHourlyCounter, 0);
	}
}

void Wish::Restore(int iIndex)
{
	Inventory* pItems = Inventory::Instance();
	// Sets the full period and no progress, which the lines below correct.
	CreateWish(false, iIndex);
	// An hourly wish begun 600 seconds ago has 3000 left. The result may be negative, and the
	// first Update then ends the wish. Without a stored start the period begins now.
	if (const int32_t iStart = InventoryItem::kiWishHourlyTime + m_Type; pItems->HasItem(iStart, true))
		m_TimeRemaining -= PlayerStats::Instance()->GetSecondsAway(pItems->GetNumItem(iStart));
	else
		Store(InventoryItem::kiWishHourlyTime, PlayerStats::Instance()->GetEstimatedServerTime());
	// A wish whose goal was reached becomes completed again here, even if its time has run out
	// since.
	SetProgress(pItems->GetNumItem(InventoryItem::kiWishHourlyCounter + m_Type));
}

// The entries of the daily and the weekly wish follow those of the hourly one.
void Wish::Store(int32_t iHourlyItem, int32_t iValue) const
{
	Inventory::Instance()->SetItem(iHourlyItem + m_Type, iValue);
	SaveGame();
}

// ---- Coming true

void Wish::SetProgress(int64_t iProgress)
{
	// The sum comes in 64 bits and is cut to the range before it is narrowed, so it can't
	// overflow: 3900 of 4000 coins and 500 more make 4000, and a loss stops at 0.
	m_TriggerProgress = int(std::clamp<int64_t>(iProgress, 0, m_Template.iTriggerAmount));
	if (m_TriggerProgress == m_Template.iTriggerAmount)
		m_State = STATE_COMPLETED;
	Store(InventoryItem::kiWishHourlyCounter, m_TriggerProgress);
}

void Wish::UpdateProgress(int iTrigger, int iAmount)
{
	if (m_State != STATE_IN_PROGRESS || iTrigger != m_Template.eTrigger)
		return;
	// Visits are judged by the clock, whatever the amount.
	if (iTrigger == REWARD_TRIGGER_VISIT_WELL && iAmount > 0)
		VisitWell();
	else
		SetProgress(int64_t(m_TriggerProgress) + iAmount);
}

// One visit counts each hour, and an hour without one ends the streak.
void Wish::VisitWell()
{
	Inventory* pItems = Inventory::Instance();
	const int32_t iNow = PlayerStats::Instance()->GetEstimatedServerTime();
	// With no visit on record exactly one hour is assumed, so the first one counts.
	const int64_t iSince = pItems->HasItem(InventoryItem::kiWishVisitWellTime)
							   ? int64_t(iNow) - pItems->GetNumItem(InventoryItem::kiWishVisitWellTime)
							   : ONE_HOUR;
	// The stored time stays as it was, so coming too early doesn't put off the next visit that
	// counts.
	if (iSince < ONE_HOUR)
		return;
	pItems->SetItem(InventoryItem::kiWishVisitWellTime, iNow);
	// After 90 minutes the count rises by one. After two hours or more it falls to 0, and this
	// visit only sets the time from which the next is measured.
	SetProgress(iSince < 2 * ONE_HOUR ? m_TriggerProgress + 1 : 0);
}

void Wish::Update(double fSeconds)
{
	// Comes before the clock, which no longer matters once the reward is being paid.
	if (m_State == STATE_COLLECTING)
		return PayTokens(fSeconds);
	if (m_State != STATE_IN_PROGRESS)
		return;
	m_TimeRemaining = std::max(m_TimeRemaining - fSeconds, 0.0);
	// The clamp above makes this comparison exact. While time is left, each change in the house's
	// value is passed on as a difference, and a fall counts against the wish: from 50000 to 48000
	// takes 2000 off. UpdateProgress ignores it for wishes with another goal.
	if (m_TimeRemaining == 0)
		m_State = STATE_IDLE;
	else if (const int iValue = HouseValueNow(); iValue != m_PreviousHouseValue)
		UpdateProgress(REWARD_TRIGGER_INCREASE_HOUSE_VALUE,
					   iValue - std::exchange(m_PreviousHouseValue, iValue));
}

// ---- The reward

void Wish::AwardWish()
{
	constexpr int32_t kiLongAgo = 1;
	if (!IsComplete())
		return;
	// Stored as one that has lapsed, it does not come back.
	Store(InventoryItem::kiWishHourlyCounter, 0);
	// Both entries are written before anything is paid, so leaving the game during the payout
	// doesn't bring the reward again.
	Store(InventoryItem::kiWishHourlyTime, kiLongAgo);

	// Services have no token size and are granted in one step.
	if (kaWishRewards[m_Template.eReward].iLeastToken == 0) {
		m_State = STATE_IDLE;
		return GrantService();
	}
	m_State = STATE_COLLECTING;
	m_RewardLeft = m_Template.iRewardAmount;
	m_GiftTimer = 0;
	// Held until PayTokens has paid the last token.
	LockCharacter(true);
}

void Wish::PayTokens(double fSeconds)
{
	constexpr double kiDeltaGiftTime = 0.1;
	constexpr int kiNumTokensSpawned = 100;
	CollectableManager* pPickups = CollectableManager::Instance();
	const double x = QMR::kiScreenWidth / 2, y = QMR::kiScreenHeight / 2;
	// Aims at 100 tokens, but none below the least size: 1000 coins make 100 tokens of 10, 300
	// experience 30 of 10, and 80 jewels 80 of 1.
	const int iWhole = std::max(m_Template.iRewardAmount / kiNumTokensSpawned,
								kaWishRewards[m_Template.eReward].iLeastToken);
	// A long frame pays several tokens and keeps the rest of its time: 0.35 seconds give three and
	// leave 0.05.
	for (m_GiftTimer += fSeconds; m_GiftTimer > kiDeltaGiftTime && m_RewardLeft > 0;
		 m_GiftTimer -= kiDeltaGiftTime)
	{
		// The last token takes what remains, so the sum is exactly the reward.
		const int iToken = std::min(iWhole, m_RewardLeft);
		m_RewardLeft -= iToken;
		if (m_Template.eReward == REWARD_TYPE_COINS)
			pPickups->SpawnCoins(x, y, iToken);
		else if (m_Template.eReward == REWARD_TYPE_XP)
			pPickups->SpawnXP(x, y, iToken);
		else if (m_Template.eReward == REWARD_TYPE_ENERGY)
			pPickups->SpawnEnergy(x, y, iToken, {.bPastCap = true});
		else
			pPickups->SpawnPremiumCurrency(x, y, iToken);
	}
	if (m_RewardLeft == 0) {
		m_State = STATE_IDLE;
		LockCharacter(false);
	}
}

// For a week, unless the house has a better one.
void Wish::GrantService() const
{
	using M = FunctionalObjectManager;
	if (m_Template.eReward == REWARD_TYPE_HOUSE_CLEANER) {
		if (HouseCleaner::SecondsHired() < ONE_WEEK) {
			PlayerStats::Instance()->HireCleaner(HouseCleaner::kiLevelWeek);
			TheHouse().GetEntranceHall()->PlaceHouseCleaner();
		}
		return;
	}
	// Only three rewards are services, so what is neither the cleaner nor the experience collector
	// is the rent collector.
	const int iType = m_Template.eReward == REWARD_TYPE_XP_COLLECTOR ? M::kiFunctionalObjectXPCollector
																	 : M::kiFunctionalObjectRentCollector;
	auto* pCollector = static_cast<HallCollector*>(M::Instance()->GetFunctionalObject(iType));
	// A collector of the week's version is activated again; a higher version is left alone.
	if (pCollector->GetVersion() <= HallCollector::kiVersionWeek)
		pCollector->Activate(HallCollector::kiVersionWeek);
}

// ---- Its card

std::string Wish::GetTypeText() const { return kaWishKinds[m_Type].pName; }
std::string Wish::GetSpriteSheetName() const { return kaWishRewards[m_Template.eReward].pSheet; }
std::string Wish::GetSpriteName() const { return kaWishRewards[m_Template.eReward].pImage; }

std::string Wish::GetTitleText() const
{
	const auto& reward = kaWishRewards[m_Template.eReward];
	// A service's amount of 1 is left out: "80 jewels", but "a House Cleaner".
	return (reward.iLeastToken > 0 ? std::to_string(m_Template.iRewardAmount) : "") + reward.pTitle;
}

std::string Wish::GetDetailText() const
{
	// Gives, for example, "Make this wish come true by helping 8 neighbors".
	const auto& goal = kaWishGoals[m_Template.eTrigger];
	return std::string("Make this wish come true by ") + goal.pBefore +
		   std::to_string(m_Template.iTriggerAmount) + goal.pAfter;
}

std::string Wish::GetProgressText() const
{
	return std::to_string(m_TriggerProgress) + "/" + std::to_string(m_Template.iTriggerAmount) +
		   kaWishGoals[m_Template.eTrigger].pProgress;
}

std::string Wish::GetTimeRemainingText() const
{
	// The hours are those beyond whole days: 200000 seconds are 2 days and 27200 seconds, shown as
	// "2 Days, 7 Hours". A restored wish may have a negative time before its first Update, hence
	// the lower limit.
	const int iLeft = std::max(GetTimeRemaining(), 0), iHours = iLeft % ONE_DAY / ONE_HOUR;
	if (iLeft >= ONE_DAY)
		return "Time remaining: " + std::to_string(iLeft / ONE_DAY) + " Days, " + std::to_string(iHours) +
			   " Hours";
	return "Time remaining: " + TimeFormatter::ClockText(iLeft);
}
