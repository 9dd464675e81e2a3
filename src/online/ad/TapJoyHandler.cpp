/*
 * Connects to the offer service, shows its wall and videos with the game's sound muted, and turns
 * the balance earned there into jewels. A video is requested on connecting and again after one is
 * dismissed, so that it is known beforehand whether one can be shown. Crediting takes two steps:
 * BalanceCame has the balance spent with the service, and Spent then pays the jewels, with
 * m_iPoints holding the amount in between.
 */
#include "online/ad/TapJoyHandler.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/audio/SoundManager.h"
#include "online/ad/PartnerSettings.h"
#include "online/analytics/AnalyticsManager.h"

void TapJoyHandler::init()
{
	const std::string& sKey = PartnerSettings::Instance()->m_sOfferKey;
	if (m_bEnabled || sKey.empty())
		return;
	m_pService->Connect(sKey, {.onConnected = Bind(this, &TapJoyHandler::Connected),
							   .onContent = Bind(this, &TapJoyHandler::ContentCame),
							   .onVideoDismissed = Bind(this, &TapJoyHandler::VideoDismissed),
							   .onWallDismissed = Bind(this, &TapJoyHandler::RestoreSound),
							   .onCreditExpected = Bind(this, &TapJoyHandler::CreditExpected),
							   .onBalance = Bind(this, &TapJoyHandler::BalanceCame),
							   .onSpent = Bind(this, &TapJoyHandler::Spent)});
}

void TapJoyHandler::Connected()
{
	m_bEnabled = true;
	m_pService->RequestContent(OfferService::ksVideo);
}

void TapJoyHandler::SetupGDPR()
{
	constexpr int kiOptedIn = 2;
	if (m_bEnabled)
		m_pService->SetConsent(
			Inventory::Instance()->GetNumItem(InventoryItem::kiPersonalisedAds) == kiOptedIn ? "1" : "0");
}

// ---- Showing

void TapJoyHandler::ShowOfferWall()
{
	if (!m_bEnabled)
		return;
	AnalyticsManager::Instance()->TrackEvent("Open TapJoy Offer Wall");
	SoundManager::Mute(true);
	// Only requests the wall: ContentCame shows it, or turns the sound back on if there is none.
	m_pService->RequestContent(OfferService::ksWall);
}

void TapJoyHandler::LaunchVideo()
{
	if (!m_bEnabled)
		return;
	AnalyticsManager::Instance()->TrackEvent("Open TapJoy Video Ad");
	if (!m_bVideoAvailable)
		return;
	SoundManager::Mute(true);
	m_pService->ShowContent(OfferService::ksVideo);
}

void TapJoyHandler::ContentCame(const std::string& sPlacement, bool bHasContent)
{
	// The answer for a video is just noted, since it was requested ahead of time. Other content
	// was asked for by the player and opens at once.
	if (sPlacement == OfferService::ksVideo)
		m_bVideoAvailable = bHasContent;
	else if (bHasContent)
		m_pService->ShowContent(sPlacement);
	else
		RestoreSound();
}

void TapJoyHandler::VideoDismissed()
{
	RestoreSound();
	// The video is used up, so HasVideo stays false until the new request is answered.
	m_bVideoAvailable = false;
	m_pService->RequestContent(OfferService::ksVideo);
}

void TapJoyHandler::RestoreSound() { SoundManager::Mute(false); }

// ---- Crediting

void TapJoyHandler::CheckMissedCurrency()
{
	if (m_bEnabled)
		m_pService->AskBalance();
}

void TapJoyHandler::CreditExpected()
{
	m_bCheckCurrency = true;
	m_pService->AskBalance();
}

void TapJoyHandler::CheckCurrencyAgain()
{
	// The last tick stops the timer but still asks once more. The stopped timer stays in
	// m_pRechecks, which keeps an empty answer from starting another round.
	if (m_pRechecks && --m_iRechecksLeft == 0)
		m_pRechecks->stop();
	CheckMissedCurrency();
}

void TapJoyHandler::BalanceCame(int iBalance)
{
	constexpr int kiRecheckSeconds = 5, kiRechecks = 60;
	if (m_iPoints > 0)
		return; // it still holds what is being spent
	if (iBalance > 0) {
		// Set before Spend, because Spent pays from it, and while it is above zero a further
		// balance answer is ignored and not counted twice.
		m_iPoints = iBalance;
		m_bCheckCurrency = false;
		if (Ref<Timer> rechecks = std::exchange(m_pRechecks, nullptr))
			rechecks->stop();
		m_pService->Spend(iBalance);
	} else if (m_bCheckCurrency && !m_pRechecks) {
		// A credit was announced but has not arrived: ask every 5 seconds, 60 times, so for about
		// five minutes.
		m_iRechecksLeft = kiRechecks;
		m_pRechecks = Timer::Every(kiRecheckSeconds, Bind(this, &TapJoyHandler::CheckCurrencyAgain));
	}
}

void TapJoyHandler::Spent()
{
	// The amount is zeroed as it is paid, so a repeated answer pays nothing and the next balance
	// can be taken.
	if (m_iPoints > 0)
		PlayerStats::Instance()->AddPremiumCurrency(std::exchange(m_iPoints, 0), "TapJoy Reward Jewels");
}
