/*
 * Registers the script words by which a play reads and changes the player's counters, items and
 * unlocks. A table pairs a getter with a changer under each name, and one loop turns every row
 * into a value and a verb. A number from the script becomes a difference before the changer runs,
 * so changers deal only in how much to add. Words that are no number and items that nobody knows
 * end in a ScriptError.
 */
#include "data/player/PlayerStats.h"
#include "data/player/UnlockManager.h"
#include "data/player/inventory/Inventory.h"
#include "debug/PlayVerbs.h"
#include "platform/base/Number.h"
#include "platform/script/Script.h"

namespace {
PlayerStats& Player() { return *PlayerStats::Instance(); }

// Something that the player has so much of. It changes by the game's own operations, so that counters and
// saves hear of it.
struct Amount
{
	const char* sName;
	int32_t (*Get)();
	void (*Change)(int32_t iBy);
};

constexpr Amount kaAmounts[] = {
	{"coins", [] { return Player().GetNumCoins(); }, [](int32_t iBy) { Player().AddCoins(iBy); }},
	{"jewels", [] { return Player().GetPremiumCurrency(); },
	 [](int32_t iBy) {
		 // Spending takes a positive amount: a change of -30 becomes a use of 30.
		 if (iBy > 0)
			 Player().AddPremiumCurrency(iBy, "Play");
		 else
			 Player().UsePremiumCurrency(-iBy, "Play");
	 }},
	{"energy", [] { return Player().m_iEnergy; }, [](int32_t iBy) { Player().AddEnergy(iBy, true); }},
	{"xp", [] { return Player().m_iXP; }, [](int32_t iBy) { Player().AddXP(iBy); }},
	{"level", [] { return Player().GetLevel() + 1; },
	 [](int32_t iBy) {
		 // The script counts one higher than GetLevel does, but the offset cancels out in a
		 // difference: with GetLevel() at 2, "level 5" reads 3 and adds 2.
		 Player().m_iLevel += iBy;
		 Player().m_iXP = 0;
		 Player().CheckLevelUp();
	 }},
	{"tutorial", [] { return int32_t(Player().m_iTutorialState); },
	 [](int32_t iBy) { Player().m_iTutorialState += iBy; }},
};

int32_t NumberIn(const std::string& sWord)
{
	if (sWord.find_first_not_of("+-0123456789") != std::string::npos)
		throw ScriptError{sWord + " is no whole number"};
	// starts_with gives 1 or 0 and so serves as the offset that cuts off a leading plus before
	// ToNumber reads the rest.
	return ToInt32(ToNumber(std::string_view(sWord).substr(sWord.starts_with('+'))));
}

// "500" is what it shall be; "+500" and "-500" are changes.
int32_t ChangeIn(const std::string& sWord, int32_t iNow)
{
	// With 300 at hand, "500" gives 200 and "-500" gives -500; a target below zero can therefore
	// not be named outright.
	return sWord.starts_with('+') || sWord.starts_with('-') ? NumberIn(sWord) : NumberIn(sWord) - iNow;
}

// By its number or its name, which may stand in quotation marks.
int32_t ItemIn(std::string sWord)
{
	if (sWord.starts_with('"'))
		sWord.erase(0, 1);
	// A word that begins with a digit is taken for a number, in quotation marks or not.
	if (!sWord.empty() && std::isdigit(static_cast<unsigned char>(sWord[0])))
		return NumberIn(sWord);
	// The image name serves as the test whether the item exists, so that an unknown name throws
	// before its index is asked for.
	if (Inventory::Instance()->GetItemImageName(sWord).empty())
		throw ScriptError{"no item is called " + sWord};
	return Inventory::Instance()->GetItemIndex(sWord);
}
} // namespace

void AddPlayerVerbs()
{
	for (const Amount& amount : kaAmounts) {
		// Both closures outlive the loop and hold the row by reference. That works because
		// kaAmounts has static storage; a local table would leave them dangling.
		Script::AddValue(amount.sName, [&] { return std::to_string(amount.Get()); });
		Script::AddVerb(amount.sName, [&](const Script::Words& words) {
			if (words.size() == 2)
				amount.Change(ChangeIn(words[1], amount.Get()));
			return words.size() == 2;
		});
	}
	Script::AddValue("day", [] { return std::to_string(Player().GetDayOfPlay()); });

	Script::AddVerb("item", [](const Script::Words& words) {
		if (words.size() != 3)
			return false;
		// With 4 of an item held, "item 7 10" adds 6 and "item 7 +10" adds 10.
		const int32_t iItem = ItemIn(words[1]);
		Inventory::Instance()->AddItem(iItem, ChangeIn(words[2], Inventory::Instance()->GetNumItem(iItem)));
		return true;
	});
	Script::AddValues("item", [](const std::string& sItem) {
		return std::to_string(Inventory::Instance()->GetNumItem(ItemIn(sItem)));
	});

	Script::AddVerb("unlock", [](const Script::Words& words) {
		if (words.size() == 2)
			UnlockManager::Instance()->AddUnlockItem(UnlockManager::GetConsumableUnlockID(ItemIn(words[1])));
		return words.size() == 2;
	});
	Script::AddValues("unlocked", [](const std::string& sItem) {
		return UnlockManager::Instance()->IsUnlocked(UnlockManager::GetConsumableUnlockID(ItemIn(sItem)))
				   ? "yes"
				   : "no";
	});
}
