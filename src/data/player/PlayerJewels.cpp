/*
 * Changes the jewel balance on the device and passes added and used amounts on to the service in
 * one of two ways. Record notes them for the next save, which takes the lists and empties them.
 * ChangeAtOnce sends a request and, while one is under way, holds further immediate changes in
 * m_aWaiting until UpdateJewelsResult frees the way. Both pass on the balance as it was before the
 * change, so the record or request has to come before ChangeBalance.
 */
#include "data/player/PlayerJewels.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "data/player/PlayerSignals.h"
#include "data/tables/GameStats.h"
#include "platform/base/Members.h"
#include "platform/base/Number.h"

static Value TakeAsList(std::vector<JewelSpendObject_v2>& aRecords)
{
	Value list = Value::array();
	// The exchange empties the caller's list before the loop starts, so no record is listed twice.
	for (const JewelSpendObject_v2& record : std::exchange(aRecords, {}))
		list.push_back(record.GetAsServerObject());
	return list;
}

void PlayerJewels::SetPremiumCurrency(int32_t iBalance)
{
	m_iPremiumCurrency = iBalance;
	PlayerSignals::JewelsChanged(iBalance);
}

void PlayerJewels::ChangeBalance(int32_t iDelta)
{
	SetPremiumCurrency(ClampToInt32(int64_t(m_iPremiumCurrency) + iDelta));
}

void PlayerJewels::AddPremiumCurrency(int32_t iAmount, const std::string& sReason,
									  const JewelOptions& options)
{
	if (options.bImmediate)
		ChangeAtOnce({iAmount, sReason});
	else
		Record(m_aRewards, {iAmount, sReason}, options.bSaveNow);
}

void PlayerJewels::UsePremiumCurrency(int32_t iAmount, const std::string& sReason,
									  const JewelOptions& options)
{
	// A free purchase leaves no record and asks for no save.
	if (iAmount == 0)
		return;
	if (options.bImmediate)
		ChangeAtOnce({-iAmount, sReason});
	else
		Record(m_aPurchases, {-iAmount, sReason}, options.bSaveNow);
}

bool PlayerJewels::EnoughPremiumCurrency(int32_t iCost, std::function<void()>)
{
	if (m_iPremiumCurrency >= iCost || DebugSettings::Instance()->m_bInfinitePremium)
		return true;
	PlayerSignals::JewelsMissing();
	return false;
}

void PlayerJewels::SetupInitialPremiumCurrency()
{
	AddPremiumCurrency(GameStats::ToJewels(GameStats::Instance()->m_iStartPremium), "New Player Jewels",
					   {.bImmediate = true});
}

// ---- With the next save

void PlayerJewels::Record(Records& aRecords, const Change& change, bool bSaveNow)
{
	aRecords.emplace_back(change.iDelta, m_iPremiumCurrency, change.sReason);
	ChangeBalance(change.iDelta);
	// The save pays for what still flies, and that starts from this balance.
	if (bSaveNow)
		PlayerSignals::SaveWantedNow();
}

Value PlayerJewels::GetPremiumPurchasesAsArray() { return TakeAsList(m_aPurchases); }

Value PlayerJewels::GetPremiumRewardsAsArray() { return TakeAsList(m_aRewards); }

void PlayerJewels::RestoreBalance(int32_t iSaved)
{
	int64_t iBalance = iSaved;
	// The pending amounts are added to the saved balance: 100 with -30 and 5 pending gives 75.
	// Clamping comes last, so the order of the records does not matter.
	for (const Records* pRecords : {&m_aPurchases, &m_aRewards})
		for (const JewelSpendObject_v2& record : *pRecords)
			iBalance += record.GetAmount();
	m_iPremiumCurrency = ClampToInt32(iBalance);
}

void PlayerJewels::ForgetJewelRecords()
{
	m_aPurchases.clear();
	m_aRewards.clear();
}

// ---- At once

void PlayerJewels::ChangeAtOnce(const Change& change)
{
	if (m_bJewelChangeRequestActive) {
		// The balance stays as it is until the change has its turn, so EnoughPremiumCurrency does
		// not count it yet.
		m_aWaiting.push_back(change);
		PlayerSignals::JewelChangeWaits();
		return;
	}
	SendUpdateJewelRequest(change.iDelta, change.sReason);
	ChangeBalance(change.iDelta);
}

void PlayerJewels::SendUpdateJewelRequest(int32_t iDelta, const std::string& sReason)
{
	const std::string sDescription = PlayerQuestions::IsTutorialRunning() ? "Tutorial - " + sReason : sReason;
	if (GameConfig::USER_JEWEL_TRANSACTION_QUEUE)
		return PlayerSignals::JewelsQueued(iDelta, m_iPremiumCurrency, sDescription);
	m_bJewelChangeRequestActive = PlayerQuestions::SendJewelChange(m_iPremiumCurrency, iDelta, sDescription);
	// A neighbour's house lets no such request out, but a save.
	if (!m_bJewelChangeRequestActive)
		(iDelta < 0 ? m_aPurchases : m_aRewards).emplace_back(iDelta, m_iPremiumCurrency, sDescription);
}

void PlayerJewels::UpdateJewelsResult(const Value& reply)
{
	if (Has(reply, "Error")) {
		ImmediateChangeFailed();
		return;
	}
	m_bJewelChangeRequestActive = false;
	SyncPremiumCallback();
}

void PlayerJewels::SyncPremiumCallback()
{
	// Stops as soon as a change starts a request, whose answer calls this again. A change that
	// goes to the queue or into the records leaves the flag clear, and the loop takes the next
	// one.
	while (!m_aWaiting.empty() && !m_bJewelChangeRequestActive) {
		ChangeAtOnce(m_aWaiting.front());
		// Removed only after the call, which works on a reference to this very element.
		m_aWaiting.pop_front();
	}
	if (m_aWaiting.empty())
		PlayerSignals::JewelChangesSettled();
}

void PlayerJewels::UpdateJewelsCallback(bool bDone)
{
	if (!bDone)
		ImmediateChangeFailed();
}

// Sent again the change could count twice. Only signing in anew tells which balance the service holds.
void PlayerJewels::ImmediateChangeFailed()
{
	// The active flag stays set after a failed request, so further immediate changes wait in line;
	// ResetJewels clears both the flag and the line.
	PlayerSignals::JewelChangesSettled();
	PlayerSignals::JewelChangeFailed();
}

void PlayerJewels::ResetJewels()
{
	// The records are kept, as RestoreBalance still counts them.
	m_bJewelChangeRequestActive = false;
	m_aWaiting.clear();
}
