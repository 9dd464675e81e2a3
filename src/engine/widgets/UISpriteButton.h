#pragma once

#include "engine/widgets/TouchButton.h"

struct UISpriteButtonOptions
{
	std::any userData{};
	bool bShadow = true;
	double fShadowCorner = 24;
	double fShadowX = 0;
	double fShadowY = 8;
};

// A button made of one picture of a sheet, such as the close cross of a menu. With a shadow it sinks onto it.
class UISpriteButton : public TouchButton
{
public:
	UISpriteButton(ClickCallback callback, const std::string& sSheet, const std::string& sImage,
				   const UISpriteButtonOptions& options = {});
};
