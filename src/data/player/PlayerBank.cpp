/*
 * Counts down to the next rent deposit; each deposit signals the rent due, notes the time it is
 * paid up to and asks for a save.
 */
#include "data/player/PlayerBank.h"

#include "data/player/PlayerSignals.h"
#include "data/player/PlayerStats.h"
#include "platform/base/Number.h"

void PlayerBank::ResetBank()
{
	m_fBankDepositTimer = BANK_DEPOSIT_TIME;
	m_uiBankDepositTimeStamp = 0;
	m_bSaveBankTime = m_bNewBankUpdate = false;
	m_iStartBankTime = 0;
}

void PlayerBank::UpdateBankTimer(double fSeconds, bool bHouseSitter)
{
	m_fBankDepositTimer -= fSeconds;
	// One long step can pay several periods: with 100 seconds left, 4000 seconds make three
	// deposits and leave 1500.
	while (m_fBankDepositTimer < 0) {
		m_fBankDepositTimer += BANK_DEPOSIT_TIME;
		Deposit(BANK_DEPOSIT_TIME, bHouseSitter);
	}
}

void PlayerBank::ForceBankDeposit()
{
	// The timer is reset before Deposit runs, so the time noted there is now. With 600 seconds
	// left, 1200 are paid.
	Deposit(BANK_DEPOSIT_TIME - std::exchange(m_fBankDepositTimer, BANK_DEPOSIT_TIME), false);
}

void PlayerBank::Deposit(double fSeconds, bool bHouseSitter)
{
	PlayerSignals::RentDue(fSeconds, bHouseSitter);
	SaveBankDepositTime();
	PlayerSignals::SaveWanted();
}

void PlayerBank::SaveBankDepositTime()
{
	// With 1500 seconds left, the period began 300 seconds ago.
	m_uiBankDepositTimeStamp =
		m_Player.GetEstimatedServerTime() - ToInt32(BANK_DEPOSIT_TIME - m_fBankDepositTimer);
	m_bSaveBankTime = true;
}

void PlayerBank::ProgressBank(double fSeconds, bool bHouseSitter)
{
	if (m_bNewBankUpdate)
		UpdateBankTimer(fSeconds, bHouseSitter);
}

void PlayerBank::FinishBankCatchUp()
{
	// A time that lies ahead would earn nothing until it has come.
	if (m_bSaveBankTime || m_uiBankDepositTimeStamp > m_Player.GetTimeStampAsSeconds())
		SaveBankDepositTime();
}
