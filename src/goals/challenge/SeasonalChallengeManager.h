#pragma once

#include "platform/base/Value.h"

// The challenges of the season, as the server tells of them at sign-in.
// Not built yet: none of them starts.
class SeasonalChallengeManager : public Single<SeasonalChallengeManager>
{
public:
	// One entry for each challenge; null before sign-in.
	const Value& GetChallengeObj() const { return m_Challenges; }
	void AddChallenge(Value challenges) { m_Challenges = std::move(challenges); }

	void SetupChallenges() {}
	void Tick(double fSeconds) {}
	void EnterRoom(const std::string& sRoom) {}
	void ExitRoom() {}
	void ReportGardenXP(int iXP) {}
	bool ShowIntro() { return false; }
	bool TouchIcon(double x, double y) { return false; }

private:
	Value m_Challenges;
};
