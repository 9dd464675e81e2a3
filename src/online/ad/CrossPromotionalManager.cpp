/*
 * Works out which tasks in the partner app are still to be paid, pays them in jewels, and opens
 * the advert for that app. Bit i of a mask, entry i of the awards and inventory item
 * kiCrossPromoRewardStart + i all belong to the same task. AwardPondTask announces the sum and
 * sends the claim; Pay follows when the claim has been stored.
 */
#include "online/ad/CrossPromotionalManager.h"

#include <sstream>

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "game/play/InPlay.h"
#include "online/ad/PlayfabManager.h"
#include "platform/base/Number.h"
#include "screens/ghost/Ghost.h"
#include "screens/menu/jewels/CrossPromotionAd.h"

bool CrossPromotionalManager::IsActive() const
{
	return m_bActive && !PlayfabManager::Instance()->HasPondle();
}

void CrossPromotionalManager::SetUserID(double fUser)
{
	// Keeps the last digit before the decimal point: 1234 gives 4 and -25 gives 5. The remainder
	// is taken as a double, since a large id would not fit an int.
	m_iAdID = std::isfinite(fUser) ? int(std::fmod(std::abs(fUser), 10)) : 0;
}

void CrossPromotionalManager::ShowInterstitialAd(std::function<void()> onClosed)
{
	// When no advert opens, the callback still runs, so whoever waits for it goes on.
	if (auto* pAd = RunMenu<CrossPromotionAd>())
		pAd->displayAd(m_iAdID, std::move(onClosed));
	else if (onClosed)
		onClosed();
}

void CrossPromotionalManager::SetAwardData(const std::string& sAwards)
{
	m_aAwards.clear();
	std::istringstream awards(sAwards);
	// An empty entry counts as 0 and keeps its place: "10,,5" gives 10, 0 and 5, so later awards
	// still match their tasks.
	for (std::string sAward; std::getline(awards, sAward, ',');)
		m_aAwards.push_back(ClampToInt32(int64_t(std::strtoll(sAward.c_str(), nullptr, 10))));
}

uint32_t CrossPromotionalManager::Owed() const
{
	// With tasks 0, 1 and 2 complete (7) and task 0 claimed (1), 6 remains; if the item for task 1
	// is held, 4 is owed.
	uint32_t uiOwed = m_uiComplete & ~m_uiClaimed;
	for (int i = 0; i < Bitset::kiMaxBits; i++)
		if (Inventory::Instance()->HasItem(InventoryItem::kiCrossPromoRewardStart + i))
			uiOwed &= ~(1u << i);
	return uiOwed;
}

int32_t CrossPromotionalManager::AwardFor(uint32_t uiTasks) const
{
	// Summed in 64 bits, so that the total is clamped at the end instead of overflowing on the
	// way.
	int64_t iSum = 0;
	for (int i = 0; i < Bitset::kiMaxBits && i < std::ssize(m_aAwards); i++)
		if (uiTasks >> i & 1)
			iSum += m_aAwards[i];
	return ClampToInt32(iSum);
}

bool CrossPromotionalManager::CheckRewards() const
{
	return PlayfabManager::Instance()->FinishedSetup() && Owed();
}

void CrossPromotionalManager::AwardPondTask()
{
	const uint32_t uiOwed = Owed();
	Ghost::Instance()->ShowText("You have been awarded " + std::to_string(AwardFor(uiOwed)) +
								" jewels for completing tasks in Pondle!");
	PlayfabManager::Instance()->SaveClaimedData(std::to_string(m_uiClaimed | uiOwed),
												Bind(this, &CrossPromotionalManager::Pay, uiOwed));
}

// A task counts as paid only together with its jewels: without the service's answer it stays owed.
void CrossPromotionalManager::Pay(uint32_t uiTasks)
{
	// Checked again, because two claims may be under way at once: the second answer then finds
	// nothing owed and pays nothing.
	uiTasks &= Owed();
	if (!uiTasks)
		return;
	m_uiClaimed |= uiTasks;
	for (int i = 0; i < Bitset::kiMaxBits; i++)
		if (uiTasks >> i & 1)
			Inventory::Instance()->SetItem(InventoryItem::kiCrossPromoRewardStart + i, 1);
	PlayerStats::Instance()->AddPremiumCurrency(AwardFor(uiTasks), "Pondle award jewels");
}
