#include "goals/level/RewardBar.h"

#include "goals/level/RewardIcon.h"

void RewardBar::AddReward(int32_t iType, int32_t iAmount)
{
	constexpr const char* kaIcons[] = {"COIN_BIG", "LEVEL_BIG", "ENERGY_BIG", "JEWEL_BIG",
									   "SPIN_TO_WIN_TICKET"};
	addChild(New<RewardIcon>("hud", kaIcons[size_t(iType) < std::size(kaIcons) ? iType : REWARD_TYPE_COINS],
							 iAmount));
	AlignRewards();
}

void RewardBar::AlignRewards()
{
	// From the middle, for one, two, three and four boxes.
	constexpr int kaOffsets[4][4] = {{0}, {-110, 110}, {-210, 0, 210}, {-110, 110, -320, 320}};
	const int iCount = numChildren();
	if (iCount > int(std::size(kaOffsets)))
		return;
	for (int i = 0; i < iCount; ++i)
		getChildAt(i)->setX((m_backgroundWidth - REWARD_WIDTH) / 2 + kaOffsets[iCount - 1][i]);
}
