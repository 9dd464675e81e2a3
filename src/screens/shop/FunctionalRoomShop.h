#pragma once

#include "screens/hud/HudManager.h"

// The shop of makeovers, pets, energy, coins and services.
// Not built yet: it closes as soon as it is opened, which brings the buttons back.
class FunctionalRoomShop : public Single<FunctionalRoomShop>
{
public:
	void Show(const std::string& sTab = "", bool bBounceIn = false) { HudManager::Instance()->ShowButtons(); }
	void Hide() {}
	void HideTab(const std::string& sTab, bool bHide) {}
	bool IsActive() const { return false; }
};
