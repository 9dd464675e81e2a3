#pragma once

#include "screens/hud/HudManager.h"

// The shop of the crystal caves: TNT and mining machines.
// Not built yet: it closes as soon as it is opened, which brings its button back.
class CaveRoomShop : public Single<CaveRoomShop>
{
public:
	void Show(const std::string& sTab = "", bool bBounceIn = false)
	{
		HudManager::Instance()->HideAllButShopButtons();
	}
};
