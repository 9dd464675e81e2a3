#pragma once

// The side of the HUD with the tools that move, store and sell furniture.
// Not built yet: the bar never opens.
class HudBuildBar
{
public:
	static constexpr int HUD_BUTTON_MOVE = 0, HUD_BUTTON_STORAGE = 1, HUD_BUTTON_INVENTORY = 2,
						 HUD_BUTTON_SELL = 3;

	void BuildButtonClick() {}
	void HideBuildButtons(bool bEndEditor = true) {}
	void SetButtonEnabled(int iButton, bool bEnabled) {}
};
