#pragma once

#include "goals/grocer/Challenge.h"

// The order lists of the grocer, the sewing room and the workshop.
// Not built yet: they stay empty.
class ChallengeManager : public Single<ChallengeManager>
{
public:
	static constexpr int CHALLENGE_GROCER = 0, CHALLENGE_SEWING = 1, CHALLENGE_CRAFTING = 2;

	ChallengeManager() { init(); }
	void init() { m_aLists = {New<Challenge>(), New<Challenge>(), New<Challenge>()}; }
	Challenge* GetChallenge(int iKind) const { return m_aLists.at(iKind); }
	void GenerateList(int iKind) { GetChallenge(iKind)->GenerateList(); }

private:
	std::array<Ref<Challenge>, 3> m_aLists;
};
