/*
 * Shows an information box through SDL, without a parent window.
 */
#include "platform/device/SystemAlert.h"

#include <SDL.h>

void ShowSystemAlert(const char* sTitle, const char* sMessage)
{
	SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, sTitle, sMessage, nullptr);
}
