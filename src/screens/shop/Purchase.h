#pragma once

#include "screens/shop/ShopPrice.h"

// One thing being bought, paid once or not at all. Whoever sells anything describes it so, and then calls
// Ask, or Complete if the player has agreed in another way. docs/shops.md shows it at work.
struct Purchase
{
	std::string sQuestion{}; // "Are you sure you wish to buy a Butler?"
	ShopPrice price{};
	std::string sReason{};		// the service keeps it with the jewels spent
	bool bLogCoins = false;		// and with this also logs it for coins
	bool bOfferJewels = true;	// missing coins are offered for jewels
	bool bInSecondHome = false; // it needs no place in the house, and is sold there too
	// Hands the goods over. False when it could not; then nothing is paid.
	std::function<bool()> deliver{};
	// After Ask, when the question has left the screen and all is paid and saved, or not.
	std::function<void(bool bBought)> onEnded{};

	// When the purse does not reach, the ghost says so.
	bool Affordable() const;
	// Tests the purse, hands over, pays and saves.
	bool Complete() const;
	// Tests the purse and puts the question; a yes completes it. False when nothing was asked, as behind
	// another dialog or the ghost.
	bool Ask() const;
	// The same with answers of the caller's own, which have to remove the dialog and complete the purchase.
	bool Ask(std::function<void()> onYes, std::function<void()> onNo) const;
};
