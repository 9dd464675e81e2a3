#pragma once

#include "screens/menu/BaseMenu.h"

// The house at a glance: its name, its value and its rooms.
// Not built yet: it has only the way to the living room.
class HouseMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "House Menu";
	HouseMenu() : BaseMenu(ksName) {}

	void Create() override;
	static constexpr bool kbCanRename = false;
	void EditHouseNameClick() {}

	// For the tutorial; they hold for the next opening.
	void DisableExitButton(bool bDisable) { m_bExitButtonDisabled = bDisable; }
	void DisableLivingRoomButton(bool bDisable);

private:
	void GoToLivingRoom();

	Weak<TouchButton> m_pLivingRoomTile;
	bool m_bExitButtonDisabled = false, m_bDisableLivingRoomTile = false;
};
