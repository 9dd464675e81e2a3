#pragma once

#include "screens/menu/BaseMenu.h"

// The choice between the offer wall and, if one is ready, a rewarded video. The jewels come later.
class FreeJewelsMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Free Jewels Menu";

	FreeJewelsMenu() : BaseMenu(ksName) {}
	void Create() override;

private:
	void AddChoice(const char* pPicture, const MenuButton& button, double fMiddle);
	void OfferTouched();
	void VideoTouched();
};
