#pragma once

#include "engine/sprite/Sprite.h"

class ChallengePicture;
class SeasonalChallenge;

// One line of the challenge's page: the box for a stamp, and beside it how a week stands, or all of them.
class SeasonalChallengePanel : public Sprite
{
public:
	// The summary.
	explicit SeasonalChallengePanel(const SeasonalChallenge& challenge);
	SeasonalChallengePanel(const SeasonalChallenge& challenge, int iTask);

	void ShowStamp() { AddStamp(); }
	// The stamp comes whirling down.
	void StartCeremony(std::function<void()> onLanded);

private:
	void AddTexts(const std::string& sFirst, const std::string& sSecond);
	ChallengePicture* AddStamp();
};
