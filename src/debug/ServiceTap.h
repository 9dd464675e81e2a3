#pragma once

#include "platform/base/ValueFwd.h"

class FaultyService;

// Sits on the line between the game and its service while a play runs: hears all that is sent, and lets the
// play spoil the line. It outlasts the game, so what was arranged before a start or a restart holds after it.
class ServiceTap
{
public:
	// For the games that begin from now on; what an earlier play arranged is forgotten.
	static void Install();

	// A rule of FaultyService.h. Throws a std::invalid_argument when it is none.
	static void Spoil(const std::string& sRule);
	// The device loses its network, and the line with it, or gets them back.
	static void SetOnline(bool bOnline);
	// The attributes of every event of this name, or of "*", that the game has sent, oldest first.
	static std::vector<Value> Sent(const std::string& sEvent);
	static void ForgetSent();
	// From now on every event of this name is traced as soon as the service has confirmed it.
	static void Tell(const std::string& sEvent);
	// The house document of the last player to sign in, as the service inside the game would hand it out now.
	static Value SavedHouse();
};
