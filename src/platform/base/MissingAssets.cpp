/*
 * Gathers the names of missing assets in a sorted set, so repeats count once, until Take empties
 * it.
 */
#include "platform/base/MissingAssets.h"

#include <algorithm>
#include <utility>

void MissingAssets::Report(const std::string& sName)
{
	auto excuses = [&](const std::string& sPart) { return sName.find(sPart) != sName.npos; };
	// Excuses are checked only here: one that comes after the report doesn't remove the name.
	if (s_aNames.size() < kiNamesMax && std::ranges::none_of(s_aExcuses, excuses))
		s_aNames.insert(sName);
}

void MissingAssets::Excuse(const std::string& sPartOfName) { s_aExcuses.insert(sPartOfName); }

std::string MissingAssets::Take()
{
	std::string sAll;
	for (const std::string& sName : std::exchange(s_aNames, {}))
		sAll += "\n      " + sName;
	return sAll;
}

void MissingAssets::Reset()
{
	s_aNames.clear();
	s_aExcuses.clear();
}
