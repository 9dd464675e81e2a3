#pragma once

#include "platform/base/ValueFwd.h"

// What a house began while the device's clock ran ahead would stand still until
// that time has come.
class TimesAhead
{
public:
	// Sets every time in the player's own house that has yet to come to now, and
	// saves it so.
	static void SetRight(Value& document);
};
