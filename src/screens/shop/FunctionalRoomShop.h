#pragma once

#include <set>

class ShopWindow;

// The shop of the house: makeovers, furniture, pets, energy and coins, second homes, staff and garden
// supplies. It picks the tabs that suit the room; what they sell is in goods/.
class FunctionalRoomShop : public Single<FunctionalRoomShop>
{
public:
	FunctionalRoomShop();
	~FunctionalRoomShop() override;

	// On that tab: "Energy", "Services", "Spray", "XPCollector", "RentCollector". Without one, on the tab
	// that suits the room. While a dialog is active nothing happens.
	void Show(const std::string& sTab = "");
	void Hide();
	// From the next Show on.
	void HideTab(const std::string& sTab, bool bHide);
	// It is on the screen; while it asks its question it is not.
	bool IsActive() const;
	// That of the last visit.
	ShopWindow* GetWindow() const { return m_pWindow; }

private:
	Ref<ShopWindow> m_pWindow;
	std::set<std::string> m_aHiddenTabs;
};
