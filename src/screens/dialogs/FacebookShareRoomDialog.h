#pragma once

#include "screens/dialogs/DialogCard.h"

// Offers to tell the player's friends of a room that was just unlocked, with a gift for those who look.
class FacebookShareRoomDialog : public DialogCard
{
public:
	// The callback comes after either answer. The icon is the address of the story's picture.
	FacebookShareRoomDialog(std::function<void()> onAnswered, const std::string& sText,
							const std::string& sThumbName, const std::string& sRoomName,
							const std::string& sPostIcon);
};
