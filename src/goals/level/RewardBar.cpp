/*
 * Lays reward boxes out in a centred row. Each added box places the whole row anew, shrinking it
 * if the background is too narrow.
 */
#include "goals/level/RewardBar.h"

#include "goals/level/RewardIcon.h"

void RewardBar::AddReward(int32_t iType, int32_t iAmount)
{
	// Indexed by the REWARD_TYPE_ numbers, so both must keep one order.
	constexpr const char* kaIcons[] = {"COIN_BIG", "LEVEL_BIG", "ENERGY_BIG", "JEWEL_BIG",
									   "SPIN_TO_WIN_TICKET"};
	// A negative type turns into a huge size_t, so it too falls back to coins.
	addChild(New<RewardIcon>("hud", kaIcons[size_t(iType) < std::size(kaIcons) ? iType : REWARD_TYPE_COINS],
							 iAmount));
	AlignRewards();
}

void RewardBar::AlignRewards()
{
	// From the middle, for one, two, three and four boxes.
	constexpr int kaOffsets[4][4] = {{0}, {-110, 110}, {-210, 0, 210}, {-320, -110, 110, 320}};
	const int iCount = numChildren();
	if (iCount > int(std::size(kaOffsets)))
		return;
	// Four are wider than most boxes.
	constexpr double kfMargin = 20;
	const int* pOffsets = kaOffsets[iCount - 1];
	// The offsets are of box centres: four boxes span 200 + 2 * 320 = 840, which a background of
	// 714 scales by 674 / 840, about 0.8.
	const double fRow = REWARD_WIDTH + 2.0 * *std::max_element(pOffsets, pOffsets + iCount);
	const double fScale = std::min((m_backgroundWidth - 2 * kfMargin) / fRow, 1.0);
	for (int i = 0; i < iCount; ++i) {
		display::Node* pReward = getChildAt(i);
		pReward->setScale(fScale);
		pReward->setX(std::round(m_backgroundWidth / 2.0 + (pOffsets[i] - REWARD_WIDTH / 2.0) * fScale));
		pReward->setY(std::round(REWARD_HEIGHT * (1 - fScale)));
	}
}
