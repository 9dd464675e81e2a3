#pragma once

// The tips that the ghost gives the first time that the player meets something, by their saved numbers.
// Not built yet: only the tips of the house, its banks and the daily reward have their words; any other ends
// unsaid.
struct GhostMessages
{
	static constexpr int kiMessageNewBanks = 10, kiMessageNewBanksNewUser = 11, kiMessageFriendsDoor = 23,
						 kiMessageVideoReward = 27, kiMessageBankFull = 33,
						 kiMessageRentCollectorAvailable = 34, kiMessageRenameHouse = 51,
						 kiMessageDailyRewardChange = 55, kiMessageDailyRewardChange10 = 56;

	static std::vector<std::string> PagesOfMessage(int iIndex);
};
