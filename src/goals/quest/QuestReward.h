#pragma once

// What a page of a quest pays.
struct QuestReward
{
	// "255,25,2,1" is coins, experience, energy and, in tens as in all tables, jewels. What is left out is 0.
	static QuestReward FromCell(std::string_view sCell);

	int32_t coinAmount = 0, xpAmount = 0, energyAmount = 0, jewelAmount = 0;
};
