/*
 * Puts single events of play on the ServerManager's queue as they happen. The log reports pass a
 * text and a log type to AddLog; the jewel change and the visit energy have request types of their
 * own, with a callback that shows the result. No method here waits for an answer.
 */
#include "online/server/PlayerReports.h"

#include "data/player/PlayerStats.h"
#include "game/play/GameMain.h"
#include "online/server/ServerManager.h"
#include "platform/base/Clock.h"
#include "platform/base/Value.h"

void PlayerReports::FortuneSpent(int32_t iCoinsBefore, int32_t iCoins)
{
	ServerManager::Instance()->AddLog("Spending a lot of money: " + std::to_string(iCoinsBefore) + ":" +
										  std::to_string(iCoins),
									  ServerManager::kiLogTypeSpending, true);
}

void PlayerReports::CoinsUsed(int32_t iCoins, const std::string& sReason)
{
	ServerManager::Instance()->AddLog("Use " + std::to_string(iCoins) + " coins to " + sReason,
									  ServerManager::kiLogTypeUseCoins, true);
}

void PlayerReports::ClockFoundWrong()
{
	// Rounded to a whole number first, since to_string would write a double with six decimals.
	ServerManager::Instance()->AddLog("Time Cheat: " + std::to_string(std::llround(Clock::Now())),
									  ServerManager::kiLogTypeCheat);
}

void PlayerReports::GiftTimeRefused(double fTime)
{
	ServerManager::Instance()->AddLog("Gift Timestamp invalid: " + std::to_string(std::llround(fTime)),
									  ServerManager::kiLogTypeInvalidGiftTS);
}

bool PlayerReports::SendJewelChange(int32_t iBalance, int32_t iDelta, const std::string& sReason)
{
	// Captures nothing, so it can run long after this method has returned.
	const auto answered = [](int iResult) {
		ServerManager::Instance()->ShowResult("Update Jewels", iResult);
		PlayerStats::Instance()->UpdateJewelsCallback(iResult == ServerManager::kiRequestSuccess);
	};
	// On -1 nothing was queued and the callback never runs, so the caller has to deal with false
	// itself.
	return ServerManager::Instance()->AddRequest(ServerManager::kiRequestUpdateJewels,
												 {iBalance, iDelta, sReason}, answered) != -1;
}

void PlayerReports::SaveVisitEnergy(int32_t iLeft, double fLastUse)
{
	ServerManager* pServer = ServerManager::Instance();
	// A single parameter: one object that carries the four named fields.
	ServerManager::Parameters parameters(1);
	parameters[0] = {{"UserID1", pServer->GetUserID()},
					 {"UserID2", GameMain::Instance()->neighbourVisitID()},
					 {"num_interactions", iLeft},
					 {"interaction_time", std::llround(fLastUse)}};
	pServer->AddRequest(
		ServerManager::kiRequestUpdateNeighbourInteractions, std::move(parameters),
		[](int iResult) { ServerManager::Instance()->ShowResult("Update Neighbour Interactions", iResult); });
	// It is used up now, whatever becomes of the game, and so is what it earns.
	GameMain::Instance()->SaveGame();
}
