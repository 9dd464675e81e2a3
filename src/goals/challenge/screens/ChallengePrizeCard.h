#pragma once

#include "screens/menu/BaseMenu.h"

class SeasonalChallenge;

// The card that hands over a prize, on top of the stamp book. The prize is given by its OK and by nothing
// else.
class ChallengePrizeCard : public BaseMenu
{
public:
	// Right after it has opened.
	void Setup(SeasonalChallenge* pChallenge);

protected:
	static constexpr double kfWidth = 714, kfHeight = 482;

	ChallengePrizeCard(std::string sName, std::string sBackground);
	~ChallengePrizeCard() override;

	virtual void ShowPrize(const SeasonalChallenge& challenge) = 0;
	virtual void Give(SeasonalChallenge& challenge) = 0;
	void AddNameLine(const std::string& sText, int iSize)
	{
		AddText(sText, iSize, {40, 378, kfWidth - 80, 60});
	}

private:
	void closeCallback();

	std::string m_sBackground;
	Weak<SeasonalChallenge> m_Challenge;
};
