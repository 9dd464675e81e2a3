/*
 * Carries a sale from the question to the payment. Ask queues a dialog whose yes runs Complete,
 * and onEnded then hears how it went.
 */
#include "screens/shop/Purchase.h"

#include "data/player/PlayerStats.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "screens/WhatIsOpen.h"
#include "screens/dialogs/PurchaseConfirmationDialog.h"
#include "screens/hud/HudManager.h"

bool Purchase::Affordable() const
{
	// Most goods need their place in the player's own house.
	if (QMR::m_bVisitingMode || (QMR::m_bSecondHomeMode && !bInSecondHome))
		return false;
	PlayerStats* pPlayer = PlayerStats::Instance();
	return price.IsFree() || (price.bJewels ? pPlayer->EnoughPremiumCurrency(price.iAmount)
											: pPlayer->EnoughCoins(price.iAmount, {}, bOfferJewels));
}

// The goods come first: paying saves at once, and that save holds both.
bool Purchase::Complete() const
{
	// The purse is tested again, as it may have changed while the question stood open. That test
	// has to come before deliver, or goods could be handed over unpaid.
	if (!Affordable() || (deliver && !deliver()))
		return false;
	if (price.bJewels && !price.IsFree()) {
		PlayerStats::Instance()->UsePremiumCurrency(price.iAmount, sReason);
		return true;
	}
	if (!price.IsFree())
		PlayerStats::Instance()->UseCoins(price.iAmount, bLogCoins ? sReason : "");
	// Purchases for coins and free ones are saved here; those for jewels have returned above.
	PerformSave();
	return true;
}

bool Purchase::Ask() const
{
	auto answer = [this](bool bYes) {
		// Each answer holds a copy, because the Purchase that asked may be gone by the time the
		// player taps.
		return [purchase = *this, bYes] {
			HudManager::Instance()->RemoveDialog();
			bool bBought = bYes && purchase.Complete();
			if (purchase.onEnded)
				purchase.onEnded(bBought);
		};
	};
	return Ask(answer(true), answer(false));
}

bool Purchase::Ask(std::function<void()> onYes, std::function<void()> onNo) const
{
	HudManager* pHud = HudManager::Instance();
	// MayNow comes first, so that behind another dialog the purse is not tested and the ghost does
	// not speak of it.
	if (!MayNow(Want::TouchWindow) || !Affordable())
		return false;
	Ref<PurchaseConfirmationDialog> question = New<PurchaseConfirmationDialog>(
		sQuestion, price.bJewels, price.iAmount, std::move(onYes), std::move(onNo));
	question->SetToDefaultPosition();
	pHud->QueueDialog(question, {.bAtFront = true, .bShowNow = true});
	return true;
}
