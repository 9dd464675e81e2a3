#pragma once

#include "game/start/StartScreen.h"

// Says goodbye to a player who has signed out, and offers the way back in.
class SignedOut : public StartScreen
{
public:
	SignedOut();
};
