#pragma once

#include "screens/menu/BaseMenu.h"

class HudAssetBrowser;
class HudAssetBrowserTile;

// The list of the family, the friends and the pets.
// Not built yet: it lists people only, and adds nobody.
class FamilyMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Family Menu";
	FamilyMenu();

	// Shows the friends, and greys the other tabs.
	void SetFriendMenuOnly() {}
	// The same for the pets; a tap on one calls back with its place in the list.
	void SetPetMenuOnly() {}
	void SetPetCallback(std::function<void(int iIndex)> onChosen) {}

	// For the tutorial. The first three hold for the next opening.
	void DisableExitButton(bool bDisable);
	void DisableHomeOwnerTile() { m_bHomeOwnerButtonDisabled = true; }
	void SetAddFriendButtonDisabled() {}
	void DisableAllTiles();

	void Create() override;
	void Destroy() override;

protected:
	~FamilyMenu() override;

private:
	Ref<HudAssetBrowserTile> MakeTile(int iIndex);

	Ref<HudAssetBrowser> m_pBrowser;
	bool m_bExitButtonDisabled = false, m_bHomeOwnerButtonDisabled = false;
};
