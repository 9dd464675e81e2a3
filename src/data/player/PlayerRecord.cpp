/*
 * Reads the player's values from the house document and works out what a save has to send.
 * InitFromServerData fills the player and then keeps a snapshot of what the service is known to
 * hold. GetAsServerDataObject compares the present values with that snapshot and adds the times
 * that are flagged as new. Once there is a snapshot it does not move it on: until
 * StoreServerDataObject is called, the same differences come out again.
 */
#include "data/player/PlayerRecord.h"

#include "data/player/PlayerSignals.h"
#include "data/player/PlayerStats.h"
#include "data/tables/GameStats.h"
#include "platform/base/Members.h"
#include "platform/base/Number.h"

namespace {
// What is saved just as it is.
template <class T> struct Field
{
	const char* sKey;
	// m_iEnergy, for one, belongs to PlayerEnergy, a base of PlayerStats; a pointer to such a
	// member converts to this type, so one table serves all parts.
	T PlayerStats::*pMember;
};
// Reading, writing and comparing all run over these tables, so a new entry takes part in each of
// them.
const Field<int32_t> kaNumbers[] = {
	{"CurrentLevel", &PlayerStats::m_iLevel},
	{"Experience", &PlayerStats::m_iXP},
	{"Coins", &PlayerStats::m_iCoins},
	{"Energy", &PlayerStats::m_iEnergy},
	{"HouseLevel", &PlayerStats::m_iHouseLevel},
	{"LastDailyRewardDay", &PlayerStats::m_lastDailyRewardDay},
	{"LastDirtGenerationDay", &PlayerStats::m_lastDirtGenerationDay},
	{"ConsecutiveDaysPlayed", &PlayerStats::m_consecutiveDaysPlayed},
	{"MiceRemaining", &PlayerStats::m_iMiceRemaining},
};
const Field<bool> kaFlags[] = {
	{"OvenUnlocked", &PlayerStats::m_bOvenUnlocked},
	{"DogUnlocked", &PlayerStats::m_bDogUnlocked},
};
const Field<Date> kaDates[] = {
	{"LastRadioTime", &PlayerStats::m_lastRadioTime},
	{"GiftCountdownDate", &PlayerStats::m_GiftCountdownDate},
};
constexpr const char* kaHorseNames[PlayerStats::kiNumHorses] = {"HorseName1", "HorseName2", "HorseName3"};

// Levels and days are counted on and compared everywhere; nobody plays their way beyond this.
constexpr int32_t kiCountMax = 100000;

// What a player has reached is never taken away again.
constexpr std::string_view kaOnlyRising[] = {"CurrentLevel", "TutorialFlags", "OvenUnlocked", "DogUnlocked"};

// A 4 against a saved 5 is no news for CurrentLevel, but it is for Coins. Under the other keys a
// string that FlagOf takes for false is not sent either.
bool IsNews(const std::string& sKey, const Value& now, const Value& saved)
{
	if (std::ranges::count(kaOnlyRising, sKey))
		return now > saved;
	return now != saved && !(now.is_string() && !FlagOf(now));
}

// The one record of a list in the house document; null when there is none.
const Value& RecordOf(const Value& document, const char* sList)
{
	static const Value kNone;
	const std::span<const Value> aRecords = ListOf(document, sList);
	return aRecords.empty() ? kNone : aRecords[0];
}
} // namespace

PlayerRecord::PlayerRecord(PlayerStats& player) : m_Player(player) {}

// Defined here, where Value is complete, because deleting the snapshot needs that.
PlayerRecord::~PlayerRecord() = default;

void PlayerRecord::ForgetRecord()
{
	m_pSnapshot.reset();
	m_bSaveFirstLoginTime = false;
}

bool PlayerRecord::InitFromServerData(const Value& document)
{
	const Value& record = RecordOf(document, "player");
	for (const auto& [sKey, pMember] : kaNumbers)
		m_Player.*pMember = IntOf(record, sKey);
	// Values outside the range are brought to its nearer end, so that adding one to a day or a
	// level cannot overflow.
	for (int32_t* pCount : {&m_Player.m_iLevel, &m_Player.m_iHouseLevel, &m_Player.m_lastDailyRewardDay,
							&m_Player.m_lastDirtGenerationDay, &m_Player.m_consecutiveDaysPlayed})
		*pCount = std::clamp(*pCount, -kiCountMax, kiCountMax);
	for (const auto& [sKey, pMember] : kaFlags)
		m_Player.*pMember = IntOf(record, sKey) == 1;
	for (const auto& [sKey, pMember] : kaDates)
		if (const double fTime = RealOf(record, sKey); fTime > 0)
			m_Player.*pMember = Date(fTime);
	PlayerSignals::RecordRead(record);
	for (int iSlot = 0; iSlot < PlayerStats::kiNumHorses; ++iSlot)
		if (std::string sName = TextOf(record, kaHorseNames[iSlot]); !sName.empty())
			m_Player.m_asHorseNames[iSlot] = std::move(sName);
	m_Player.m_iTutorialState = IntOf(record, "TutorialFlags");
	m_Player.RestoreBalance(IntOf(record, "PremiumCurrency"));

	// The cleaner at work is that of the house on the screen.
	const Value& host = RecordOf(document, "neighbour_player");
	const Value& cleaner = host.is_null() ? record : host;
	m_Player.m_uiCleanerTimeStamp = IntOf(cleaner, "CleanerTimeStamp");
	m_Player.m_iCleanerState = IntOf(cleaner, "CleanerState");

	ReadTimes(record);
	// Has to follow all the reading, as the snapshot is built from the player's present values and
	// from what the listeners of RecordWritten put in.
	StoreServerDataObject();
	// Energy that was refilled just now is news to the service.
	(*m_pSnapshot)["Energy"] = IntOf(record, "Energy");
	return true;
}

void PlayerRecord::ReadTimes(const Value& record)
{
	const double fFirstLogin = RealOf(record, "FirstLoginTime");
	// Without a saved time m_firstLoginTime keeps its present value, and the flag puts that into
	// the next save.
	m_bSaveFirstLoginTime = fFirstLogin <= 0;
	if (!m_bSaveFirstLoginTime)
		m_Player.m_firstLoginTime = Date(fFirstLogin);

	for (CoolDown& coolDown : m_Player.m_aCoolDowns)
		coolDown.m_uiTimeStamp = IntOf(record, coolDown.m_sKey);

	// The catch-up counts from the saved deposit, so what the timer has counted since must not count again.
	m_Player.ResetBank();
	m_Player.m_uiBankDepositTimeStamp = IntOf(record, "BankDepositTimeStamp");
	m_Player.m_bNewBankUpdate = m_Player.m_uiBankDepositTimeStamp != 0;
	if (!m_Player.m_bNewBankUpdate)
		m_Player.SaveBankDepositTime();

	m_Player.m_uiEnergyTimeStamp = IntOf(record, "EnergyTimeStamp");
	// Without a saved time there is no span to count, so energy is filled up; the call also notes
	// a new stamp for the next save.
	if (m_Player.m_uiEnergyTimeStamp == 0)
		m_Player.RefillEnergy();
}

Value PlayerRecord::CreateServerDataObject(bool bZeroTimes) const
{
	Value record = Value::object();
	for (const auto& [sKey, pMember] : kaNumbers)
		record[sKey] = m_Player.*pMember;
	// A level is reached when its celebration has paid for it. A game that ends before that begins there
	// again.
	if (PlayerQuestions::IsCelebrationDue()) {
		// Undoes what CheckLevelUp did: level 4 with 20 experience, where level 3 needed 100, is
		// written as level 3 with 120.
		const int32_t iLast = m_Player.m_iLevel - 1;
		record["CurrentLevel"] = iLast;
		record["Experience"] = ClampToInt32(int64_t(m_Player.m_iXP) + GameStats::GetNextLevelXP(iLast));
	}
	record["TutorialFlags"] = m_Player.m_iTutorialState;
	for (const auto& [sKey, pMember] : kaFlags)
		record[sKey] = int(m_Player.*pMember);
	for (const auto& [sKey, pMember] : kaDates) {
		const Date date = m_Player.*pMember;
		// The null date is written as 0, which InitFromServerData passes over when it reads.
		record[sKey] = date.year() == PlayerStats::NULL_DATE_YEAR ? 0 : std::llround(date.time());
	}
	PlayerSignals::RecordWritten(record);
	if (bZeroTimes)
		record["BankDepositTimeStamp"] = record["EnergyTimeStamp"] = 0;
	return record;
}

Value PlayerRecord::CurrentValues() const
{
	Value values = CreateServerDataObject(false);
	for (int iSlot = 0; iSlot < PlayerStats::kiNumHorses; ++iSlot)
		values[kaHorseNames[iSlot]] = m_Player.m_asHorseNames[iSlot];
	return values;
}

void PlayerRecord::StoreServerDataObject() { m_pSnapshot = std::make_unique<Value>(CurrentValues()); }

Value PlayerRecord::GetAsServerDataObject()
{
	// Without a snapshot the whole record goes out, with zeros for the bank and energy times.
	// TakeTimes is not reached, so the time of the first sign-in goes out with the next call.
	if (!m_pSnapshot) {
		StoreServerDataObject();
		// These go with the first save. Without a deposit to count from, the first absence would earn no
		// rent.
		m_bSaveFirstLoginTime = true;
		m_Player.SaveBankDepositTime();
		return CreateServerDataObject(true);
	}
	// Stays null until the first entry makes it an object, which is how the caller learns that
	// nothing has changed.
	Value delta;
	const Value values = CurrentValues();
	for (const auto& [sKey, now] : values.items())
		if (IsNews(sKey, now, Member(*m_pSnapshot, sKey)))
			delta[sKey] = now;
	TakeTimes(delta);
	return delta;
}

// Clears each flag as it takes the time, so a caller that drops the result loses these times for
// later saves.
void PlayerRecord::TakeTimes(Value& delta)
{
	if (std::exchange(m_bSaveFirstLoginTime, false))
		delta["FirstLoginTime"] = std::llround(m_Player.m_firstLoginTime.time());
	if (std::exchange(m_Player.m_bSaveBankTime, false))
		delta["BankDepositTimeStamp"] = m_Player.m_uiBankDepositTimeStamp;
	if (std::exchange(m_Player.m_bSaveEnergyTime, false))
		delta["EnergyTimeStamp"] = m_Player.m_uiEnergyTimeStamp;
	// Here the stamp is its own flag: taking it sets it to zero, and a zero is not sent.
	for (CoolDown& coolDown : m_Player.m_aCoolDowns)
		if (const uint32_t uiStart = std::exchange(coolDown.m_uiTimeStamp, 0))
			delta[coolDown.m_sKey] = uiStart;
	if (std::exchange(m_Player.m_bSaveCleaner, false)) {
		delta["CleanerTimeStamp"] = m_Player.m_uiCleanerTimeStamp;
		delta["CleanerState"] = m_Player.m_iCleanerState;
	}
}

Value PlayerRecord::GetAsServerDataObjectVisitingMode() const
{
	Value delta;
	// Without a snapshot there is nothing to compare with, and the result stays null.
	if (m_pSnapshot && m_Player.m_iCoins != IntOf(*m_pSnapshot, "Coins"))
		delta["Coins"] = m_Player.m_iCoins;
	return delta;
}
