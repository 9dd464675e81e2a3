#pragma once

#include "engine/widgets/TouchButton.h"

// A button of any size, stretched from one picture of a sheet.
class UIGrid9Button : public TouchButton
{
public:
	UIGrid9Button(ClickCallback callback, const std::string& sSheet, const std::string& sImage,
				  double fCentreX, double fCentreY, double fWidth, double fHeight, std::any userData = {},
				  bool bShadow = true, double fShadowCorner = 24, double fShadowX = 0, double fShadowY = 8);
};
