#pragma once

class ShopWindow;

// The shop of the crystal caves: mining machines and TNT.
class CaveRoomShop : public Single<CaveRoomShop>
{
public:
	CaveRoomShop();
	~CaveRoomShop() override;

	// On "Cave", the machines, or on "TNT". While a dialog is active nothing happens.
	void Show(const std::string& sTab = "Cave");
	void Hide();
	bool IsActive() const;

private:
	Weak<ShopWindow> m_pWindow; // this shop outlasts the house; its window goes with the HUD
};
