/*
 * Tells the player that coins, jewels or energy are lacking, each time with the same dull sound.
 * If coins are short and the caller allows an offer, the ghost proposes to buy exactly the missing
 * number for jewels. For energy he offers the way to the shop instead. Both questions act on the
 * answer in a callback.
 */
#include "screens/ghost/Refusals.h"

#include "data/player/PlayerStats.h"
#include "engine/audio/SoundManager.h"
#include "game/play/InPlay.h"
#include "platform/base/Number.h"
#include "screens/ghost/Ghost.h"
#include "screens/shop/FunctionalRoomShop.h"
#include "screens/shop/Purchase.h"

static constexpr int32_t kiOfferPriceMax = 250;

// Rounded up, so part of a jewel costs a whole one, and capped at 250. If a jewel is worth 100
// coins, 250 coins cost 3 jewels, and 30000 cost 250 instead of 300.
int32_t Refusals::JewelsForCoins(int32_t iCoins)
{
	return std::min(DivideRoundingUp(iCoins, PlayerStats::Instance()->CalculateJewelWorth()),
					kiOfferPriceMax);
}

static std::string OfferText(int32_t iCoinsShort, int32_t iPrice)
{
	if (iCoinsShort == 1)
		return "It looks like you're just one coin short\nWould you like to buy one for one jewel?";
	const std::string sCoins = std::to_string(iCoinsShort);
	return "It looks like you're " + sCoins + " coins short.\nWould you like to buy " + sCoins + " for " +
		   (iPrice == 1 ? "one jewel?" : std::to_string(iPrice) + " jewels?");
}

// The player makes the purchase that was refused again.
static void OfferCoins(int32_t iCoinsShort)
{
	const int32_t iPrice = Refusals::JewelsForCoins(iCoinsShort);
	// The comma makes deliver return true whatever AddCoins gives back.
	const Purchase coins{.price = ShopPrice::Jewels(iPrice),
						 .sReason = "Coins needed bought - " + std::to_string(iCoinsShort),
						 .deliver = [=] { return PlayerStats::Instance()->AddCoins(iCoinsShort), true; }};
	Ghost::Instance()->ShowQuestion(OfferText(iCoinsShort, iPrice),
									[coins](int iAnswer) {
										// The question goes away on either answer, before the
										// purchase is completed.
										Ghost::Instance()->Dismiss();
										if (iAnswer == Ghost::kiArg_Buy)
											coins.Complete();
									},
									{.bBuyMode = true});
}

void Refusals::CoinsMissing(int32_t iCoinsShort, bool bOfferJewels)
{
	if (bOfferJewels)
		OfferCoins(iCoinsShort);
	else
		Ghost::Instance()->ShowText("Sorry, you don't have enough coins to make this purchase.");
	SoundManager::PlaySound("Dud.mp3");
}

void Refusals::JewelsMissing()
{
	SoundManager::PlaySound("Dud.mp3");
	Ghost::Instance()->ShowText("Sorry, you don't have enough jewels to perform this task.");
}

static void EnergyAnswered(int iAnswer)
{
	// Play resumes even if the player declines.
	ReturnToPlay();
	Ghost::Instance()->Dismiss();
	if (iAnswer == Ghost::kiArg_Buy)
		FunctionalRoomShop::Instance()->Show("Energy");
}

void Refusals::EnergyMissing()
{
	Ghost::Instance()->ShowQuestion(
		"You’ll need a little energy to perform this action, but you’ve run out! "
		"Energy recharges over time, but you can also buy some with Quill Jewels.",
		EnergyAnswered, {.bBuyMode = true});
	SoundManager::PlaySound("Dud.mp3");
}

void Refusals::VisitEnergyMissing()
{
	ShowPopup("Not enough visit energy to perform this task. Come back later for more.");
	SoundManager::PlaySound("Dud.mp3");
}
