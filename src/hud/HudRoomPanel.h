#pragma once

#include "hud/HudHouseValueButton.h"

class HudManager;
class Room;

// The side of the HUD that hangs under the rent bank in a family room: the room's value, its stars, and the
// buttons that upgrade the room and its bank.
// Not built yet: a family room shows its bank with nothing under it, and nothing is upgraded from here.
class HudRoomPanel
{
public:
	// Every room says so when it is entered.
	void SetRoomData(Room* pRoom);
	void SetupBankUpgrade() {}
	HudHouseValueButton* GetHouseValueButton() const { return m_HouseValueButton; }

protected:
	explicit HudRoomPanel(HudManager& hud) : m_Hud(hud) {}

private:
	HudManager& m_Hud;
	Ref<HudHouseValueButton> m_HouseValueButton = New<HudHouseValueButton>();
};
