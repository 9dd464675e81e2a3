#pragma once

#include "engine/sprite/Sprite.h"

// Offers to tell the player's friends of a room that was just unlocked.
// Not built yet: it declines by itself as soon as it is shown.
class FacebookShareRoomDialog : public Sprite
{
public:
	static constexpr int DIALOG_STYLE_LEFT = 0, DIALOG_STYLE_CENTER = 1;

	FacebookShareRoomDialog(std::function<void()> onShared, std::function<void()> onDeclined,
							const std::string& sText, const std::string& sThumbName,
							const std::string& sRoomName, const std::string& sPostIcon)
	{
		addFrameListener([onDeclined](double) mutable {
			if (onDeclined)
				std::exchange(onDeclined, nullptr)();
		});
	}
	void SetDialogStyle(int iStyle) {}
};
