#pragma once

#include <set>

#include "platform/base/Value.h"

// The people around the player: friends on the social network, who may play or not, and the neighbours whom
// the service has linked with this house. A neighbour's record is the service's (Neighbours::Describe).
class FacebookFriends : public Single<FacebookFriends>
{
public:
	struct Friend
	{
		std::string name, id;
		bool is_playing;
	};

	// At logout. The neighbours' records stay until the next list comes.
	void Clear();

	// ---- Friends

	void GetUserFriendsList();
	// Those who play come first.
	const std::vector<Friend>& GetAllFriends() const { return m_pFriends; }
	const Friend* GetFriendByID(const std::string& sSocialID) const;
	// An image of the sheet "hud". Those without one of their own are a man, a woman or just an outline.
	static constexpr int kiGenderUnknown = -1;
	static std::string GetProfilePicture(const std::string& sUserID, int iGender);
	// Friends who live in the house as family.
	void AddResidentFriendList(const Value& friends);
	bool IsResident(const std::string& sSocialID) const;

	// ---- Neighbours

	// A list; null before the first has come.
	const Value& GetNeighbourData() const { return m_NeighbourObject; }
	void AddNeighbourObject(const Value& neighbours);
	// For the records of those who have become neighbours since, and their tiles.
	void FetchNeighbours();
	// False when they are a neighbour already, or the record names nobody.
	bool AddNewNeighbourObject(const Value& neighbour);
	void RemoveNeighbour(const std::string& sUserID);
	// Of two lists of {UserID1, UserID2}; true when somebody was new.
	bool AddNewNeighbours(const Value& accepted, const Value& invited);
	void SetupNeightbours();
	// By user id or social id.
	bool IsNeighbour(const std::string& sID) const;
	int neighbourCount() const;
	int GetNumTeamPlayers() const { return int(m_NeighbourObject.size()); }
	// The name under which they have joined the network; else that of their house.
	std::string GetNeighbourName(const Value& neighbour) const;
	// The same for a user id; for somebody whom the player doesn't know, the other name.
	std::string GetFriendForeName(const std::string& sUserID, const std::string& sOtherwise = "") const;
	void UpdateInteractions(const std::string& sUserID, int iCount, double fTime);

	void SetFriendsStats(Value stats) { m_FriendStats = std::move(stats); }
	const Value& GetFriendsStats() const { return m_FriendStats; }
	const Value* GetNeighbourStat(const std::string& sUserID) const;

private:
	void FriendsArrived(const Value& answer);
	void InvitableFriendsArrived(const Value& answer);
	void NeighboursArrived(const Value& reply);
	bool InitNeighbours(const Value& pairs);

	std::vector<Friend> m_pFriends;
	std::set<std::string> m_Residents, m_NeighbourIDS;
	Value m_NeighbourObject, m_FriendStats;
};
