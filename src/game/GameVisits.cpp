/*
 * Moves the player between their own house and a neighbour's, and takes in what the service and
 * Facebook report about friends. Both journeys save first and go on in a callback, which sets the
 * visiting mode and then lets LeaveHouse clear the old house and request the reload.
 */
#include "game/GameVisits.h"

#include "facebookUtil/FacebookAppRequests.h"
#include "facebookUtil/FacebookFriends.h"
#include "facebookUtil/FacebookRequestHistory.h"
#include "family/Person.h"
#include "flashLegacy/FlashOverlay.h"
#include "game/GameMain.h"
#include "game/QMR.h"
#include "house/Exterior.h"
#include "house/House.h"
#include "hud/HudManager.h"
#include "mementoes/MementoManager.h"
#include "platform/base/Clock.h"
#include "platform/base/Members.h"

// Shown while a neighbour's house loads.
static constexpr int kiTravelLayer = 10;

void GameVisits::VisitNeighbour(const std::string& sUserID, bool bFacebookPlayer)
{
	// First, since what the room settles as it is left belongs in the save.
	m_Game.GetHouse()->GetCurrentRoom()->Exit();
	// The visiting mode changes in the callback, so SaveBeforeLeaving is still called under the
	// old one.
	m_Game.SaveBeforeLeaving(Bind(&m_Game, &GameVisits::LeaveForNeighbour, sUserID, bFacebookPlayer));
}

void GameVisits::LeaveForNeighbour(std::string sUserID, bool bFacebookPlayer)
{
	// LeaveForHome clears just the first of these; the second remembers that there was a visit.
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
	QMR::m_bVisitingMode = false;
	LeaveHouse();
}

// Null when there is no house owner, so callers check before they use the room.
Room* GameVisits::OwnersLocation() const
{
	return m_Game.GetHouseOwner() ? m_Game.GetHouseOwner()->GetLocation() : nullptr;
}

void GameVisits::LeaveHouse()
{
	// Has to come before FreeHouseResources, while the owner's room can still be asked what it is.
	if (OwnersLocation() && OwnersLocation()->IsFamilyRoom())
		HudManager::Instance()->RemoveBankMeter();
	MementoManager::Instance()->WipeMementoList();
	m_Game.FreeHouseResources();
	m_Game.m_bGameLoaded = false;
	// The same state serves both directions, so the mode and the neighbour's id must be set before
	// LeaveHouse is called.
	QMR::RequestNewGameState(QMR::kiGameStateReloadHouse);
}

void GameVisits::UpdateSocialData(const Value& reply)
{
	// On a visit the whole reply is dropped, notifications and challenges included.
	if (QMR::m_bVisitingMode)
		return;
	// The friends bar is touched only when AddNewNeighbours returns true.
	if (FacebookFriends::Instance()->AddNewNeighbours(Member(reply, "neighboursID1"),
													  Member(reply, "neighboursID2")))
		HudManager::Instance()->GetFriendsBar()->AddNewFriends();
	FacebookAppRequests::Instance()->AddNotificationsFromServerData(Member(reply, "notifications_new"));
	FacebookAppRequests::Instance()->AddChallengesFromServerData(Member(reply, "challenges"));
}

void GameVisits::FriendRequestCB(const Value& result)
{
	// A null result leaves the history as it was, without a save.
	if (result.is_null())
		return;
	FacebookRequestHistory* pHistory = FacebookRequestHistory::Instance();
	// One entry for each receiver in "to", and a single save after the last.
	for (const Value& user : ListOf(result, "to"))
		pHistory->AddRequest(TextOf(user), FacebookUserRequests::kiFriendRequest, Clock::Now(), true);
	pHistory->Save();
}
