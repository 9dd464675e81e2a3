#pragma once

#include "world/character/ai/Behaviour.h"

// A visit to the kitchen table, the films, the bath or the washing machine. One person goes at a time: the
// room is reserved until they have paused there, or gone about something else.
class TendingNeeds : public Behaviour
{
public:
	using Behaviour::Behaviour;

	// What had run out and is there again. True when they are on their way.
	bool DealWithNeeds();
	// Whatever is there to be used, unless somebody needs it more.
	bool DealWithSecondaryNeeds();
	// Whether the room is reserved or not.
	void TendToNeed(int iNeed);

	void Pause();
	void Tended();
	void GiveUpRoom();

private:
	bool TryToTend(int iNeed);

	Weak<Room> m_ReservedRoom;
};
