#include "platform/device/Device.h"

#include <SDL.h>

Device::Platform Device::GetPlatform()
{
	std::string sName = SDL_GetPlatform();
	return sName == "iOS" ? Platform::IOS : sName == "Android" ? Platform::Android : Platform::Desktop;
}
