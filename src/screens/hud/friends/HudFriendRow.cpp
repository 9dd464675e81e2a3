/*
 * Lays out the neighbours' tiles side by side and shows a window of three to six of them, by
 * screen width. SetupNeighbours throws the old tiles away and builds new ones from the data in
 * FacebookFriends; Scroll then places them and decides which tiles and arrows can be seen. Delete
 * mode is shared by the whole row: it shows the delete button on the neighbours' tiles, and a tap
 * on one of those or a five-second timer ends it.
 */
#include "screens/hud/friends/HudFriendRow.h"

#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "engine/widgets/UIButton.h"
#include "game/play/InPlay.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "platform/base/Members.h"
#include "platform/motion/Timer.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/friends/HudFriendTile.h"
#include "screens/menu/social/AddFriendsMenu.h"

static constexpr int TILE_SPACING = 110;

// What the bar's buttons leave room for.
static int TilesOnScreen(int iWidth) { return iWidth < 930 ? 3 : iWidth <= 960 ? 4 : iWidth < 1136 ? 5 : 6; }

HudFriendRow::HudFriendRow()
	: NUM_TILES_DISPLAYED(TilesOnScreen(GameConfig::SCREEN_W)),
	  m_iFirstX(NUM_TILES_DISPLAYED <= 4 ? 185 : 160)
{
	m_pLeftArrows = AddArrows(m_iFirstX - 46, -1, {"left_arrow", "5flip_arrow", "left_end"});
	// With six tiles the row starts at 160, so the left arrows stand at 114 and the right ones at
	// 160 + 660 - 2 = 818.
	m_pRightArrows = AddArrows(m_iFirstX + NUM_TILES_DISPLAYED * TILE_SPACING - 2, 1,
							   {"right_arrow", "5_arrow", "right_end"});
	addChild(m_pEditing);
	AddButton(m_pEditing, "ADD_01", 36, 12, Bind(this, &HudFriendRow::AddPersonPressed));
	AddButton(m_pEditing, "DELETE_01", 36, 68, Bind(this, &HudFriendRow::DeletePersonPressed));
}

HudFriendRow::~HudFriendRow() = default;

void HudFriendRow::AddButton(Sprite* pHolder, const std::string& sImage, double x, double y,
							 std::function<void()> action)
{
	const std::string sPath = "FriendsBar/" + sImage;
	Ref<UIButton> button =
		New<UIButton>(OnClick(action), sPath, sPath, sPath, UIButtonOptions{.bStrip = false});
	button->setName(sImage);
	button->setPosition(x, y);
	pHolder->addChild(button);
}

// One above the other: a step, five steps, all the way.
Sprite* HudFriendRow::AddArrows(double x, int iDirection, const std::array<const char*, 3>& aImages)
{
	// The last step is larger than a row will be; the clamp in Scroll turns it into a jump to
	// either end.
	constexpr int kaSteps[] = {1, 5, 1'000'000};
	Ref<Sprite> arrows = New<Sprite>();
	for (int i = 0; i < 3; ++i)
		AddButton(arrows, std::string("friends_bar_") + aImages[i], x, 7 + 39 * i,
				  Bind(this, &HudFriendRow::Scroll, iDirection * kaSteps[i]));
	// Hidden until Scroll finds that there is something to scroll to on that side.
	arrows->setVisible(false);
	addChild(arrows);
	return arrows;
}

void HudFriendRow::SetupNeighbours()
{
	RemoveTiles();
	const Value& neighbours = FacebookFriends::Instance()->GetNeighbourData();
	if (neighbours.is_null())
		return;
	// The player's own tile leads only to second homes, so without one it is left out.
	if (Inventory::Instance()->GetNumSecondHomes() > 0)
		AddTile()->SetupMe();
	for (const Value& neighbour : ListOf(neighbours))
		if (TextOf(neighbour, "UserID") != GameConfig::SHOWCASE_NEIGHBOUR_ID) // she has her tile anyway
			AddTile()->SetNeighbour(neighbour);
	AddTile()->SetupShowNeightbour();
	// The tile that offers to add a friend appears only where a place would stay blank and the
	// editing buttons are still there. On a row of six, four neighbours and the showcase make
	// five, so it takes the sixth.
	if (m_pEditing->parent() && std::ssize(m_FriendTiles) < NUM_TILES_DISPLAYED)
		AddTile()->SetAddFriend();
	// Tiles that nobody fills still work: a tap on them opens the menu for adding friends.
	while (std::ssize(m_FriendTiles) < NUM_TILES_DISPLAYED)
		AddTile();
	// A step of zero keeps the place in the row, pulls it back if there are fewer tiles now, and
	// lays out the new ones.
	Scroll(0);
}

void HudFriendRow::EndEditing()
{
	// Must come before the rebuild, which looks at this parent to decide on the tile that adds a
	// friend.
	m_pEditing->removeFromParent();
	SetupNeighbours();
}

HudFriendTile* HudFriendRow::AddTile()
{
	Ref<HudFriendTile> tile = New<HudFriendTile>();
	tile->onDeletePressed = Bind(this, &HudFriendRow::endDeleteMode);
	addChild(tile);
	m_FriendTiles.push_back(tile);
	return tile;
}

void HudFriendRow::RemoveTiles()
{
	// The member is emptied first, so nothing that runs during dispose finds a tile that is
	// already gone.
	for (HudFriendTile* pTile : std::exchange(m_FriendTiles, {}))
		pTile->dispose();
}

HudFriendTile* HudFriendRow::GetNeighbourTile(const std::string& sUserID) const
{
	for (HudFriendTile* pTile : m_FriendTiles)
		if (pTile->IsNeighbour(sUserID))
			return pTile;
	return nullptr;
}

void HudFriendRow::Scroll(int iTiles)
{
	const int iLastStart = std::max(0, int(m_FriendTiles.size()) - NUM_TILES_DISPLAYED);
	// With nine tiles and six places the last start is 3: five steps on from 1 would give 6 and
	// stop at 3.
	m_iTileIndex = std::clamp(m_iTileIndex + iTiles, 0, iLastStart);
	// Tiles scrolled past get negative slots. With an index of 3 the fourth tile has slot 0 and
	// stands at the left edge of the window.
	int iSlot = -m_iTileIndex;
	for (HudFriendTile* pTile : m_FriendTiles) {
		pTile->setVisible(iSlot >= 0 && iSlot < NUM_TILES_DISPLAYED);
		pTile->setPosition(m_iFirstX + 5 + iSlot++ * TILE_SPACING, 35);
	}
	m_pLeftArrows->setVisible(m_iTileIndex > 0);
	m_pRightArrows->setVisible(m_iTileIndex < iLastStart);
}

void HudFriendRow::AddPersonPressed()
{
	if (MayNow(Want::Control))
		RunMenu<AddFriendsMenu>();
}

void HudFriendRow::DeletePersonPressed()
{
	// Stops a timer that still runs from an earlier press; otherwise it would cut the new five
	// seconds short.
	endDeleteMode();
	for (HudFriendTile* pTile : m_FriendTiles)
		pTile->ShowDeleteButton(true);
	m_endDeleteModeCall = Timer::After(5, Bind(this, &HudFriendRow::endDeleteMode));
}

void HudFriendRow::endDeleteMode()
{
	// Runs from the timer, from a tile and from a new press, so there may be no timer to stop.
	if (Ref<Timer> call = std::exchange(m_endDeleteModeCall, nullptr))
		call->stop();
	for (HudFriendTile* pTile : m_FriendTiles)
		pTile->ShowDeleteButton(false);
}
