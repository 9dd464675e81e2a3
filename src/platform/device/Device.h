#pragma once

#include <string>

// What the game asks of the device that it runs on.
class Device
{
public:
	enum class Platform
	{
		Desktop,
		Android,
		IOS,
	};
	static Platform GetPlatform();
};
