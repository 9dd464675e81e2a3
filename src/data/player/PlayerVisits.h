#pragma once

#include "platform/base/ValueFwd.h"

// The few good turns that the player may do in a neighbour's house on one visit.
class PlayerVisits
{
public:
	static constexpr int kiInteractionsPerVisit = 5;

	int32_t GetNumNeighbourInteractions() const { return m_iNumNeighbourInteractions; }
	void SetNumNeightbourInteractions(int32_t iCount) { m_iNumNeighbourInteractions = iCount; }
	// Milliseconds of the device's clock; 0 for none.
	double GetLastNeighbourInteractionTime() const { return m_fLastInteractionTime; }
	void SetLastNeighbourInteractionTime(double fTime) { m_fLastInteractionTime = fTime; }
	// From the "interactions" of a house document or of a friend's tile.
	void SetVisitorInteractionFromServerData(const Value& list);

	// When none is left, the ghost says so.
	bool CanUseInteraction();
	void UseNeighbourInteraction();
	void SaveNeighbourInteractions();

protected:
	void ResetVisits();

private:
	int32_t m_iNumNeighbourInteractions = kiInteractionsPerVisit;
	double m_fLastInteractionTime = 0;
};
