#pragma once

class PlayerStats;

// The beat by which every room pays its rent into its piggy bank.
class PlayerBank
{
public:
	// Seconds from one deposit to the next.
	static constexpr int BANK_DEPOSIT_TIME = 1800;

	void UpdateBankTimer(double fSeconds, bool bHouseSitter = false);
	// Banks the rent earned so far, before something changes what the rooms earn.
	void ForceBankDeposit();
	// Notes for the next save up to when the rent is paid: the start of the period that is running now.
	void SaveBankDepositTime();

	// For the catch-up after an absence, which needs a record that tells the last deposit; 0 without one.
	int32_t GetBankDepositTime() const { return m_bNewBankUpdate ? m_uiBankDepositTimeStamp : 0; }
	void ProgressBank(double fSeconds, bool bHouseSitter = false);
	// After the last step, so that the next load still finds the part of a period that is left over.
	void FinishBankCatchUp();
	// Where the catch-up began, in milliseconds.
	void SetStartBankTime(double fTime) { m_iStartBankTime = fTime; }
	double GetStartBankTime() const { return m_iStartBankTime; }

	double m_fBankDepositTimer = BANK_DEPOSIT_TIME; // until the next deposit

protected:
	explicit PlayerBank(PlayerStats& player) : m_Player(player) {}
	void ResetBank();

private:
	friend class PlayerRecord;
	void Deposit(double fSeconds, bool bHouseSitter);

	PlayerStats& m_Player;
	int32_t m_uiBankDepositTimeStamp = 0;
	bool m_bSaveBankTime = false, m_bNewBankUpdate = false;
	double m_iStartBankTime = 0;
};
