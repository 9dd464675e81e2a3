#include "goals/minigames/caves/Treasure.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"

namespace {
constexpr const char *kpChestText =
						 "You’ve found one of the smugglers chests! There must be loads more down here...",
					 *kpCacheText = "You’ve found a big cache of the smugglers jewels!";

constexpr int kiFirstTreasureID = Treasure::ROOM_OPEN_ID + 1;
// clang-format off
constexpr Treasure kaTreasures[] = {
	{510, false,   100, "COINS_PILE", kpChestText},
	{125, false,   500, "COINS_PILE", kpChestText},
	{ 40, false,  1000, "COINS_PILE", kpChestText},
	{ 30, false,  5000, "COINS_PILE", kpChestText},
	{ 10, false, 10000, "COINS_PILE", kpChestText},
	{ 10, false, 20000, "COINS_PILE", kpChestText},
	{200, true,     10, "JEWEL_1",    "You’ve found ten of the smugglers jewels! There’s still a lot to find..."},
	{ 75, true,     30, "JEWEL_3",    "You’ve found some of the smugglers jewels! There must be a big stash somewhere down here..."},
	{  0, true,    100, "JEWEL_15",   kpCacheText},
	{  0, true,    150, "JEWEL_15",   kpCacheText},
	{  0, true,    200, "JEWEL_15",   kpCacheText},
	{  0, true,    500, "JEWEL_75",   "Wow! What a lot of jewels! There’s probably even more down here..."},
};
// clang-format on
} // namespace

const Treasure* Treasure::WithID(int iID)
{
	const bool bKnown = iID >= kiFirstTreasureID && iID < kiFirstTreasureID + std::ssize(kaTreasures);
	return bKnown ? &kaTreasures[iID - kiFirstTreasureID] : nullptr;
}

int Treasure::GetAmount() const
{
	constexpr int kiJewelsForAStick = GameConfig::JEWEL_MULTIPLIER;
	return bJewels ? iAmount
				   : std::max(iAmount, kiJewelsForAStick * PlayerStats::Instance()->CalculateJewelWorth());
}

int Treasure::IDForDraw(int iDraw)
{
	for (int i = 0; i < std::ssize(kaTreasures); ++i)
		if ((iDraw -= kaTreasures[i].iPerThousand) < 0)
			return kiFirstTreasureID + i;
	return kiFirstTreasureID;
}
