/*
 * Turns one entry of the configured homes into a typed row, or into nothing when the index or the
 * picture's name won't do.
 */
#include "world/house/special/street/SecondHomeRow.h"

#include "data/config/GameConfig.h"
#include "platform/base/Members.h"

std::optional<SecondHomeRow> SecondHomeRow::Find(int iHome)
{
	const std::span<const Value> aHomes = ListOf(GameConfig::SecondHomes);
	if (iHome < 0 || iHome >= std::ssize(aHomes))
		return {};
	const Value& home = aHomes[iHome];
	const std::string sImage = TextOf(home, "imageName");
	// Takes an unsigned char because isalnum is undefined for negative values; a slash or a dot
	// fails.
	auto isPlain = [](unsigned char c) { return std::isalnum(c) || c == '_' || c == '-' || c == ' '; };
	if (sImage.empty() || !std::ranges::all_of(sImage, isPlain))
		return {};
	return SecondHomeRow{.iIndex = iHome,
						 .sName = TextOf(home, "name"),
						 .sImageName = sImage,
						 .iXP = IntOf(home, "xp"),
						 .iGeneratorX = IntOf(home, "xp_x"),
						 .iGeneratorY = IntOf(home, "xp_y")};
}
