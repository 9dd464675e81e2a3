#pragma once

#include "platform/base/Signal.h"
#include "platform/base/ValueFwd.h"

// What happens to the player, for those above who act on it. game/Listeners.cpp says who does.
struct PlayerSignals
{
	// ---- What the counters show

	static inline Signal<int32_t> CoinsChanged, JewelsChanged;
	static inline Signal<int32_t, int32_t> EnergyChanged; // and its cap
	static inline Signal<int32_t, int32_t, int32_t>
		LevelChanged; // the experience within it, and up to the next
	static inline Signal<> LevelGained;

	// ---- What doesn't reach for something that the player wants

	static inline Signal<int32_t, bool> CoinsMissing; // so many; whether jewels may buy them
	static inline Signal<> JewelsMissing, EnergyMissing, VisitEnergyMissing;

	// ---- What is worth writing down

	static inline Signal<int32_t, int32_t> FortuneSpent; // from so many coins to so many
	static inline Signal<int32_t, const std::string&> CoinsUsed;
	static inline Signal<> ClockFoundWrong;
	static inline Signal<double> GiftTimeRefused;

	// ---- Jewels that the service hears of at once

	static inline Signal<int32_t, int32_t, const std::string&> JewelsQueued; // the change, the balance before
	static inline Signal<> JewelChangeWaits, JewelChangesSettled, JewelChangeFailed;

	// ---- The player's record

	static inline Signal<> SaveWanted, SaveWantedNow;
	// Others keep something in it too: they take it out, and put it in.
	static inline Signal<const Value&> RecordRead;
	static inline Signal<Value&> RecordWritten;
	static inline Signal<> SignedIn, AccountChanged; // in that order
	static inline Signal<> HouseLoaded;

	// ---- In the house

	static inline Signal<double, bool> RentDue;				  // for so many seconds; with a house sitter
	static inline Signal<int32_t, double> VisitEnergyChanged; // what is left, and when it was used last
	static inline Signal<> VisitEnergyUsedUp;
};

// What the player's values depend on and only those above know. Without them all is as in an empty house.
struct PlayerQuestions
{
	static inline std::function<bool()> IsTutorialRunning = [] { return false; };
	static inline std::function<int32_t()> HouseValue = [] { return 0; };
	// The last new level has not been celebrated yet.
	static inline std::function<bool()> IsCelebrationDue = [] { return false; };
	// The balance before, the change and its reason. False when the service can't be told at once.
	static inline std::function<bool(int32_t, int32_t, const std::string&)> SendJewelChange =
		[](int32_t, int32_t, const std::string&) { return false; };
};
