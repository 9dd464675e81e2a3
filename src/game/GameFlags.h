#pragma once

#include "platform/base/ValueFwd.h"

class GameMain;

// The side of the game that takes the service's switches and limits at sign-in, and finds out from them
// whether this build is too old to play.
class GameFlags
{
public:
	explicit GameFlags(GameMain& game) : m_Game(game) {}

	// The document is {"game_flags": [{…}]}.
	void SetGameFlags(const Value& document);
	// How the sign-in goes on once the flags are taken.
	void SetGameFlagsCallback(std::function<void()> callback) { m_GotFlagsCallback = std::move(callback); }
	// Lets it go on: also for the player who would rather not update an old build today.
	void GotFlags();

private:
	GameMain& m_Game;
	std::function<void()> m_GotFlagsCallback;
};
