/*
 * Turns a saved tip number into the pages to be said, one string to a page in reading order.
 * Sentences that several tips share are written once and put into each list by name.
 */
#include "screens/ghost/GhostMessages.h"

std::vector<std::string> GhostMessages::PagesOfMessage(int iIndex)
{
	// The shared sentences are plain literals; each returned page is a string of its own, built
	// anew at every call.
	constexpr const char* pBankSizes =
		"The standard bank holds 500 coins of rent. The larger ones hold 2500 and 10000.";
	constexpr const char* pBankPlus = "Tap the + on a piggy bank to make it larger.";
	constexpr const char* pRewardsChanged = "I have been putting the daily rewards in order.";
	constexpr const char* pMissedDays =
		"Should you miss a day, you no longer lose your way to the next reward.";

	switch (iIndex) {
	case kiMessageNewBanks:
		return {"Some news from the counting room: piggy banks now come in 3 sizes.", pBankSizes, pBankPlus};
	case kiMessageNewBanksNewUser:
		return {"A word on your rent, if I may: piggy banks come in 3 sizes.", pBankSizes, pBankPlus};
	case kiMessageFriendsDoor:
		return {"This way lies the other wing, which we always kept for guests who are not family.",
				"Do invite your friends to move in. There is room for them all.",
				"And everybody who lives here pays rent, just as the family does."};
	case kiMessageBankFull:
		return {"Oh dear, this piggy bank is full to the snout. It can't take another coin of rent.",
				pBankPlus};
	case kiMessageRenameHouse:
		return {"To be neighbours with other players, your house needs a name that no other house has.",
				"Would you be so kind as to enter one now?"};
	case kiMessageDailyRewardChange:
		return {pRewardsChanged, pMissedDays};
	case kiMessageDailyRewardChange10:
		return {pRewardsChanged, pMissedDays,
				"Rather than begin anew, I have set your score to 10 days today."};
	// A number that has no words here, such as 27 or 34, gives an empty list, so a caller has to
	// expect no pages.
	default:
		return {};
	}
}
