#include "data/player/PlayerVisits.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "engine/audio/SoundManager.h"
#include "game/play/GameMain.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/facebookUtil/FacebookAppRequests.h"
#include "online/server/ServerManager.h"
#include "platform/base/Clock.h"
#include "platform/base/Members.h"
#include "screens/hud/HudManager.h"

namespace {
void InteractionsSaved(int iResult)
{
	ServerManager::Instance()->ShowDebugMessage(iResult == ServerManager::kiRequestSuccess
													? "SERVER CALL: Update Neighbour Interactions success!"
													: "SERVER CALL: Update Neighbour Interactions failed!");
}

void FinishVisit()
{
	GameMain* pGame = GameMain::Instance();
	if (pGame->neighbourVisitID() != GameConfig::SHOWCASE_NEIGHBOUR_ID) {
		FacebookAppRequests::Instance()->SendNotification(FacebookAppRequests::kiNotificatoinHouseVisit);
		FacebookAppRequests::Instance()->SendNotification(FacebookAppRequests::kiNotificationHouseVisitCount,
														  0);
	}
	AnalyticsManager::Instance()->TrackEvent("Cleaned Friends House");
	pGame->RunMenu("Share Neighbour");
}
} // namespace

void PlayerVisits::ResetVisits()
{
	m_iNumNeighbourInteractions = kiInteractionsPerVisit;
	m_fLastInteractionTime = 0;
}

void PlayerVisits::SetVisitorInteractionFromServerData(const Value& list)
{
	const std::span<const Value> aEntries = ListOf(list);
	if (aEntries.empty() || DebugSettings::TEST_NEIGHBOUR_INTERACTION) {
		ResetVisits();
		return;
	}
	m_iNumNeighbourInteractions = IntOf(aEntries[0], "num_interactions");
	m_fLastInteractionTime = RealOf(aEntries[0], "interaction_time");
}

bool PlayerVisits::CanUseInteraction()
{
	if (m_iNumNeighbourInteractions > 0)
		return true;
	GameMain::Instance()->ShowPopup(
		"Not enough visit energy to perform this task. Come back later for more.");
	SoundManager::PlaySound("Dud.mp3");
	return false;
}

void PlayerVisits::UseNeighbourInteraction()
{
	--m_iNumNeighbourInteractions;
	m_fLastInteractionTime = Clock::Now();
	SaveNeighbourInteractions();
	if (m_iNumNeighbourInteractions <= 0)
		FinishVisit();
}

void PlayerVisits::SaveNeighbourInteractions()
{
	ServerManager* pServer = ServerManager::Instance();
	const std::string& sNeighbour = GameMain::Instance()->neighbourVisitID();
	ServerManager::Parameters parameters(1);
	parameters[0] = {{"UserID1", pServer->GetUserID()},
					 {"UserID2", sNeighbour},
					 {"num_interactions", m_iNumNeighbourInteractions},
					 {"interaction_time", std::llround(m_fLastInteractionTime)}};
	pServer->AddRequest(ServerManager::kiRequestUpdateNeighbourInteractions, std::move(parameters),
						InteractionsSaved);
	GameMain::Instance()->SaveGame();
	HudManager::Instance()->GetFriendsBar()->UpdateInteractions(sNeighbour, m_iNumNeighbourInteractions,
																m_fLastInteractionTime);
}
