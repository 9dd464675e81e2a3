#pragma once

#include "screens/hud/widgets/HudHouseValueButton.h"

class HudManager;
class Room;
class RoomPanel;
struct ShopPrice;

// The side of the HUD that serves a family room of the player's own: it lets the room's panel down from under
// the rent bank, and asks before the room or its bank is upgraded.
class HudRoomPanel
{
public:
	// Every room says so when it is entered.
	void SetRoomData(Room* pRoom);
	// From now on the bank has a plus, as long as it can grow.
	void SetupBankUpgrade();
	void UpgradeBankClicked();
	// In jewels.
	int GetBankUpgradeCost() const;
	// None before the HUD is initialised.
	HudHouseValueButton* GetHouseValueButton() const { return m_HouseValueButton; }

protected:
	explicit HudRoomPanel(HudManager& hud);
	~HudRoomPanel();
	void SetupRoomPanel();
	void TickRoomPanel();

private:
	// What YES does, to the room that was asked about: the view may have gone elsewhere meanwhile.
	using Deed = void (HudRoomPanel::*)(Room&);

	bool CanAsk() const;
	void ShowRoomUpgradeConfirmationDialog();
	void ShowSkipRoomUpgradeConfirmationDialog();
	void Ask(const std::string& sQuestion, const ShopPrice& price, Deed pOnYes);
	void BeginQuestion(Sprite* pDialog);
	void EndQuestion();
	void Confirm(Deed pDeed, const Weak<Room>& room);
	void ConfirmRoomUpgrade(Room& room);
	void ConfirmRoomUpgradeSkip(Room& room);
	void ConfirmBankUpgrade(Room& room);
	void UpdateBankUpgradeButton();

	HudManager& m_Hud;
	Ref<RoomPanel> roomPanel;
	Ref<HudHouseValueButton> m_HouseValueButton;
	bool m_bAsking = false; // until YES or NO
};
