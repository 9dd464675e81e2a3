#pragma once

#include <deque>

#include "data/player/JewelSpendObject_v2.h"

struct JewelOptions
{
	bool bImmediate = false; // the server hears of it at once, not with a save
	bool bSaveNow = true;	 // of any other change: it does not wait for the next save
};

// The player's jewels. The service keeps their balance itself and is told each change with its reason: as a
// record in the next save or, where it must know at once, by a request of its own.
class PlayerJewels
{
public:
	int32_t GetPremiumCurrency() const { return m_iPremiumCurrency; }
	// For a balance that the service has told; nothing is recorded.
	void SetPremiumCurrency(int32_t iBalance);
	void AddPremiumCurrency(int32_t iAmount, const std::string& sReason, const JewelOptions& options = {});
	// Have the player confirm and ask EnoughPremiumCurrency first.
	void UsePremiumCurrency(int32_t iAmount, const std::string& sReason, const JewelOptions& options = {});
	// When they don't reach, the ghost says so. Nobody is called back.
	bool EnoughPremiumCurrency(int32_t iCost, std::function<void()> onAnswer = {});
	// What a new player starts with.
	void SetupInitialPremiumCurrency();

	// The steps of an immediate change: one is under way at a time, the others wait behind a full screen.
	void SendUpdateJewelRequest(int32_t iDelta, const std::string& sReason);
	void UpdateJewelsResult(const Value& reply);
	void UpdateJewelsCallback(bool bDone);
	void SyncPremiumCallback();

	// The records since the last save, as lists; each is handed out once.
	Value GetPremiumPurchasesAsArray();
	Value GetPremiumRewardsAsArray();

	int32_t m_iPremiumCurrency = 0;
	bool m_bJewelChangeRequestActive = false;

protected:
	void ResetJewels();
	void ForgetJewelRecords();

private:
	friend class PlayerRecord;
	// What is recorded but not saved yet is missing from the balance that the service tells.
	void RestoreBalance(int32_t iSaved);

	using Records = std::vector<JewelSpendObject_v2>;
	struct Change
	{
		int32_t iDelta;
		std::string sReason;
	};
	void ChangeAtOnce(const Change& change);
	void Record(Records& aRecords, const Change& change, bool bSaveNow);
	void ImmediateChangeFailed();
	void ChangeBalance(int32_t iDelta);

	Records m_aPurchases, m_aRewards;
	std::deque<Change> m_aWaiting;
};
