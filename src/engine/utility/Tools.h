#pragma once

#include <string>

#include "platform/display/Image.h"

class BitmapData;
namespace classic {
class Sprite;
}

// Small helpers that many screens share.
class Tools
{
public:
	// Writes down what is in a part of the display.
	static void showChildren(const display::Container* pContainer, int iDepth = 0);

	// A frame of any size; `centre` is the part of the picture that stretches.
	static Ref<display::NineSlice> GenerateGrid9Sprite(BitmapData* pData, const display::Rectangle& centre);
	// The same from a picture of a sheet; something empty when the sheet has none of that name.
	static Ref<display::Node> GenerateGrid9SpriteFromSpriteSheet(const std::string& sSheet,
																 const std::string& sImage,
																 const display::Rectangle& centre);

	// The same for the layers above the picture.
	static Ref<classic::Sprite> GenerateGrid9SpriteFlash(BitmapData* pData, const display::Rectangle& centre);

	// "5 Minutes", "3 Hours", and "2 Days" where days are allowed.
	static std::string GetTimeLeftString(int iMinutes, bool bAllowDays = false);
	// What is left of so many minutes that began at a time in milliseconds since the Unix epoch; below 0 once
	// over.
	static int GetTimeDifferenceInMinutes(double fBegan, int iMinutes);
};
