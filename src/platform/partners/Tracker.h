/*
 * An interface without code of its own: Start takes the settings, and the other two calls send
 * what happens in the game.
 */
#pragma once

#include <string>

#include "platform/base/Single.h"

// The device's line to an analytics service.
class Tracker : public Object
{
public:
	struct Setup
	{
		// A caller names just the settings that differ from these.
		std::string sTrackingID{}, sAppVersion{};
		int iDispatchSeconds = 1;
		bool bAdvertisingID = true, bExceptions = true, bAnonymousAddress = true;
	};

	virtual bool Start(const Setup& setup) = 0;
	virtual void SendEvent(const std::string& sCategory, const std::string& sLabel) = 0;
	virtual void SendScreenView(const std::string& sScreen) = 0;
};
