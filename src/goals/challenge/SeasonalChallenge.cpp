/*
 * Runs one weekly garden contest from a handful of inventory slots, working out the current week,
 * its progress and whether all is decided from them each time it is asked. In the garden, Tick
 * makes sure that week one has begun, moves the weeks on and opens the stamp page when a ceremony
 * is due. ReportXP fills the current week up to its target, and AwardGifts then replaces that
 * progress with a mark. Once the contest is finished, Tick, ReportXP and the icon do nothing more.
 */
#include "goals/challenge/SeasonalChallenge.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/utility/Tools.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/challenge/screens/HudSeasonalChallengeButton.h"
#include "goals/challenge/screens/SeasonalChallengeMenu.h"
#include "online/server/ServerManager.h"
#include "platform/base/Members.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/furniture/FurnitureManager.h"
#include "world/house/House.h"
#include "world/house/special/grounds/Garden.h"

static constexpr int32_t kiChallengeDay = 86400, kiChallengeWeek = 7 * kiChallengeDay;
static constexpr int32_t kiChallengeRunning = 1, kiChallengeFinished = 2;
// Lies above every target that MakesSense lets through, so an awarded week also reads as a full
// one: with a target of 50, GetXPGained gives min(999999999, 50) = 50.
static constexpr int32_t kiGiftGiven = 999999999; // in place of a week's progress

static int32_t ChallengeTime() { return PlayerStats::Instance()->GetEstimatedServerTime(); }

bool SeasonalChallenge::MakesSense(const Value& definition)
{
	constexpr int kiHighestIndex = 100000; // its entries must stay among the inventory's flags
	// A target of 0 would be met without any harvest, and one as high as the mark would make a
	// full week look awarded.
	auto HasTargets = [](const Value& task) {
		return std::ranges::all_of(std::array{IntOf(task, "garden"), IntOf(task, "garden_ext")},
								   [](int iTarget) { return iTarget > 0 && iTarget < kiGiftGiven; });
	};
	const auto aTasks = ListOf(definition, "tasks");
	const int iIndex = IntOf(definition, "index");
	// GetActiveTaskNumber clamps between 1 and the number of tasks, so there must be at least one.
	// GetRewardItems takes the item at the task's own place, so there must be no fewer items than
	// tasks.
	return iIndex >= 0 && iIndex <= kiHighestIndex && !aTasks.empty() && std::ssize(aTasks) <= kiMostWeeks &&
		   ListOf(definition, "items").size() >= aTasks.size() && std::ranges::all_of(aTasks, HasTargets);
}

// The offset is read from m_ChallengeObject, which therefore has to stay declared before it. Saved
// and Save work only once both are set.
SeasonalChallenge::SeasonalChallenge(Value definition)
	: m_ChallengeObject(std::move(definition)),
	  m_ChallengeOffset(InventoryItem::kiChallengeOffset * IntOf(m_ChallengeObject, "index"))
{
	// A running contest catches up on the weeks that passed meanwhile. A new one is joined only
	// between its start and end, and a finished one is neither 0 nor running, so it is not joined
	// again.
	if (IsRunning())
		ProgressTime();
	else if (Saved(InventoryItem::kiChallengeActive) == 0 &&
			 ChallengeTime() > RealOf(m_ChallengeObject, "startTime") &&
			 ChallengeTime() < RealOf(m_ChallengeObject, "endTime"))
		Save(InventoryItem::kiChallengeActive, kiChallengeRunning);
}

SeasonalChallenge::~SeasonalChallenge() = default;

int32_t SeasonalChallenge::Saved(int32_t iItem) const
{
	return std::max(Inventory::Instance()->GetNumItem(iItem + m_ChallengeOffset), 0);
}

void SeasonalChallenge::Save(int32_t iItem, int32_t iValue)
{
	// SaveGame is left to the callers, so that several changes can go out together.
	Inventory::Instance()->SetItem(iItem + m_ChallengeOffset, iValue);
}

bool SeasonalChallenge::IsRunning() const
{
	return Saved(InventoryItem::kiChallengeActive) == kiChallengeRunning;
}

void SeasonalChallenge::Log(const std::string& sWhat)
{
	ServerManager::Instance()->AddGSLog("challenge_results", sWhat);
}

// While something is open it waits for the next time.
bool SeasonalChallenge::ShowIntro()
{
	if (!IsRunning() || Saved(InventoryItem::kiChallengeIntroShown) || !MayNow(Want::GhostsNews))
		return false;
	std::vector<std::string> aPages;
	for (const Value& page : ListOf(m_ChallengeObject, "IntroductionText"))
		aPages.push_back(TextOf(page, "text"));
	if (!aPages.empty()) {
		Ghost::Instance()->ShowTextMultiPage(aPages, {.bEntrance = false, .bOutro = false});
		Ghost::Instance()->ChallengeImage(SeasonalChallengeMenu::ksHostPicture);
	}
	// Set even when there were no pages to show, so an intro without text is not tried again. It
	// comes before SetupFirstTask so that the save made there, when week one begins, includes it.
	Save(InventoryItem::kiChallengeIntroShown, 1);
	SetupFirstTask();
	return true;
}

// ---- The weeks

void SeasonalChallenge::SetupFirstTask()
{
	// A week number of 0 means not yet begun. Intro, garden and icon all come through here, and
	// only the first of them sets the clock.
	if (Saved(InventoryItem::kiChallengeTaskNumber))
		return;
	Save(InventoryItem::kiChallengeTaskNumber, 1);
	Save(InventoryItem::kiChallengeTaskTS, ChallengeTime());
	SaveGame();
}

int64_t SeasonalChallenge::SecondsIntoWeek() const
{
	const int64_t iStart = Saved(InventoryItem::kiChallengeTaskTS);
	// Without a start the difference would be the whole server time, and ProgressTime would count
	// weeks that never ran.
	return iStart ? ChallengeTime() - iStart : 0;
}

// Weeks follow each other without gaps, however long the player stays away.
void SeasonalChallenge::ProgressTime()
{
	// Only whole weeks count. On day 15 of a clock started in week 2, 15 / 7 gives 2: the week
	// becomes 4 and the start moves by 14 days, which leaves one day already used.
	const int iWeeksOver = int(SecondsIntoWeek() / kiChallengeWeek);
	if (iWeeksOver <= 0 || Saved(InventoryItem::kiChallengeTaskNumber) > GetNumTasks())
		return;
	// One past the last task means that the contest is over, which IsDecided looks for. With 11
	// tasks the number stops at 12, and the start time is then left as it is.
	const int iWeek = std::min(GetActiveTaskNumber() + iWeeksOver, GetNumTasks() + 1);
	if (iWeek <= GetNumTasks())
		Save(InventoryItem::kiChallengeTaskTS,
			 Saved(InventoryItem::kiChallengeTaskTS) + iWeeksOver * kiChallengeWeek);
	Save(InventoryItem::kiChallengeTaskNumber, iWeek);
}

int SeasonalChallenge::GetNumTasks() const { return int(ListOf(m_ChallengeObject, "tasks").size()); }

int SeasonalChallenge::GetActiveTaskNumber() const
{
	// Turns 0 into the first week and the number past the end into the last, so ActiveTask is a
	// valid place in the list at all times.
	return std::clamp(Saved(InventoryItem::kiChallengeTaskNumber), 1, GetNumTasks());
}

std::string SeasonalChallenge::GetActiveTaskTimeLeft() const
{
	const int64_t iLeft = std::max<int64_t>(kiChallengeWeek - SecondsIntoWeek(), 0);
	if (iLeft <= kiChallengeDay)
		return Tools::GetTimeLeftString(int(iLeft / 60));
	// Rounds down: with 172799 seconds left, one short of two days, it says "1 Day". From one day
	// downwards the time is handed over in minutes instead.
	const int64_t iDays = iLeft / kiChallengeDay;
	return std::to_string(iDays) + (iDays == 1 ? " Day" : " Days");
}

// ---- Progress

int SeasonalChallenge::GetXPToGain(int iTask) const
{
	// The target follows the garden as it is now, so extending it can change whether a week counts
	// as full. Awarded weeks stay full, as their mark is above both targets.
	const bool bExtended = TheHouse().GetGarden()->IsExtended();
	return IntOf(ListOf(m_ChallengeObject, "tasks")[iTask], bExtended ? "garden_ext" : "garden");
}

int SeasonalChallenge::GetXPGained(int iTask) const
{
	return std::min(Saved(InventoryItem::kiChallengeTaskProgress + iTask), GetXPToGain(iTask));
}

bool SeasonalChallenge::IsTaskAwarded(int iTask) const
{
	return Saved(InventoryItem::kiChallengeTaskProgress + iTask) == kiGiftGiven;
}

void SeasonalChallenge::ReportXP(int iXP)
{
	// A full week is left alone. Otherwise more XP would write the target over the gift's mark,
	// and the gift would fall due again. With a target of 100, 95 and 10 more make 100.
	if (IsRunning() && !CurrentTaskComplete())
		Save(InventoryItem::kiChallengeTaskProgress + ActiveTask(),
			 std::min(GetActiveTaskXPGained() + iXP, GetActiveTaskXPTarget()));
}

int SeasonalChallenge::CountStamps() const
{
	int iStamps = 0;
	// A full week counts whether or not its gift was handed over.
	for (int i = 0; i < GetNumTasks(); ++i)
		iStamps += IsTaskComplete(i);
	return iStamps;
}

bool SeasonalChallenge::IsDecided() const
{
	return Saved(InventoryItem::kiChallengeTaskNumber) > GetNumTasks() || IsTaskAwarded(GetNumTasks() - 1);
}

// ---- Ceremonies

void SeasonalChallenge::Tick(double fSeconds)
{
	const House& house = TheHouse();
	if (house.GetCurrentRoom() != house.GetGarden() || !IsRunning())
		return;
	SetupFirstTask();
	if (m_ChallengeIcon)
		m_ChallengeIcon->Tick(fSeconds);
	StartDueCeremony();
}

// Which one is due follows from what is saved alone, so one that was cut short comes again.
void SeasonalChallenge::StartDueCeremony()
{
	auto* pScreen = GetMenu<SeasonalChallengeMenu>();
	if (pScreen->Shows(this)) {
		// The clock waits meanwhile, or a gift could go to the wrong week.
		if (IsDecided() && GameMain::Instance()->MenuRunning(SeasonalChallengeMenu::ksName))
			pScreen->RunClosingCeremony();
		return;
	}
	ProgressTime();
	// Worked out after ProgressTime, so it speaks of the week that runs now. A decided contest
	// gets no stamp here.
	const bool bStamp = !IsDecided() && CurrentTaskComplete() && !CurrentTaskAwarded();
	// RunMenu comes last because it opens the page, which must not happen while nothing is due or
	// the moment is wrong.
	if (!(bStamp || IsDecided()) || !MayNow(Want::News) || !RunMenu<SeasonalChallengeMenu>())
		return;
	if (bStamp)
		Log("Week: " + std::to_string(GetActiveTaskNumber()) + " Completed");
	// For a decided contest bCeremony is false: the page merely opens, and a later Tick finds it
	// showing and runs the closing ceremony.
	pScreen->Setup(this, {.bCeremony = bStamp});
}

// ---- The icon

bool SeasonalChallenge::ActiveInRoom(const std::string& sRoom) const
{
	return TextOf(m_ChallengeObject, "icon_displayed") == sRoom;
}

void SeasonalChallenge::DisplayIcon(bool bShow)
{
	// The old icon goes first in either case, so showing it twice does not leave two on the HUD.
	if (Ref<HudSeasonalChallengeButton> icon = std::exchange(m_ChallengeIcon, nullptr))
		icon->dispose();
	if (!bShow || !IsRunning())
		return;
	m_ChallengeIcon = New<HudSeasonalChallengeButton>("DAISY_ICON_HUD.png");
	m_ChallengeIcon->setPosition(530 + GameConfig::DEVICE_OFFSET_X, 113); // beside the garden's tools
	HudManager::Instance()->AddObjectBelowFriendsBar(m_ChallengeIcon);
}

bool SeasonalChallenge::TouchIcon(double x, double y)
{
	// The hit test must stay last, since a hit also stops the icon's wobble for good.
	if (!m_ChallengeIcon || !MayNow(Want::Control) || !m_ChallengeIcon->hitTestPoint(x, y))
		return false;
	SetupFirstTask();
	if (auto* pScreen = RunMenu<SeasonalChallengeMenu>())
		pScreen->Setup(this);
	return true;
}

// ---- Prizes

const Value& SeasonalChallenge::GetRewardItems() const
{
	return ListOf(m_ChallengeObject, "items")[ActiveTask()];
}

// Nothing is saved here: a prize goes out in one save with the mark that it was given.
void SeasonalChallenge::AwardItem(const Value& item)
{
	const std::string sType = TextOf(item, "type");
	const int iAmount = IntOf(item, "amount");
	// Furniture needs no amount. Other kinds give nothing for an amount of 0 or less, and neither
	// does an unknown type.
	if (sType == "furniture")
		FurnitureManager::Instance()->CreateFurnitureItem(IntOf(item, "index"), TextOf(item, "category"));
	else if (iAmount <= 0)
		return;
	else if (sType == "Insta-Grow")
		Inventory::Instance()->AddItem(InventoryItem::kiItemGrowSpray, iAmount);
	else if (sType == "Fertilizer")
		Inventory::Instance()->AddItem(InventoryItem::kiItemFertilizer, iAmount);
	else if (sType == "coins")
		PlayerStats::Instance()->AddCoins(iAmount);
	else if (sType == "jewels")
		PlayerStats::Instance()->AddPremiumCurrency(iAmount, "Challenge Jewels", {.bSaveNow = false});
}

void SeasonalChallenge::AwardGifts()
{
	if (CurrentTaskAwarded())
		return;
	// The mark takes the place of the week's progress, and a second call stops at the check above.
	// The one SaveGame at the end covers mark and gift together.
	Save(InventoryItem::kiChallengeTaskProgress + ActiveTask(), kiGiftGiven);
	AwardItem(GetRewardItems());
	Log("Week: " + std::to_string(GetActiveTaskNumber()) + " Gift Awarded");
	SaveGame();
}

void SeasonalChallenge::AwardGrandPrize()
{
	if (!IsRunning())
		return;
	EndChallenge();
	// Items beyond one for each week form the grand prize: with 11 tasks and 14 items, those at
	// places 11 to 13.
	for (const Value& item : ListOf(m_ChallengeObject, "items").subspan(GetNumTasks()))
		AwardItem(item);
	Log("Grand Prize Added to inventory");
}

void SeasonalChallenge::EndChallenge()
{
	// From here IsRunning is false, and as the slot is no longer 0 the constructor will not join
	// this contest again.
	Save(InventoryItem::kiChallengeActive, kiChallengeFinished);
	DisplayIcon(false);
	SaveGame();
}
