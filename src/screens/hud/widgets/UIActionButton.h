#pragma once

#include "engine/widgets/TouchButton.h"

// A framed tile with a picture and a caption: the room editor's actions. It lights up when it was touched,
// until its owner puts it out, and takes no touches while the HUD is busy with something modal.
class UIActionButton : public TouchButton
{
public:
	UIActionButton(ClickCallback callback, const std::string& sSheet, const std::string& sImage,
				   const std::string& sCaption);

	void SetSelected(bool bSelected);

protected:
	bool IgnoresTouches() const override;
	void MouseUpHandler(const display::Point& release) override;
	void ShowDown(bool) override {}

private:
	Ref<ColouredPoly> m_bgHighlight, m_overHighlight;
};
