#pragma once

#include <optional>
#include <string>
#include <vector>

#include "platform/display/Geometry.h"

// A text that the player can read now, and where it stands on the stage.
struct ShownText
{
	std::string sText;
	display::Rectangle Where;
};

// From the back to the front.
std::vector<ShownText> ShownTexts();
// The frontmost one that is this text, or else holds it; line breaks read as spaces, large and small letters
// alike.
const ShownText* FindText(const std::vector<ShownText>& aTexts, const std::string& sText);

// Where the foremost thing of that name shows on the stage; none when it is hidden or off the screen.
std::optional<display::Rectangle> FindThing(const std::string& sName);
