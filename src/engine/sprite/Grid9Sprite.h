#pragma once

#include "engine/sprite/Sprite.h"
#include "platform/display/Image.h"

// A frame of any size made from one picture: its corners stay as they are drawn, its edges and its centre
// stretch. Panels, dialogs, speech bubbles and buttons stand on one.
class Grid9Sprite : public Sprite
{
public:
	// A width or height of 0 is the picture's own, a centre of 0 its middle. With a path the picture comes
	// from the pictures that are already loaded, and the centre is taken as it is.
	Grid9Sprite(const std::string& sSheet, const std::string& sImage, double fWidth = 0, double fHeight = 0,
				double fCentreX = 0, double fCentreY = 0, const std::string& sBitmapPath = "");

	void SetImage(const std::string& sSheet, const std::string& sImage, double fWidth = 0, double fHeight = 0,
				  double fCentreX = 0, double fCentreY = 0);
	void SetWidth(double fWidth);
	void SetHeight(double fHeight);
	void Destroy() { dispose(); }

private:
	void Show(Ref<display::NineSlice> image, double fWidth, double fHeight);
	Ref<display::NineSlice> m_grid9Sprite;
};
