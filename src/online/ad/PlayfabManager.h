#pragma once

#include "platform/partners/PartnerAccount.h"

// The player account that is shared with the partner app. Without one from the host, its set-up never ends.
class PlayfabManager : public Single<PlayfabManager>
{
public:
	void Link(Ref<PartnerAccount> account);

	bool FinishedSetup() const { return m_bSetUp; }
	bool HasPondle() const { return m_Record.bHasApp; }
	std::string GetPlayfabID() const { return m_Record.sID; }
	std::string GetLastError() const { return m_Record.sError; }
	void SaveClaimedData(const std::string& sBits, std::function<void()> onStored);

private:
	void RecordCame(const PartnerAccount::Record& record);

	Ref<PartnerAccount> m_pAccount;
	PartnerAccount::Record m_Record;
	bool m_bSetUp = false;
};
