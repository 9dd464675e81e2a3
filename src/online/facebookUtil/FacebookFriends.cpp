/*
 * Keeps the player's friends and neighbours and answers who is who. Friends load in two steps,
 * first those who play and then the invitable ones, both into m_pFriends. Neighbours live in two
 * places: m_NeighbourObject has the service's records, while m_NeighbourIDS can also have ids
 * whose record hasn't come yet. AddNewNeighbourObject adds to both, and IsNeighbour and
 * neighbourCount look at both.
 */
#include "online/facebookUtil/FacebookFriends.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "engine/sprite/SpriteSheet.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/facebookUtil/network/SocialNetwork.h"
#include "online/server/ServerManager.h"
#include "platform/base/Members.h"
#include "screens/hud/HudManager.h"

// An empty id matches nobody, or it would find the first record whose member is empty. The pointer
// is good only until the list changes.
static const Value* RecordWith(const Value& list, const char* sMember, const std::string& sID)
{
	for (const Value& record : ListOf(list))
		if (!sID.empty() && TextOf(record, sMember) == sID)
			return &record;
	return nullptr;
}

// The ids go but the records stay, so IsNeighbour still knows their social ids; SetupNeightbours
// can restore the user ids from the records.
void FacebookFriends::Clear()
{
	m_pFriends.clear();
	m_Residents.clear();
	m_NeighbourIDS.clear();
}

// ---- Friends

void FacebookFriends::GetUserFriendsList()
{
	if (GameConfig::USE_FACEBOOK && !DebugSettings::Instance()->m_bDebugFBLogin)
		SocialNetwork::Instance()->RequestFriends(Bind(this, &FacebookFriends::FriendsArrived));
}

void FacebookFriends::FriendsArrived(const Value& answer)
{
	// A null answer keeps the previous friends; an empty list from the network replaces them.
	if (answer.is_null())
		ServerManager::Instance()->AddLog(std::string("The friends request failed:") +
											  SocialNetwork::ksNoAnswer,
										  ServerManager::kiLogTypeFriendRequestFail, true);
	else
		m_pFriends.clear();
	for (const Value& record : ListOf(answer, "data"))
		m_pFriends.push_back({NameOf(record, "name"), TextOf(record, "id"), true});
	// Asked for only now, so that players stay in front and the check for duplicates can see them.
	SocialNetwork::Instance()->RequestInvitableFriends(Bind(this, &FacebookFriends::InvitableFriendsArrived));
}

void FacebookFriends::InvitableFriendsArrived(const Value& answer)
{
	for (const Value& record : ListOf(answer, "data"))
		if (!GetFriendByID(TextOf(record, "id")))
			m_pFriends.push_back({NameOf(record, "name"), TextOf(record, "id"), false});
}

const FacebookFriends::Friend* FacebookFriends::GetFriendByID(const std::string& sSocialID) const
{
	const auto found = std::ranges::find(m_pFriends, sSocialID, &Friend::id);
	return found == m_pFriends.end() ? nullptr : &*found;
}

std::string FacebookFriends::GetProfilePicture(const std::string& sUserID, int iGender)
{
	const SpriteSheet* pSheet = SpriteSheetManager::Instance()->GetSpriteSheet("hud");
	if (const std::string sOwn = "Residents/" + sUserID; pSheet && pSheet->Has(sOwn))
		return sOwn;
	return iGender == 0	 ? "FriendsBar/MALE_01"
		   : iGender > 0 ? "FriendsBar/FEMALE_01"
						 : "FriendsBar/FriendsTileBG";
}

void FacebookFriends::AddResidentFriendList(const Value& friends)
{
	for (const Value& record : ListOf(friends))
		m_Residents.insert(TextOf(record, "facebook_id"));
}

bool FacebookFriends::IsResident(const std::string& sSocialID) const
{
	// Someone counts as a resident only while they are in the friends list too.
	return m_Residents.contains(sSocialID) && GetFriendByID(sSocialID);
}

// ---- Neighbours

void FacebookFriends::AddNeighbourObject(const Value& neighbours)
{
	// Starts afresh, so ids known without a record go as well.
	m_NeighbourObject = Value::array();
	m_NeighbourIDS.clear();
	for (const Value& neighbour : ListOf(neighbours))
		AddNewNeighbourObject(neighbour);
}

void FacebookFriends::FetchNeighbours()
{
	ServerManager::Instance()->AddRequest(ServerManager::kiGetNeighbours, {}, nullptr,
										  Bind(this, &FacebookFriends::NeighboursArrived));
}

void FacebookFriends::NeighboursArrived(const Value& reply)
{
	// Neighbours missing from the reply stay; only AddNeighbourObject and RemoveNeighbour take
	// records out.
	for (const Value& neighbour : ListOf(reply, "neighbours"))
		AddNewNeighbourObject(neighbour);
	HudManager::Instance()->GetFriendsBar()->AddNewFriends();
}

bool FacebookFriends::AddNewNeighbourObject(const Value& neighbour)
{
	const std::string sUserID = TextOf(neighbour, "UserID");
	// Looks for a record, not for the id: InitNeighbours may have added the id first, and the
	// record must still be let in.
	if (sUserID.empty() || RecordWith(m_NeighbourObject, "UserID", sUserID))
		return false;
	m_NeighbourObject.push_back(neighbour);
	m_NeighbourIDS.insert(sUserID);
	return true;
}

void FacebookFriends::RemoveNeighbour(const std::string& sUserID)
{
	const Value* pRecord = RecordWith(m_NeighbourObject, "UserID", sUserID);
	if (!pRecord)
		return;
	m_NeighbourIDS.erase(sUserID); // first: the id may be the record's own
	// The pointer's distance from the start of the array is the index to erase.
	m_NeighbourObject.erase(size_t(pRecord - ListOf(m_NeighbourObject).data()));
	HudManager::Instance()->GetFriendsBar()->SetupNeighbours();
}

bool FacebookFriends::AddNewNeighbours(const Value& accepted, const Value& invited)
{
	// Kept in a variable so that both lists are handled; a plain || of the two calls would skip
	// the second after a hit in the first.
	const bool bAccepted = InitNeighbours(accepted);
	return InitNeighbours(invited) || bAccepted;
}

bool FacebookFriends::InitNeighbours(const Value& pairs)
{
	const std::string& sSelf = FacebookAPI::Instance()->GetUserID();
	bool bAdded = false;
	for (const Value& pair : ListOf(pairs)) {
		const std::string sOne = TextOf(pair, "UserID1"), sOther = TextOf(pair, "UserID2");
		// The player may stand on either side: {me, b} and {b, me} both give b, and a pair without
		// the player gives nobody.
		const std::string sNeighbour = sOne == sSelf ? sOther : sOther == sSelf ? sOne : "";
		if (!sNeighbour.empty() && !IsNeighbour(sNeighbour))
			bAdded |= m_NeighbourIDS.insert(sNeighbour).second;
	}
	return bAdded;
}

void FacebookFriends::SetupNeightbours()
{
	for (const Value& neighbour : ListOf(m_NeighbourObject))
		m_NeighbourIDS.insert(TextOf(neighbour, "UserID"));
}

bool FacebookFriends::IsNeighbour(const std::string& sID) const
{
	return m_NeighbourIDS.contains(sID) || RecordWith(m_NeighbourObject, "FacebookID", sID);
}

// Each person once, whether they have a record, an id or both.
int FacebookFriends::neighbourCount() const
{
	auto lacksRecord = [&](const std::string& sID) {
		return !RecordWith(m_NeighbourObject, "UserID", sID) &&
			   !RecordWith(m_NeighbourObject, "FacebookID", sID);
	};
	// With 3 records and 4 ids, one of them without a record, this gives 3 + 1 = 4.
	return GetNumTeamPlayers() + int(std::ranges::count_if(m_NeighbourIDS, lacksRecord));
}

std::string FacebookFriends::GetFriendForeName(const std::string& sUserID,
											   const std::string& sOtherwise) const
{
	const Value* pRecord = RecordWith(m_NeighbourObject, "UserID", sUserID);
	const std::string sName = pRecord ? GetNeighbourName(*pRecord) : "";
	return sName.empty() ? sOtherwise : sName;
}

std::string FacebookFriends::GetNeighbourName(const Value& neighbour) const
{
	const Friend* pFriend = GetFriendByID(TextOf(neighbour, "FacebookID"));
	return pFriend ? pFriend->name : NameOf(neighbour, "name");
}

void FacebookFriends::UpdateInteractions(const std::string& sUserID, int iCount, double fTime)
{
	// Replaces the whole interactions list with a single item, so iCount is stored as it is and
	// not added to the old number.
	for (Value& neighbour : m_NeighbourObject)
		if (TextOf(neighbour, "UserID") == sUserID)
			neighbour["interactions"] =
				Value::array({Value{{"num_interactions", iCount}, {"interaction_time", fTime}}});
}

const Value* FacebookFriends::GetNeighbourStat(const std::string& sUserID) const
{
	return RecordWith(m_FriendStats, "UserID", sUserID);
}
