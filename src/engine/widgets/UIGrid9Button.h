#pragma once

#include "engine/widgets/TouchButton.h"

struct UIGrid9ButtonOptions
{
	double fCentreX = 0;
	double fCentreY = 0;
	double fWidth = 0;
	double fHeight = 0;
	std::any userData{};
	bool bShadow = true;
	double fShadowCorner = 24;
	double fShadowX = 0;
	double fShadowY = 8;
};

// A button of any size, stretched from one picture of a sheet.
class UIGrid9Button : public TouchButton
{
public:
	UIGrid9Button(ClickCallback callback, const std::string& sSheet, const std::string& sImage,
				  const UIGrid9ButtonOptions& options = {});
};
