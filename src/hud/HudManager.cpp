/*
 * Makes text formats in the game's font and text fields that let touches pass.
 */
#include "hud/HudManager.h"

#include "asset/AssetManager.h"
#include "graphics/TextField.h"

TextFormat HudManager::Format(double fSize, uint32_t uiColour, const std::string& sAlign)
{
	TextFormat format;
	// A font that cannot be had leaves the name empty, and the format is still returned.
	format.font = AssetManager::Instance()->RequestFont("ERASBD.TTF").value_or("");
	format.size = fSize;
	format.colour = uiColour;
	format.align = sAlign;
	return format;
}

Ref<TextField> HudManager::CreateTextField(const std::string& sText, double fWidth, double fHeight,
										   const TextFormat& format)
{
	Ref<TextField> field = New<TextField>(fWidth, fHeight);
	// Set before the text, so that the text takes on this format.
	field->setDefaultTextFormat(format);
	field->setText(sText);
	field->setTouchable(false);
	return field;
}
