/*
 * Gathers a room's rent up to a cap, records what a house sitter took during an absence, and
 * spills collected coins. Deposit drives the absence: CountMissedTime closes a day when its
 * morning has passed, and the rent then goes to the day that is running. The count of mornings
 * passed is also the index of that day's entry in the list of missed sums.
 */
#include "world/object/PiggyBank.h"

#include <numbers>
#include <numeric>

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/tables/GameStats.h"
#include "engine/audio/SoundManager.h"
#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/PlayerPrompts.h"
#include "goals/achievements/AchievementManager.h"
#include "platform/base/Clock.h"
#include "screens/ghost/Ghost.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/house/room/Room.h"

namespace {
constexpr double kfSecondsInADay = 86400;
constexpr int kiCoinsInAPickup = 250;
constexpr double kfSpillX = 900, kfSpillY = 10;
// Banks once came in more sizes, at this price each.
constexpr int kiRefundForASize = 2 * GameConfig::JEWEL_MULTIPLIER, kiSizesRefundedMax = 100;
} // namespace

PiggyBank::PiggyBank(Room* pRoom) : GameObject(0, 0) { m_Room = pRoom; }

void PiggyBank::InitFromServerData(bool bHasOldTimer, double fMoney, int iSize)
{
	m_bTimerChanged = bHasOldTimer;
	// Not capped here, since the cap depends on the size set next; the next Update applies it.
	m_fMoney = std::max(fMoney, 0.0);
	SetBankSize(iSize);
}

int PiggyBank::GetMoneyCap() const
{
	const GameStats* pStats = GameStats::Instance();
	const int aCaps[] = {pStats->m_iBankSmallCap, pStats->m_iBankMedCap, pStats->m_iBankLargeCap};
	// SetBankSize keeps the size within 1 to 3, so the index stays in the table: MEDIUM, 2, reads
	// entry 1.
	return aCaps[m_iBankSize - BANK_SIZE_SMALL];
}

void PiggyBank::SetMoney(double fCoins) { m_fMoney = std::min<double>(fCoins, GetMoneyCap()); }

void PiggyBank::SetBankSize(int iSize)
{
	// A size of 0 becomes MEDIUM. A size of 5 becomes LARGE, marks the record for saving and
	// refunds two sizes.
	m_iBankSize = iSize <= BANK_SIZE_NOT_SET ? BANK_SIZE_MEDIUM : std::min(iSize, BANK_SIZE_LARGE);
	m_bForceSizeSave |= m_iBankSize != iSize;
	// A neighbour's bank was paid for by the neighbour.
	if (iSize > BANK_SIZE_LARGE && !QMR::m_bVisitingMode)
		PlayerStats::Instance()->AddPremiumCurrency(
			std::min(iSize - BANK_SIZE_LARGE, kiSizesRefundedMax) * kiRefundForASize, "Bank oversize refund");
}

void PiggyBank::Deposit(double fSeconds, bool bHouseSitter)
{
	// The rent of a morning that is not accounted for stays in the bank.
	const FunctionalObjectManager* pSitter = FunctionalObjectManager::Instance();
	bHouseSitter &= m_iCurrentDayMissed < pSitter->GetButlerDaysActive() &&
					m_iCurrentDayMissed <= pSitter->GetButlerMissedDays();
	// Comes before the rent is added, so a stretch that crosses the morning counts for the new
	// day. One call closes one day at most.
	if (bHouseSitter)
		CountMissedTime(fSeconds);
	const double fRent = m_Room->GetRentalValue(false) * fSeconds / kfSecondsInADay;
	if (fRent > 0 && m_fMoney < GetMoneyCap())
		AddMoneyToBank(fRent);
	if (bHouseSitter) {
		// Overwritten by each call, so the last one before a morning leaves that day's final sum.
		m_aMoneyMissed.resize(m_iCurrentDayMissed + 1);
		m_aMoneyMissed.back() = GetMoney();
	}
}

// The house sitter comes at six, by the world's clock.
void PiggyBank::CountMissedTime(double fSeconds)
{
	m_fTotalTimePassed += fSeconds * Date::kfSecond;
	const double fStart = PlayerStats::Instance()->GetStartBankTime();
	// Starting at 20:00 or at 03:00 on day 10, the first morning is that of day 11.
	const double fMorning = (std::floor(fStart / Date::kfDay) + m_iCurrentDayMissed + 1) * Date::kfDay +
							PlayerStats::DAILY_RESET_HOUR * Date::kfHour;
	if (fStart + m_fTotalTimePassed < fMorning)
		return;
	++m_iCurrentDayMissed;
	m_Room->SetMoneyWithoutSaving(0);
	GameMain::Instance()->SaveAllRoomMoney();
}

int PiggyBank::GetMissedAmount(int iDays) const
{
	// What came in after the last morning is still in the bank.
	const int iCounted = std::clamp(iDays, 0, m_iCurrentDayMissed);
	// With two mornings passed and sums of 40, 60 and 15, asking for five days gives 100.
	return std::accumulate(m_aMoneyMissed.begin(), m_aMoneyMissed.begin() + iCounted, 0);
}

void PiggyBank::ForgetMissedAmounts()
{
	m_iCurrentDayMissed = 0;
	m_aMoneyMissed.clear();
	m_fTotalTimePassed = 0;
}

void PiggyBank::CollectMoney()
{
	if (m_fMoney == 0)
		return;
	m_Spill.Start({.iCoins = m_Spill.GetLeft().iCoins + GetMoney()}, {.iCoins = kiCoinsInAPickup}, 0);
	AchievementManager::Instance()->ReportAction(
		AchievementManager::ACTION_STAT_CHANGED,
		{{"statType", "coins"}, {"amountChanged", GetMoney()}, {"source", "rent"}});
	// Has to follow the spill and the report, which both read the sum; a fraction of a coin is
	// dropped.
	m_fMoney = 0;
	SoundManager::PlaySound("UIPiggyBank.mp3");
	if (PlayerStats::Instance()->m_bDogUnlocked && MathsHelper::RandomInt(0, 200) >= 198)
		Ghost::Instance()->ShowMessage(Ghost::kiMessageRentCollectorAvailable);
}

void PiggyBank::UpdateLoop(double fSeconds)
{
	if (m_Spill.Update(fSeconds, Vec2F(kfSpillX, kfSpillY)))
		PlayerPrompts::Instance()->ShowRateApp();
}

void PiggyBank::SetSprite(display::Node* pIcon)
{
	// The first icon is kept for as long as it lives; a later call just sets it upright.
	if (!m_pPigSprite)
		m_pPigSprite = pIcon;
	m_pPigSprite->setRotation(0);
}

void PiggyBank::Update(double fSeconds)
{
	constexpr double kfSwing = 8 * std::numbers::pi / 180;
	SetMoney(m_fMoney);
	if (m_pPigSprite)
		m_pPigSprite->setRotation(m_fMoney >= GetMoneyCap() ? kfSwing * std::sin(Clock::Running() / 100) : 0);
}
