#pragma once

#include "platform/base/ValueFwd.h"
#include "screens/hud/friends/HudFriendsBar.h"

// The side of the HUD that keeps the friends bar, and on a visit the way home and the help that is left.
// Not built yet: the bar lists nobody, so there are no visits to come home from.
class HudFriends
{
public:
	HudFriendsBar* GetFriendsBar() const { return m_friendsBar; }
	// The bar is hidden until the player is past the first lessons.
	void EnableFriends() { m_friendsBar->setVisible(true); }
	void SetupFriendsBar() {}
	void SetNeighbourStats(const Value& stats) {}
	void HideFriendsButtons(bool bHide) {}
	void DestroyFriends() {}

protected:
	Ref<HudFriendsBar> m_friendsBar = New<HudFriendsBar>();
};
