#pragma once

#include "engine/sprite/Sprite.h"

// Offers to show the player's friends a picture of somebody of the family.
// Not built yet: it declines by itself as soon as it is shown.
class FacebookSharePhotoDialog : public Sprite
{
public:
	FacebookSharePhotoDialog(std::function<void()> onShared, std::function<void()> onDeclined,
							 const std::string& sText, Ref<Sprite> picture)
	{
		addFrameListener([onDeclined](double) mutable {
			if (onDeclined)
				std::exchange(onDeclined, nullptr)();
		});
	}
};
