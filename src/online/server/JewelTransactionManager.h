#pragma once

#include "platform/base/ValueFwd.h"

struct JewelTransactionQueue;

// Another way for changes of the player's jewels to reach the service: one by one, in their order, also those
// left over from an earlier run. It is off (GameConfig::USER_JEWEL_TRANSACTION_QUEUE) and must stay so for as
// long as the service has no event for it: each change has a request of its own.
class JewelTransactionManager : public Single<JewelTransactionManager>
{
public:
	JewelTransactionManager();
	~JewelTransactionManager() override;

	void AddTransaction(int32_t iJewels, int32_t iBalanceBefore, const std::string& sReason);
	bool HasTransactions() const;
	// Uploads what an earlier run left, and calls back when nothing is left.
	void LoadTransactions(std::function<void()> done);
	// True once, after a load that found something.
	bool JewelsChanged() { return std::exchange(m_bJewelsChanged, false); }
	// Counts down the pause after a failed upload; true while it lasts.
	bool FailDelay(double fSeconds);

	// The service has taken the oldest transaction.
	void JewelTransactionResult(const Value& reply);

private:
	void UploadNextTransaction();
	void connectionTestCallback(int iResult);

	std::unique_ptr<JewelTransactionQueue> m_transactionQueue;
	std::function<void()> m_OnUploaded;
	bool m_bInProgress = false, m_bJewelsChanged = false;
	double m_fFailDelay = 0;
};
