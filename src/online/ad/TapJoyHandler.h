#pragma once

#include "platform/motion/Timer.h"
#include "platform/partners/OfferService.h"

// The offer wall and the rewarded videos: opens them, and turns what was earned there into jewels. Until the
// service has connected, nothing here does anything.
class TapJoyHandler : public Single<TapJoyHandler>
{
public:
	// The host's, before init.
	void SetService(Ref<OfferService> service) { m_pService = std::move(service); }

	void init();
	void SetupGDPR();
	void CheckMissedCurrency();
	void CheckCurrencyAgain();
	void ShowOfferWall();
	bool HasVideo() const { return m_bVideoAvailable; }
	void LaunchVideo();

private:
	void Connected();
	void ContentCame(const std::string& sPlacement, bool bHasContent);
	void VideoDismissed();
	void RestoreSound();
	void CreditExpected();
	void BalanceCame(int iBalance);
	void Spent();

	Ref<OfferService> m_pService = New<OfferService>();
	Ref<Timer> m_pRechecks;
	int m_iRechecksLeft = 0;
	int m_iPoints = 0; // being spent with the service
	bool m_bEnabled = false, m_bVideoAvailable = false, m_bCheckCurrency = false;
};
