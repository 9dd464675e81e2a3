#pragma once

#include "screens/menu/BaseMenu.h"

// Thanks the player for all the help of one visit, and pays for it whichever way it is closed.
class ShareNeighbour : public BaseMenu
{
public:
	static constexpr const char* ksName = "Share Neighbour";
	ShareNeighbour() : BaseMenu(ksName) {}

	void Create() override;
	void Show() override;
	void Exit() override;

private:
	void AddRewards();
	void Share();
	void Pay();

	int m_iCoins = 0;
	bool m_bGiveTickets = false;
};
