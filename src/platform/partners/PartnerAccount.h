#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "platform/base/Object.h"

// The player's account at the service that the game shares with its partner app.
class PartnerAccount : public Object
{
public:
	struct Record
	{
		std::string sID{}, sError{};
		bool bHasApp = false;
		uint32_t uiComplete = 0, uiClaimed = 0; // a bit for each task
		std::string sAwards{};					// the jewels for each task, with commas between
	};

	virtual void Fetch(std::function<void(const Record&)> onRecord) = 0;
	virtual void SaveClaimed(const std::string& sBits, std::function<void()> onStored) = 0;
};
