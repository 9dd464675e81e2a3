#pragma once

#include "engine/widgets/UIButton.h"

class TextObject;

// One of the wide plates of a profile: an icon, what it does, and perhaps what that costs.
class ProfileButton : public UIButton
{
public:
	static constexpr double kfWidth = 230, kfHeight = 62;

	ProfileButton(const std::string& sText, const std::string& sIcon, std::function<void()> action);

	void SetLabel(const std::string& sText);
	// Below the label: a coin or a jewel of the "hud" sheet, and a text. Without a picture the line goes.
	void SetCost(const std::string& sIcon, const std::string& sText = "");

protected:
	void ShowGreyed(bool bGreyed) override { setAlpha(bGreyed ? 0.35 : 1); }

private:
	Weak<TextObject> m_pLabel, m_pCostText;
	Weak<Sprite> m_pCostIcon;
	std::string m_sCostIcon;
};
