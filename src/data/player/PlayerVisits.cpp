/*
 * Counts down the good turns left on a visit and reports each change through PlayerSignals. The
 * caller asks CanUseInteraction first, since UseNeighbourInteraction takes one off without
 * checking.
 */
#include "data/player/PlayerVisits.h"

#include "data/config/DebugSettings.h"
#include "data/player/PlayerSignals.h"
#include "platform/base/Clock.h"
#include "platform/base/Members.h"

void PlayerVisits::ResetVisits()
{
	m_iNumNeighbourInteractions = kiInteractionsPerVisit;
	m_fLastInteractionTime = 0;
}

void PlayerVisits::SetVisitorInteractionFromServerData(const Value& list)
{
	const std::span<const Value> aEntries = ListOf(list);
	// Without an entry the visit starts with the full 5 and time 0; otherwise only the first entry
	// counts.
	if (aEntries.empty() || DebugSettings::TEST_NEIGHBOUR_INTERACTION) {
		ResetVisits();
		return;
	}
	m_iNumNeighbourInteractions = IntOf(aEntries[0], "num_interactions");
	m_fLastInteractionTime = RealOf(aEntries[0], "interaction_time");
}

bool PlayerVisits::CanUseInteraction()
{
	if (m_iNumNeighbourInteractions > 0)
		return true;
	PlayerSignals::VisitEnergyMissing();
	return false;
}

void PlayerVisits::UseNeighbourInteraction()
{
	--m_iNumNeighbourInteractions;
	m_fLastInteractionTime = Clock::Now();
	SaveNeighbourInteractions();
	// Using the last one takes 1 to 0, so this signal follows the change and the save request.
	if (m_iNumNeighbourInteractions <= 0)
		PlayerSignals::VisitEnergyUsedUp();
}

void PlayerVisits::SaveNeighbourInteractions()
{
	PlayerSignals::VisitEnergyChanged(m_iNumNeighbourInteractions, m_fLastInteractionTime);
	PlayerSignals::SaveWanted();
}
