#pragma once

#include "world/house/special/SpecialRoom.h"

class HouseCleaner;

// The entrance hall, where parties are held and the household's helpers wait.
// Not built yet: it stands empty, and no party starts.
class Hall : public SpecialRoom
{
public:
	Hall(uint32_t uiID, const std::string& sName, int iType);

	void StartParty() {}
	void RevealRadio() {}

	HouseCleaner* GetHouseCleaner() const { return nullptr; }
	void AddHouseCleaner(double fSeconds) {}
	void RemoveHouseCleaner() {}
};
