#pragma once

#include "data/config/GameConfig.h"
#include "platform/base/Single.h"
#include "platform/base/Value.h"

class SeasonalChallenge;

// The garden contests of the season, as the server tells of them at sign-in. It hands on to those that run
// whatever concerns them.
class SeasonalChallengeManager : public Single<SeasonalChallengeManager>
{
public:
	SeasonalChallengeManager();
	~SeasonalChallengeManager() override;

	// One entry for each challenge; null before sign-in.
	const Value& GetChallengeObj() const { return GameConfig::Challenges; }
	void AddChallenge(Value challenges) { GameConfig::Challenges = std::move(challenges); }

	// Whenever play begins in the player's own house, and when it is left.
	void SetupChallenges();
	void EndChallenges();
	// True when a host has begun to introduce hers.
	bool ShowIntro();
	void EnterRoom(const std::string& sRoom);
	void ExitRoom();
	void Tick(double fSeconds);
	// In the HUD's space; true when an icon took the touch.
	bool TouchIcon(double x, double y);
	void ReportGardenXP(int iXP);

private:
	std::vector<Ref<SeasonalChallenge>> m_activeChallenges;
};
