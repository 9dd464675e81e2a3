#pragma once

#include "engine/sprite/Sprite.h"

// The card that ticks off what has been collected for the party, while the ghost speaks beside it.
class HudTiledItemChecklist : public Sprite
{
public:
	HudTiledItemChecklist(std::string sGhostMessage, const std::vector<std::string>& aIconPaths,
						  const std::vector<std::string>& aNames, const std::vector<bool>& aCollected,
						  double fIconSize, int iColumns);

	// In place of whatever the quests are showing.
	void Show();
	// After a second it pops into colour, and rocks.
	void UnlockItem(int iIndex);

private:
	struct Tile
	{
		Ref<Sprite> picture, name;
	};

	void AddTile(const std::string& sIconPath, const std::string& sName, const Vec2F& vCorner, double fSize);
	static void SetStrength(const Tile& tile, double fShare);
	void Frame(double fSeconds);
	void OkClicked();

	std::string m_sGhostMessage;
	std::vector<Tile> m_aTiles;
	int m_iUnlockItemIndex = -1;
	double m_fShownFor = 0;
	bool m_bClosed = false;
};
