#pragma once

#include "platform/base/Value.h"

// The challenges of the season, as the server tells of them at sign-in.
class SeasonalChallengeManager : public Single<SeasonalChallengeManager>
{
public:
	// One entry for each challenge; null before sign-in.
	const Value& GetChallengeObj() const { return m_Challenges; }
	void SetChallengeObj(Value challenges) { m_Challenges = std::move(challenges); }

private:
	Value m_Challenges;
};
