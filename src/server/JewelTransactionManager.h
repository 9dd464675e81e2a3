#pragma once

// Another way for changes of the player's jewels to reach the service: one by one, in their order, also those
// left over from an earlier run. It is off (GameConfig::USER_JEWEL_TRANSACTION_QUEUE): each change has a
// request of its own.
class JewelTransactionManager : public Single<JewelTransactionManager>
{
public:
	void AddTransaction(int32_t iJewels, int32_t iBalanceBefore, const std::string& sReason);
	bool HasTransactions() const { return false; }
};
