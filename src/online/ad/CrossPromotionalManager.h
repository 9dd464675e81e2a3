#pragma once

#include "engine/utility/Bitset.h"

// The advert for the partner app, and the jewels for tasks done there.
class CrossPromotionalManager : public Single<CrossPromotionalManager>
{
public:
	void SetActive(bool bActive) { m_bActive = bActive; }
	// Not for a player who has the app already.
	bool IsActive() const;
	void SetUserID(double fUser);
	void ShowCrossPromoAd() { ShowInterstitialAd({}); }
	void ShowInterstitialAd(std::function<void()> onClosed);

	// A bit for each task.
	void SetPondData(const Bitset& complete) { m_uiComplete = complete.GetRawData(); }
	void SetClaimedData(const Bitset& claimed) { m_uiClaimed = claimed.GetRawData(); }
	void SetAwardData(const std::string& sAwards);
	bool CheckRewards() const;
	void AwardPondTask();

private:
	uint32_t Owed() const;
	int32_t AwardFor(uint32_t uiTasks) const;
	void Pay(uint32_t uiTasks);

	std::vector<int32_t> m_aAwards;
	uint32_t m_uiComplete = 0, m_uiClaimed = 0;
	int m_iAdID = 0;
	bool m_bActive = true;
};
