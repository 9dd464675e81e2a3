/*
 * Fetches the shared account's record and passes its task bits and awards on to
 * CrossPromotionalManager.
 */
#include "online/ad/PlayfabManager.h"

#include "online/ad/CrossPromotionalManager.h"

void PlayfabManager::Link(Ref<PartnerAccount> account)
{
	m_pAccount = std::move(account);
	m_pAccount->Fetch(Bind(this, &PlayfabManager::RecordCame));
}

void PlayfabManager::RecordCame(const PartnerAccount::Record& record)
{
	// Kept even when it carries an error, so that GetLastError can report it; the tasks are then
	// left untouched.
	m_Record = record;
	if (!record.sError.empty())
		return;
	CrossPromotionalManager* pTasks = CrossPromotionalManager::Instance();
	pTasks->SetPondData(Bitset(record.uiComplete));
	pTasks->SetClaimedData(Bitset(record.uiClaimed));
	pTasks->SetAwardData(record.sAwards);
	m_bSetUp = true;
}

void PlayfabManager::SaveClaimedData(const std::string& sBits, std::function<void()> onStored)
{
	// Without an account onStored is not called, so nothing is paid.
	if (m_pAccount)
		m_pAccount->SaveClaimed(sBits, std::move(onStored));
}
