#pragma once

#include "screens/menu/BaseMenu.h"

// Shows what a chest of the caves holds; its OK pays it.
class TreasureRewardPopup : public BaseMenu
{
public:
	static constexpr const char* ksName = "Treasure Popup";
	TreasureRewardPopup() : BaseMenu(ksName) {}

	void Create() override;
	void SetupForRoom(int iChamber, Action onCollected = {});

private:
	void Collect();

	int m_roomID = 0;
	Action m_collectCallback;
};
