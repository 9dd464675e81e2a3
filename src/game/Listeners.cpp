#include "game/Listeners.h"

void ListenToData()
{
	static bool s_bListening = false;
	if (std::exchange(s_bListening, true))
		return;
	// A line for each listener. Whoever exists once is looked up when the signal comes: many are made anew
	// with every house.
}
