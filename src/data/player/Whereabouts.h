#pragma once

// Whose house is on the screen. It is settled before a house is loaded. QMR, the game's root, hands these
// names on to the floors above.
struct Whereabouts
{
	// A neighbour's house is shown; one was since the player last came home.
	static inline bool m_bVisitingMode = false, m_bHasVisitedMode = false;
	// A second home is shown; it is the player's own.
	static inline bool m_bSecondHomeMode = false, m_bVisitingOwnHome = false;

	// At a neighbour's or in a second home nothing is built or bought, and cleaning is a good turn.
	static bool AwayFromHome() { return m_bVisitingMode || m_bSecondHomeMode; }
	static void ComeHome()
	{
		m_bVisitingMode = m_bHasVisitedMode = m_bSecondHomeMode = m_bVisitingOwnHome = false;
	}
};
