#pragma once

#include "game/play/GameSide.h"
#include "platform/base/ValueFwd.h"

class Room;

// Going over to a neighbour's house and coming home. Either way the house on the screen is given up and the
// other one is loaded.
class GameVisits : GameSide
{
public:
	using GameSide::GameSide;

	void VisitNeighbour(const std::string& sUserID, bool bFacebookPlayer);
	void GoHome();
	// Home again from a house that never came, which was no visit.
	void TurnBack();

	// The last one visited.
	const std::string& neighbourVisitID() const { return m_NeighbourVisitID; }
	bool IsVisiting(const std::string& sUserID) const;
	void SetNeighbourVisitID(const std::string& sUserID) { m_NeighbourVisitID = sUserID; }
	// New neighbours and their messages.
	void UpdateSocialData(const Value& reply);
	// Nothing asks for them at intervals; this is where it would.
	void updateSocialChecks(double fSeconds) {}
	// Whom the player has asked to be a neighbour.
	void FriendRequestCB(const Value& result);

	bool m_NeighbourIsFacebookPlayer = false;

private:
	void LeaveForNeighbour(std::string sUserID, bool bFacebookPlayer);
	void LeaveForHome();
	void LeaveHouse();
	Room* OwnersLocation() const;

	std::string m_NeighbourVisitID;
};
