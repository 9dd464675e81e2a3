#pragma once

#include "engine/sprite/Sprite.h"

// The card that ticks off what has been collected for the party.
// Not built yet: it never shows.
class HudTiledItemChecklist : public Sprite
{
public:
	HudTiledItemChecklist(const std::string& sGhostMessage, const std::vector<std::string>& aIconPaths,
						  const std::vector<std::string>& aNames, const std::vector<bool>& aCollected,
						  double fIconSize, int iColumns)
	{}
	void Show() {}
	void UnlockItem(int iIndex) {}
};
