/*
 * Takes the player to a neighbour's house and home again, and passes on the social data that the
 * service sends. Both journeys run in two steps: SaveBeforeLeaving saves the present house,
 * perhaps after waiting for an earlier save, and then calls the Leave function, which switches the
 * visiting mode, frees the house and requests a reload.
 */
#include "game/play/GameVisits.h"

#include "engine/flashLegacy/FlashOverlay.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "goals/mementoes/MementoManager.h"
#include "online/facebookUtil/FacebookAppRequests.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "online/facebookUtil/FacebookRequestHistory.h"
#include "online/server/ServerManager.h"
#include "platform/base/Clock.h"
#include "platform/base/Members.h"
#include "screens/hud/HudManager.h"
#include "world/family/Person.h"
#include "world/house/House.h"
#include "world/house/special/street/Exterior.h"

// Shown while a neighbour's house loads.
static constexpr int kiTravelLayer = 10;

void GameVisits::VisitNeighbour(const std::string& sUserID, bool bFacebookPlayer)
{
	// First, since what the room settles as it is left belongs in the save.
	m_Game.GetHouse()->GetCurrentRoom()->Exit();
	m_Game.SaveBeforeLeaving(Bind(&m_Game, &GameVisits::LeaveForNeighbour, sUserID, bFacebookPlayer));
}

void GameVisits::LeaveForNeighbour(std::string sUserID, bool bFacebookPlayer)
{
	// Set only after the save, since GatherChanges goes by this flag: any earlier, the player's
	// own house would be saved as if it were a visit.
	QMR::m_bVisitingMode = QMR::m_bHasVisitedMode = true;
	m_NeighbourVisitID = std::move(sUserID);
	m_NeighbourIsFacebookPlayer = bFacebookPlayer;
	FlashOverlay::Instance()->SetLayerVisible(true, kiTravelLayer);
	LeaveHouse();
}

void GameVisits::GoHome() { m_Game.SaveBeforeLeaving(Bind(&m_Game, &GameVisits::LeaveForHome)); }

void GameVisits::LeaveForHome()
{
	Exterior* pExterior = m_Game.GetHouse()->GetExterior();
	if (OwnersLocation() == pExterior)
		pExterior->StopAudio();
	QMR::ComeHome();
	LeaveHouse();
}

void GameVisits::TurnBack()
{
	// The neighbour's house is no longer wanted, so its request is dropped along with the id. The
	// present house isn't freed here.
	ServerManager::Instance()->KillRequest(ServerManager::kiRequestGetNeighbourHouse);
	m_NeighbourVisitID.clear();
	QMR::ComeHome();
}

bool GameVisits::IsVisiting(const std::string& sUserID) const
{
	// The id alone doesn't tell, as LeaveForHome does not clear it itself.
	return QMR::m_bVisitingMode && m_NeighbourVisitID == sUserID;
}

Room* GameVisits::OwnersLocation() const
{
	return m_Game.GetHouseOwner() ? m_Game.GetHouseOwner()->GetLocation() : nullptr;
}

void GameVisits::LeaveHouse()
{
	// Asked before the house's resources are freed, while the owner's room can still be looked up.
	if (OwnersLocation() && OwnersLocation()->IsFamilyRoom())
		HudManager::Instance()->RemoveBankMeter();
	MementoManager::Instance()->WipeMementoList();
	m_Game.FreeHouseResources();
	// Until this is set again, CanSave refuses and UpdateSocialData ignores replies, so nothing is
	// gathered from a house that is gone.
	m_Game.m_bGameLoaded = false;
	QMR::RequestNewGameState(QMR::kiGameStateReloadHouse);
}

void GameVisits::UpdateSocialData(const Value& reply)
{
	if (QMR::m_bVisitingMode || !m_Game.m_bGameLoaded)
		return;
	if (FacebookFriends::Instance()->AddNewNeighbours(Member(reply, "neighboursID1"),
													  Member(reply, "neighboursID2")))
		FacebookFriends::Instance()->FetchNeighbours();
	FacebookAppRequests::Instance()->AddNotificationsFromServerData(Member(reply, "notifications_new"));
	FacebookAppRequests::Instance()->AddChallengesFromServerData(Member(reply, "challenges"));
}

void GameVisits::FriendRequestCB(const Value& result)
{
	if (result.is_null())
		return;
	FacebookRequestHistory* pHistory = FacebookRequestHistory::Instance();
	// One entry for each recipient, written out together by the single Save after the loop.
	for (const Value& user : ListOf(result, "to"))
		pHistory->AddRequest(TextOf(user), FacebookUserRequests::kiFriendRequest, Clock::Now(), true);
	pHistory->Save();
}
