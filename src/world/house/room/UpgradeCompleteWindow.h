#pragma once

#include "engine/sprite/SpriteContainer.h"

class Room;

// Tells the player whose room has grown, and offers to take them there. The room must have an owner.
class UpgradeCompleteWindow : public SpriteContainer
{
public:
	explicit UpgradeCompleteWindow(Room& room);

private:
	void AddPicture();
	void AddButton(const std::string& sLabel, int x, void (UpgradeCompleteWindow::*pClicked)());
	void UpgradeCompleteGotoRoom();
	void UpgradeCompleteDismiss();

	Weak<Room> m_Room;
};
