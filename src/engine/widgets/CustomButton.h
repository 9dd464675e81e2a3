#pragma once

#include "engine/widgets/TouchButton.h"

// A button made of one picture file that fades a little when it is greyed.
class CustomButton : public TouchButton
{
public:
	static constexpr double kfGreyedAlpha = 0.4;

	CustomButton(ClickCallback callback, const std::string& sUp, std::any userData = {});

	bool hitTestPoint(double x, double y, bool bForTouch = false) override
	{
		return Sprite::hitTestPoint(x, y, bForTouch); // which doesn't click
	}

protected:
	bool KeepsThePress() const override { return false; }
	void ShowDown(bool) override {}
	void ShowGreyed(bool bGreyed) override { setAlpha(bGreyed ? kfGreyedAlpha : 1); }
};
