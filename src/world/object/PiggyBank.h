#pragma once

#include "world/object/GameObject.h"
#include "world/services/RewardStream.h"

// Where a family room's rent gathers until the player collects it. It isn't drawn in the room: the HUD's bank
// meter is its face.
class PiggyBank : public GameObject
{
public:
	static constexpr int BANK_SIZE_NOT_SET = 0, BANK_SIZE_SMALL = 1, BANK_SIZE_MEDIUM = 2,
						 BANK_SIZE_LARGE = 3;

	explicit PiggyBank(Room* pRoom);
	// The timer is one that banks no longer keep; a record that still has it gets it cleared.
	void InitFromServerData(bool bHasOldTimer, double fMoney, int iSize);

	// In whole coins. What doesn't fit is lost.
	int GetMoney() const { return static_cast<int>(m_fMoney); }
	int GetMoneyCap() const;
	bool IsFull() const { return GetMoney() >= GetMoneyCap(); }
	void SetMoney(double fCoins);
	void AddMoneyToBank(double fCoins) { SetMoney(m_fMoney + fCoins); }
	// The room's rent for that time. While the player was away, a house sitter empties the bank each morning.
	void Deposit(double fSeconds, bool bHouseSitter = false);
	// What the house sitter found on the first so many mornings.
	int GetMissedAmount(int iDays) const;
	// The next absence counts from its own beginning.
	void ForgetMissedAmounts();
	// The coins spill out towards the player's purse.
	void CollectMoney();
	// What has not spilled yet comes out in one go.
	void FinishSpill() { m_Spill.Flush(); }

	int GetBankSize() const { return m_iBankSize; }
	void SetBankSize(int iSize);
	void Upgrade() { SetBankSize(m_iBankSize + 1); }

	// Each is true once, when the saved record needs mending.
	bool ForceSizeSave() { return std::exchange(m_bForceSizeSave, false); }
	bool TimerChanged() { return std::exchange(m_bTimerChanged, false); }

	// The HUD's pig, which rocks while the bank is full.
	void SetSprite(display::Node* pIcon);
	// In every room, and in the current one.
	void UpdateLoop(double fSeconds);
	void Update(double fSeconds) override;

private:
	void CountMissedTime(double fSeconds);

	double m_fMoney = 0;
	int m_iBankSize = BANK_SIZE_SMALL;
	bool m_bForceSizeSave = false, m_bTimerChanged = false;
	Weak<display::Node> m_pPigSprite;

	RewardStream m_Spill;

	int m_iCurrentDayMissed = 0;
	std::vector<int> m_aMoneyMissed; // for each day
	double m_fTotalTimePassed = 0;	 // milliseconds
};
