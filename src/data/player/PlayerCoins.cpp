#include "data/player/PlayerCoins.h"

#include "data/config/DebugSettings.h"
#include "data/player/PlayerStats.h"
#include "engine/audio/SoundManager.h"
#include "game/play/GameMain.h"
#include "online/server/ServerManager.h"
#include "platform/base/Number.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/Purchase.h"
#include "world/house/House.h"

namespace {
constexpr int32_t kiSpendingWorthALog = 10000;
constexpr int32_t kiOfferPriceMax = 250;

int64_t DivideRoundingUp(int64_t iAmount, int64_t iBy) { return (iAmount + iBy - 1) / iBy; }

std::string OfferText(int32_t iCoinsShort, int32_t iPrice)
{
	if (iCoinsShort == 1)
		return "It looks like you're just one coin short\nWould you like to buy one for one jewel?";
	const std::string sCoins = std::to_string(iCoinsShort);
	return "It looks like you're " + sCoins + " coins short.\nWould you like to buy " + sCoins + " for " +
		   std::to_string(iPrice) + " jewels?";
}
} // namespace

void PlayerCoins::SetNumCoins(int32_t iCoins)
{
	if (int64_t(m_iCoins) - iCoins > kiSpendingWorthALog)
		ServerManager::Instance()->AddLog("Spending a lot of money: " + std::to_string(m_iCoins) + ":" +
											  std::to_string(iCoins),
										  ServerManager::kiLogTypeSpending, true);
	m_iCoins = iCoins;
}

void PlayerCoins::AddCoins(int32_t iCoins, const std::string&)
{
	SetNumCoins(ClampToInt32(int64_t(m_iCoins) + iCoins));
	RefreshCoinCounter();
}

void PlayerCoins::UseCoins(int32_t iCoins, const std::string& sReason)
{
	SetNumCoins(ClampToInt32(int64_t(m_iCoins) - iCoins));
	RefreshCoinCounter();
	if (!sReason.empty())
		ServerManager::Instance()->AddLog("Use " + std::to_string(iCoins) + " coins to " + sReason,
										  ServerManager::kiLogTypeUseCoins, true);
}

bool PlayerCoins::EnoughCoins(int32_t iCost, std::function<void()>, bool bOfferJewels)
{
	if (m_iCoins >= iCost || DebugSettings::Instance()->m_bInfiniteMoney)
		return true;
	if (bOfferJewels) {
		const int32_t iShort = ClampToInt32(int64_t(iCost) - m_iCoins);
		const int32_t iPrice =
			std::min<int64_t>(DivideRoundingUp(iShort, CalculateJewelWorth()), kiOfferPriceMax);
		Ghost::Instance()->ShowQuestion(OfferText(iShort, iPrice),
										Bind(&m_Player, &PlayerCoins::OfferAnswered, iShort, iPrice),
										{.bBuyMode = true});
	} else
		Ghost::Instance()->ShowText("Sorry, you don't have enough coins to make this purchase.");
	SoundManager::PlaySound("Dud.mp3");
	return false;
}

void PlayerCoins::OfferAnswered(int32_t iCoinsShort, int32_t iPrice, int iAnswer)
{
	Ghost::Instance()->Dismiss();
	if (iAnswer == Ghost::kiArg_Buy)
		Purchase{.price = ShopPrice::Jewels(iPrice),
				 .sReason = "Coins needed bought - " + std::to_string(iCoinsShort),
				 .deliver = [this, iCoinsShort] { return AddCoins(iCoinsShort), true; }}
			.Complete();
}

int32_t PlayerCoins::CalculateJewelWorth() const
{
	const House* pHouse = GameMain::Instance()->GetHouse();
	return std::max<int64_t>(DivideRoundingUp(pHouse ? pHouse->GetHouseValue() : 0, HOUSE_VALUE_JEWELS), 1);
}

void PlayerCoins::RefreshCoinCounter() { HudManager::Instance()->SetHudCoins(m_iCoins); }
