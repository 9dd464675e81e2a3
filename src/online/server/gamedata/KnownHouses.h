#pragma once

#include "platform/base/Value.h"

// What this device remembers of the houses that it has opened. Every service counts its houses from the
// start, so the number alone doesn't say which one is meant: the service's address belongs to it. On a
// service that others share, each sign-in also leaves a new mark with the house. By those that were seen here
// the house is known again when the service has moved, and whether somebody else has played there since.
class KnownHouses
{
public:
	// As they are kept on the device.
	KnownHouses();

	bool Knows(const std::string& sMark) const;
	// They are marks of one house, which had them in this order.
	bool CameBefore(const std::string& sEarlier, const std::string& sLater) const;
	// The player's house is about to get this one in place of GameConfig::LAST_DEVICE_ID.
	void GetsMark(const std::string& sMark);

	// Those that the player's house was given, oldest first, until the service has answered the newest.
	// Before them stands how it was called then.
	std::vector<std::string> GetNames() const;
	void KeepNames(const std::vector<std::string>& aNames);

private:
	void Write() const;

	Value m_Houses; // {"8 wss://…": {"marks": […], "names": […]}}
};
