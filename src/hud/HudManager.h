#pragma once

#include "platform/text/TextFormat.h"
#include "sprite/Sprite.h"

class TextField;

// Everything that lies over the house: the bars, the icons, the dialogs.
class HudManager : public Single<HudManager, Sprite>
{
public:
	// Something modal is on the screen.
	bool IsShowingDialogue(bool bIgnoreMenusAndBrowsers = false) const { return false; }
	// The scrapbook, the room editor or the camera is on the screen.
	bool OptionsShowing(bool bIgnoreEditor = false) const { return false; }

	// The game's font.
	static TextFormat Format(double fSize, uint32_t uiColour, const std::string& sAlign = "center");
	// A short text that takes no touches.
	static Ref<TextField> CreateTextField(const std::string& sText, double fWidth, double fHeight,
										  const TextFormat& format);
};
