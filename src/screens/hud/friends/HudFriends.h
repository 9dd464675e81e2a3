#pragma once

#include "platform/base/ValueFwd.h"
#include "screens/hud/friends/HudFriendsBar.h"

// The side of the HUD that keeps the friends bar, and on a visit the way home and the help that is left.
class HudFriends
{
public:
	HudFriendsBar* GetFriendsBar() const { return m_friendsBar; }
	// The bar is hidden until the player is past the first lessons.
	void EnableFriends() { m_friendsBar->setVisible(true); }
	// For the camera.
	void ShowFacebookFriendsBar();
	void HideFacebookFriendsBar();
	void SetupFriendsBar() { m_friendsBar->SetupNeighbours(); }
	void SetNeighbourStats(const Value& stats) { m_friendsBar->SetNeighbourStats(stats); }
	void HideFriendsButtons(bool bHide) { m_friendsBar->HideButtons(bHide); }
	// At logout.
	void DestroyFriends();

	// The way home takes the place of the bar's four buttons; in a neighbour's home the help that is left
	// too.
	void EnableSecondHomeMode(bool bOn, bool bNeighbourHome = false);
	void EnableHomeButton(bool bEnabled);
	void RemoveHomeButton();

protected:
	Ref<HudFriendsBar> m_friendsBar = New<HudFriendsBar>();

private:
	Weak<Sprite> m_GoHomeButton, m_NeighbourActions;
};
