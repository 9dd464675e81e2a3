#pragma once

#include "goals/challenge/screens/ChallengePrizeCard.h"

class ChallengePicture;

// The gift for the week that has just been stamped.
class SeasonalChallengeAwardMenu : public ChallengePrizeCard
{
public:
	static constexpr const char* ksName = "Seasonal Challenge Award Menu";
	SeasonalChallengeAwardMenu() : ChallengePrizeCard(ksName, "hud/ITEM_COMPLETE_MENU.png") {}

private:
	void ShowPrize(const SeasonalChallenge& challenge) override;
	void Give(SeasonalChallenge& challenge) override;
	void PopUp(const Ref<ChallengePicture>& picture);
};
