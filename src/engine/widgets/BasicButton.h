#pragma once

#include "engine/graphics/TextField.h"
#include "engine/widgets/TouchButton.h"

// A plain text that can be clicked. Only the end of a touch is its own: the beginning also reaches what lies
// behind.
class BasicButton : public Sprite
{
public:
	static constexpr double kfGreyedAlpha = 0.4;
	static constexpr int kiFontSize = 18;

	// User data of 0 counts as none here, though not in SetUserData.
	BasicButton(const std::string& sLabel, ClickCallback callback, double fWidth = 150, double fHeight = 40,
				std::any userData = {});

	void SetUserData(std::any userData) { userdata = std::move(userData); }
	void SetIsGreyed(bool bGreyed);
	void Destroy() { m_text->removeFromParent(); }

	const Ref<TextField> m_text;

private:
	void onTouch(display::TouchEvent& event);

	ClickCallback clickCallback;
	std::any userdata;
	bool m_bIsGreyed = false;
};
