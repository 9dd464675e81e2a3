#pragma once

#include <functional>
#include <set>
#include <string>

// The pictures, sheet images and skeletons that the game has asked for in vain. A player's game goes on
// without them; a play or a test fails.
class MissingAssets
{
public:
	static void Report(const std::string& sName);
	// Hears of each picture that is there and can't be read.
	static inline std::function<void()> s_OnDamaged;
	// Whatever has this in its name is meant to be missing.
	static void Excuse(const std::string& sPartOfName);
	// What was reported since the last call, a name a line; empty when all is well.
	static std::string Take();
	// Forgets the excuses too.
	static void Reset();

private:
	static constexpr size_t kiNamesMax = 100;
	static inline std::set<std::string> s_aNames, s_aExcuses;
};
