#pragma once

// The shop of makeovers, pets, energy, coins and services.
// Not built yet: it never opens.
class FunctionalRoomShop : public Single<FunctionalRoomShop>
{
public:
	void Show(const std::string& sTab = "") {}
	void Hide() {}
	void HideTab(const std::string& sTab, bool bHide) {}
	bool IsActive() const { return false; }
};
