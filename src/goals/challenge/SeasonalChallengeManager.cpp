/*
 * Turns the server's definitions into a list of contests when play begins, and hands room changes,
 * ticks, touches and garden XP on to them. SetupChallenges has to come first, since with an empty
 * list the other calls do nothing.
 */
#include "goals/challenge/SeasonalChallengeManager.h"

#include "game/play/InPlay.h"
#include "goals/challenge/SeasonalChallenge.h"
#include "platform/base/Members.h"
#include "platform/base/Trace.h"
#include "world/house/House.h"

SeasonalChallengeManager::SeasonalChallengeManager() = default;
SeasonalChallengeManager::~SeasonalChallengeManager() = default;

void SeasonalChallengeManager::EndChallenges()
{
	// Must come before the list is cleared, because the icons are reached through it.
	ExitRoom();
	m_activeChallenges.clear();
}

void SeasonalChallengeManager::SetupChallenges()
{
	// Starting from an empty list keeps a repeated setup from doubling the contests.
	EndChallenges();
	for (const Value& definition : ListOf(GetChallengeObj())) {
		if (IntOf(definition, "active") != 1 ||
			!TheHouse().IsRoomUnlocked(TextOf(definition, "unlock_requirements")))
			continue;
		// Checked before construction, as the contest later indexes its tasks and items without
		// looking.
		if (SeasonalChallenge::MakesSense(definition))
			m_activeChallenges.push_back(New<SeasonalChallenge>(definition));
		else
			Trace("SeasonalChallengeManager.SetupChallenges() : a challenge makes no sense, and is left out");
	}
}

bool SeasonalChallengeManager::ShowIntro()
{
	// Stops at the first contest that begins, so two hosts do not speak at once; the others get
	// their turn in later calls.
	return std::ranges::any_of(m_activeChallenges, [](SeasonalChallenge* p) { return p->ShowIntro(); });
}

void SeasonalChallengeManager::EnterRoom(const std::string& sRoom)
{
	for (SeasonalChallenge* pChallenge : m_activeChallenges)
		pChallenge->DisplayIcon(pChallenge->ActiveInRoom(sRoom));
}

void SeasonalChallengeManager::ExitRoom()
{
	for (SeasonalChallenge* pChallenge : m_activeChallenges)
		pChallenge->DisplayIcon(false);
}

void SeasonalChallengeManager::Tick(double fSeconds)
{
	for (SeasonalChallenge* pChallenge : m_activeChallenges)
		pChallenge->Tick(fSeconds);
}

bool SeasonalChallengeManager::TouchIcon(double x, double y)
{
	return std::ranges::any_of(m_activeChallenges, [=](SeasonalChallenge* p) { return p->TouchIcon(x, y); });
}

void SeasonalChallengeManager::ReportGardenXP(int iXP)
{
	// Each contest receives the full amount; it is not shared out.
	for (SeasonalChallenge* pChallenge : m_activeChallenges)
		pChallenge->ReportXP(iXP);
}
