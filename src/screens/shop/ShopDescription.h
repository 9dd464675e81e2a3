#pragma once

#include "screens/shop/Purchase.h"

class HudAssetBrowserTile;
class ShopWindow;

// One thing on sale. Its tile shows what is given here from top to bottom; the picture takes the room that is
// left.
struct ShopRow
{
	std::string sName{};
	std::string sPicture{}, sSheet{}; // without a sheet it is a file
	bool bServerPicture = false;	  // fetched when the device lacks it
	int iXP = 0;					  // a star above the picture
	std::string sTimeActive{};
	std::string sDescription{};
	std::string sStatus{};			  // "Owned", where a price would be
	std::vector<ShopPrice> aPrices{}; // none: that of the purchase
	std::string sFootnote{};
	bool bAskedFor = false; // its tab opens on the page with the first of these

	int iUnlockLevel = 0; // counted from 0
	int iUnlockID = -1;	  // with one it can be unlocked early
	std::string sLock{};  // locked with these words, whatever the level

	// A tap asks this first, and the ghost says what it answers. With nothing to say the purchase begins.
	std::function<std::string()> refusal{};
	std::optional<Purchase> purchase{};
	std::function<void(ShopWindow&)> onTap{};			  // in place of that
	std::function<void(HudAssetBrowserTile&)> decorate{}; // for what else the tile shows
};

struct ShopTab
{
	std::string sName{}, sIcon{};
	std::string sTitle{};		 // the window's, while this tab is in front; else the shop's own
	int iColumns = 5, iRows = 2; // the tiles share the folder
	// Asked each time the tab comes to the front.
	std::function<std::vector<ShopRow>()> rows{};
};

struct ShopDescription
{
	std::string sTitle{};
	std::vector<ShopTab> aTabs{};
	bool bOnePurchase = false;		  // it closes with the first
	std::function<void()> onClosed{}; // brings the HUD's buttons back
};
