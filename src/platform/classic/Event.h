#pragma once

#include <functional>

#include "platform/base/Object.h"

namespace classic {
class Node;

enum class EventType
{
	MouseDown,
	MouseUp,
	MouseMove,
	MouseOver,
	MouseOut,
	Click,
	FocusIn,
	FocusOut,
	Change, // the player has changed the text
};

// Climbs from its target to the root until somebody stops it.
class Event
{
public:
	Event(EventType eType, Node* pTarget, double x = 0, double y = 0)
		: m_eType(eType), m_pTarget(pTarget), m_fX(x), m_fY(y)
	{}

	EventType type() const { return m_eType; }
	Node* target() const { return m_pTarget; }
	double stageX() const { return m_fX; }
	double stageY() const { return m_fY; }

	// The node's other listeners still hear of it, those above do not.
	void stopPropagation() { m_bStopped = true; }
	// Nobody else hears of it.
	void stopImmediatePropagation() { m_bStopped = m_bStoppedAtOnce = true; }
	bool stopped() const { return m_bStopped; }
	bool stoppedAtOnce() const { return m_bStoppedAtOnce; }

private:
	EventType m_eType;
	Node* m_pTarget; // held by whoever sends the event
	double m_fX, m_fY;
	bool m_bStopped = false, m_bStoppedAtOnce = false;
};

using Listener = std::function<void(Event&)>;
} // namespace classic
