#pragma once

#include "engine/sprite/Sprite.h"
#include "platform/base/ValueFwd.h"

class HudFriendTile;
class Timer;

// The tiles of the friends bar: a window on them with arrows at both ends, and the buttons that add and
// delete neighbours.
class HudFriendRow : public Sprite
{
public:
	HudFriendRow();
	~HudFriendRow() override;

	void SetupNeighbours();
	void RemoveTiles();
	void EndEditing();
	// None for somebody who is no neighbour.
	HudFriendTile* GetNeighbourTile(const std::string& sUserID) const;

private:
	void AddButton(Sprite* pHolder, const std::string& sImage, double x, double y,
				   std::function<void()> action);
	Sprite* AddArrows(double x, int iDirection, const std::array<const char*, 3>& aImages);
	HudFriendTile* AddTile();
	void Scroll(int iTiles);
	void AddPersonPressed();
	void DeletePersonPressed();
	void endDeleteMode();

	const int NUM_TILES_DISPLAYED, m_iFirstX;
	Ref<Sprite> m_pEditing = New<Sprite>(); // the buttons that add and delete neighbours
	std::vector<Ref<HudFriendTile>> m_FriendTiles;
	int m_iTileIndex = 0;
	Sprite *m_pLeftArrows = nullptr, *m_pRightArrows = nullptr;
	Ref<Timer> m_endDeleteModeCall;
};
