#pragma once

#include "screens/menu/BaseMenu.h"

// The advert for the partner app. Its button leads to the store; both ways out are logged and counted.
class CrossPromotionAd : public BaseMenu
{
public:
	static constexpr const char* ksName = "Cross Promotion Ad";

	CrossPromotionAd() : BaseMenu(ksName) {}
	// After it has opened. There is one advert, whatever the number. The callback is for this showing alone.
	void displayAd(int iAdNumber, Action onClosed = {});

private:
	void StorePressed();
	void Leave(const char* pLog);

	Action m_OnClosed;
};
