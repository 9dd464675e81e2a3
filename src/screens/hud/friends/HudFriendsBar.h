#pragma once

#include "platform/base/ValueFwd.h"
#include "screens/hud/widgets/ControlButton.h"

class HudFriendRow;

// The strip along the bottom that lists the neighbours and carries four of the HUD's buttons. On a short
// screen it lies below the edge until its arrow lifts it.
class HudFriendsBar : public Sprite
{
public:
	HudFriendsBar();
	~HudFriendsBar() override;

	// Draws it, once the sheets are there.
	void Create();
	void Destroy();

	// Lifts or lowers it.
	void OnExtendTouch();
	void Lower();
	// A place on the screen that lies behind it while it is raised.
	bool Covers(const display::Point& place) const;
	void HideExtendButton(bool bHide);
	// Down, and without its arrow, for as long as something else needs its place.
	void HoldDown(bool bHold);
	// Lifts it and lets the arrow bob, until a beginner has found the arrow three times.
	void ExtendForNewPlayers();

	// The tiles with their arrows and buttons.
	void HideButtons(bool bHide);
	// Off line a warning stands where the neighbours were.
	void hideNeighbours(bool bOffline);

	void SetupNeighbours();
	void AddNewFriends() { SetupNeighbours(); }
	// Neighbours are only visited from now on, neither added nor deleted.
	void EndEditing();
	void SetNeighbourStats(const Value& stats);
	void UpdateInteractions(const std::string& sNeighbourID, int iCount, double fTime);

private:
	void ShowArrow();
	void Bob(double fSeconds);
	void ShowRowOrWarning();

	Ref<HudFriendRow> m_row;
	Ref<ControlButton> m_extendButton; // only on short screens
	Ref<display::Node> m_offlineText;
	std::optional<double> m_fBobbedFor; // seconds
	bool m_bRaised = false, m_bHeldDown = false, m_bArrowHidden = false, m_bRowHidden = false,
		 m_bOffline = false;
};
