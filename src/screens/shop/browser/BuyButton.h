#pragma once

#include "engine/widgets/UIButton.h"

struct BuyButtonOptions
{
	std::string sLabel{};
	std::any userData{};
	std::string sUp = "hud/buyButtonUp_1.png", sDown = "hud/buyButtonDown.png",
				sOver = "hud/buyButtonOver.png";
};

// The button at the foot of a tile. It stays lit after its click.
class BuyButton : public UIButton
{
public:
	// Gets the user data and the button's place in its parent; an operation given with Bind takes what it
	// wants of them.
	using Callback = std::function<void(const std::any& userData, double x, double y)>;

	explicit BuyButton(Callback onClick, const BuyButtonOptions& options = {});

private:
	void Clicked(const Callback& onClick, const std::any& userData);
};
