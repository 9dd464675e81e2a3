#pragma once

#include <array>
#include <cstdint>
#include <vector>

// One step of a reward ladder.
struct LadderReward
{
	const char *pText, *pSheet, *pImage;
	void (*pay)(int iStep);
};

// All that differs between the grocer, the sewing client and the carpenter.
struct OrderDescription
{
	static constexpr int kiSteps = 9;

	int iKind;
	int iItems, iMinutes;  // of one order
	int iPoints, iSkipFee; // for one item; the fee in the tables' jewels
	int iWholeListBonus;   // more points for the last item
	bool bSoldAtStall;	   // else handed over from the list, and the next order comes a day later
	int32_t iFirstWord, iPointsItem, iFirstFlag; // where the inventory keeps it
	bool (*isUnlocked)();
	// The inventory ids of the goods that the player can make by now.
	std::vector<int32_t> (*candidates)();
	const char *pSheet, *pHead, *pPointsIcon, *pPointsName;
	// The time left stands between the two halves.
	std::array<const char*, 2> aComeBackText, aSellText;
	const char* pLadderText;
	std::array<LadderReward, kiSteps> aRewards;

	static const std::array<OrderDescription, 3>& All();
};
