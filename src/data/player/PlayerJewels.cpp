#include "data/player/PlayerJewels.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/tables/GameStats.h"
#include "engine/audio/SoundManager.h"
#include "game/play/GameMain.h"
#include "goals/tutorial/Tutorial.h"
#include "online/server/JewelTransactionManager.h"
#include "online/server/ServerManager.h"
#include "platform/base/Members.h"
#include "platform/base/Number.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/jewels/PremiumWaiting.h"

namespace {
Value TakeAsList(std::vector<JewelSpendObject_v2>& aRecords)
{
	Value list = Value::array();
	for (const JewelSpendObject_v2& record : std::exchange(aRecords, {}))
		list.push_back(record.GetAsServerObject());
	return list;
}

void CloseWaitMenu()
{
	if (auto* pWait =
			GameMain::Instance()->MenuShowing() ? GameMain::Instance()->GetMenu<PremiumWaiting>() : nullptr)
		pWait->SyncComplete();
}
} // namespace

void PlayerJewels::SetPremiumCurrency(int32_t iBalance)
{
	m_iPremiumCurrency = iBalance;
	HudManager::Instance()->SetHudJewels(iBalance);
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
	SoundManager::PlaySound("Dud.mp3");
	Ghost::Instance()->ShowText("Sorry, you don't have enough jewels to perform this task.");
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
	if (bSaveNow)
		GameMain::Instance()->PerformSave();
	ChangeBalance(change.iDelta);
}

Value PlayerJewels::GetPremiumPurchasesAsArray() { return TakeAsList(m_aPurchases); }

Value PlayerJewels::GetPremiumRewardsAsArray() { return TakeAsList(m_aRewards); }

void PlayerJewels::RestoreBalance(int32_t iSaved)
{
	int64_t iBalance = iSaved;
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
		m_aWaiting.push_back(change);
		GameMain::Instance()->RunMenu(PremiumWaiting::ksName);
		return;
	}
	SendUpdateJewelRequest(change.iDelta, change.sReason);
	ChangeBalance(change.iDelta);
}

void PlayerJewels::SendUpdateJewelRequest(int32_t iDelta, const std::string& sReason)
{
	const std::string sDescription = Tutorial::Instance()->Running() ? "Tutorial - " + sReason : sReason;
	if (GameConfig::USER_JEWEL_TRANSACTION_QUEUE) {
		JewelTransactionManager::Instance()->AddTransaction(iDelta, m_iPremiumCurrency, sDescription);
		return;
	}
	const int iRequest = ServerManager::Instance()->AddRequest(
		ServerManager::kiRequestUpdateJewels, {m_iPremiumCurrency, iDelta, sDescription},
		Bind(&m_Player, &PlayerJewels::UpdateJewelsCallback));
	m_bJewelChangeRequestActive = iRequest != -1;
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
	while (!m_aWaiting.empty() && !m_bJewelChangeRequestActive) {
		ChangeAtOnce(m_aWaiting.front());
		m_aWaiting.pop_front();
	}
	if (m_aWaiting.empty())
		CloseWaitMenu();
}

void PlayerJewels::UpdateJewelsCallback(int iResult)
{
	const bool bDone = iResult == ServerManager::kiRequestSuccess;
	ServerManager::Instance()->ShowDebugMessage(bDone ? "SERVER CALL: Update Jewels success!"
													  : "SERVER CALL: Update Jewels failed!");
	if (!bDone)
		ImmediateChangeFailed();
}

// Sent again the change could count twice. Only signing in anew tells which balance the service holds.
void PlayerJewels::ImmediateChangeFailed()
{
	CloseWaitMenu();
	GameMain::Instance()->BeginSaveFailureDialog();
}

void PlayerJewels::ResetJewels()
{
	m_bJewelChangeRequestActive = false;
	m_aWaiting.clear();
}
