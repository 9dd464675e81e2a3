#pragma once

#include "platform/base/ValueFwd.h"

// The side of the game that takes the service's switches and limits at sign-in, and finds out from them
// whether this build is too old to play.
class GameFlags
{
public:
	// The document is {"game_flags": [{…}]}. A build that may play goes on to the callback of
	// SetGameFlagsCallback; any other to the notice that asks for an update.
	static void SetGameFlags(const Value& document);
};
