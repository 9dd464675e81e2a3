#pragma once

#include "data/player/PlayerBank.h"
#include "data/player/PlayerClock.h"
#include "data/player/PlayerCoins.h"
#include "data/player/PlayerCoolDowns.h"
#include "data/player/PlayerEnergy.h"
#include "data/player/PlayerJewels.h"
#include "data/player/PlayerLevel.h"
#include "data/player/PlayerRecord.h"
#include "data/player/PlayerVisits.h"

// What the player has and has reached. Whatever pays or charges the player goes through here, so that the
// counters on the screen and the saved record always agree with it.
class PlayerStats : public Single<PlayerStats>,
					public PlayerClock,
					public PlayerCoins,
					public PlayerJewels,
					public PlayerLevel,
					public PlayerEnergy,
					public PlayerBank,
					public PlayerCoolDowns,
					public PlayerVisits,
					public PlayerRecord
{
public:
	// A date in this year stands for never.
	static constexpr int NULL_DATE_YEAR = 1234;
	static Date NullDate() { return {NULL_DATE_YEAR, 0, 1}; }
	static constexpr int kiNumHorses = 3;

	PlayerStats();

	// At each sign-in, once the server's time is known. Nothing is saved until a record is read or created.
	void ResetData();
	// When this account is another than the last, all that was held of that one goes: inventory, unlocks,
	// rewards in flight.
	void SignedInAs(const std::string& sAccount);
	// As for a new game. In full there are no jewels either; otherwise the player keeps them and
	// is back at the first level, for a tutorial that begins again.
	void SetupStats(bool bFull = true);
	// Start coins and start energy, for a player of whom the service has no record.
	void NewGame();
	// Once the house is loaded.
	void Setup();
	// Once a frame in play.
	void Update(double fSeconds);
	// Of that, what doesn't depend on the house as the rent does.
	void UpdateCountdowns(double fSeconds);

	// Empty for a horse without a name.
	std::string GetHorseName(int iSlot) const;
	void SetHorseName(const std::string& sName, int iSlot);

	// What other parts of the game keep here, so that it travels in the player's record.
	uint32_t m_iTutorialState = 0;
	int32_t m_iHouseLevel = 0;
	int32_t m_lastDailyRewardDay = 0, m_lastDirtGenerationDay = 0; // days of play
	int32_t m_consecutiveDaysPlayed = 0;
	Date m_lastRadioTime, m_GiftCountdownDate;
	bool m_bOvenUnlocked = false, m_bDogUnlocked = false;
	int32_t m_iMiceRemaining = 0;
	uint32_t m_uiCleanerTimeStamp = 0; // when a cleaner was hired
	int32_t m_iCleanerState = -1;	   // which one; -1 for none
	void HireCleaner(int32_t iKind);

private:
	friend class PlayerRecord;

	bool m_bSaveCleaner = false;
	std::array<std::string, kiNumHorses> m_asHorseNames;
	std::string m_sAccount;
};
