#pragma once

#include "screens/hud/ControlButton.h"

// The strip along the bottom that lists the neighbours and carries four of the HUD's buttons. On a short
// screen it lies below the edge until its arrow lifts it.
// Not built yet: it has its band, its arrow and its warning, but no neighbours' tiles.
class HudFriendsBar : public Sprite
{
public:
	// Draws it, once the sheets are there.
	void Create();

	// Lifts or lowers it.
	void OnExtendTouch();
	void HideExtendButton(bool bHide);
	// Off line a warning stands where the neighbours were.
	void hideNeighbours(bool bOffline);

	void ExtendForNewPlayers() {}
	void SetupNeighbours() {}
	void AddNewFriends() {}
	void UpdateInteractions(const std::string& sNeighbourID, int iCount, double fTime) {}

private:
	Ref<ControlButton> m_extendButton; // only on short screens
	Ref<display::Node> m_offlineText;
	bool m_bRaised = false;
};
