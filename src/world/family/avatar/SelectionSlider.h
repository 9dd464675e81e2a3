#pragma once

#include "engine/sprite/Sprite.h"

// A knob on a bar between two icons. The bar is shared equally among some options, and the owner hears when
// the knob comes to another one.
class SelectionSlider : public Sprite
{
public:
	SelectionSlider(const std::string& sLeftImage, const std::string& sRightImage, const std::string& sSheet,
					std::function<void(int iOption)> onMove, int iOptions);

	void SetNumOptions(int iOptions) { m_numOptions = iOptions; }
	// Tells nobody.
	void SetOption(int iOption);

private:
	void onTouch(display::TouchEvent& event);

	static constexpr double kfTravel = 100;
	std::function<void(int)> m_OnMove;
	int m_numOptions, m_prevOption = -1;
	Ref<Sprite> m_Knob, m_TouchArea;
};
