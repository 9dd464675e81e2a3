#pragma once

#include <vector>

#include "platform/display/Node.h"

namespace display {
enum class Phase
{
	Hover, // a pointer without a button held
	Began,
	Moved,
	Stationary,
	Ended,
};

// One finger, or the mouse, at one moment.
struct Touch
{
	int iId = 0;
	int iPress = 0; // the same from one press to its release, and never again
	Phase ePhase = Phase::Began;
	double fX = 0, fY = 0;			 // on the stage
	double fBeganX = 0, fBeganY = 0; // where it began
	Weak<Node> pTarget;				 // the node on which it began, whatever lies under it now

	Point location(const Node* pSpace) const { return pSpace->globalToLocal(fX, fY); }
};

// Climbs from the touched node to the root until somebody stops it.
class TouchEvent
{
public:
	explicit TouchEvent(std::vector<Touch> aTouches) : m_aTouches(std::move(aTouches)) {}

	// The touch in that phase whose target is the node or inside it; null when there is none.
	const Touch* getTouch(const Node* pNode, Phase ePhase) const
	{
		for (const Touch& touch : m_aTouches)
			if (touch.ePhase == ePhase && touch.pTarget && touch.pTarget->isInside(pNode))
				return &touch;
		return nullptr;
	}

	// The node's other listeners still hear of it, those above do not.
	void stopPropagation() { m_bStopped = true; }
	// Nobody else hears of it.
	void stopImmediatePropagation() { m_bStopped = m_bStoppedAtOnce = true; }
	bool stopped() const { return m_bStopped; }
	bool stoppedAtOnce() const { return m_bStoppedAtOnce; }

private:
	std::vector<Touch> m_aTouches;
	bool m_bStopped = false, m_bStoppedAtOnce = false;
};
} // namespace display
