#pragma once

#include "goals/challenge/SeasonalChallenge.h"
#include "goals/challenge/screens/ChallengePrizeCard.h"

// The grand prize of a challenge. Its picture and its line are those of this summer's.
class SeasonalChallengeAwardPrizeMenu : public ChallengePrizeCard
{
public:
	static constexpr const char* ksName = "Seasonal Challenge Award Prize Menu";
	SeasonalChallengeAwardPrizeMenu() : ChallengePrizeCard(ksName, "hud/challenge/PRIZE_POPUP.png") {}

private:
	void ShowPrize(const SeasonalChallenge&) override
	{
		AddNameLine("100 Quill Jewels, 100 InstaGrow, 100 Fertiliser, and a Summer Display!", 18);
	}
	void Give(SeasonalChallenge& challenge) override { challenge.AwardGrandPrize(); }
};
