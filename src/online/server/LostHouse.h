#pragma once

#include <string>

// What is left of a house that can't be played any more is never deleted or written over: it goes into a
// folder of its own in the storage, for whoever can mend it.
class LostHouse
{
public:
	// Whether the service inside the game has kept a house here before, so that its file must be there.
	static bool StoreIsExpected();
	static void ExpectStore();

	// The service must have let go of the file. False when it could not be moved; the journal then stays too.
	static bool SetStoreAndJournalAside();
	static void SetJournalAside();
	// The name of one that isn't there yet.
	static std::string NewFolder();
};
