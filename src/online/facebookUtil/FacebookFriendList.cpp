/*
 * Builds the rows of a picker and marks which of them to show. A populate method replaces the
 * rows, leaving out people still in their cooldown; Filter and FilterSearchTerm then only set
 * flags on the rows that are there, so they have to run again after each populate. The two flags
 * are independent, and each call overwrites its own.
 */
#include "online/facebookUtil/FacebookFriendList.h"

#include "data/config/DebugSettings.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "online/facebookUtil/FacebookRequestHistory.h"
#include "platform/base/Members.h"
#include "platform/text/Capitals.h"

static bool IsFilteredOut(const std::string& sSocialID, int iFilter)
{
	const FacebookFriends* pFriends = FacebookFriends::Instance();
	switch (iFilter) {
	case FacebookFriendList::FILTER_TYPE_NO_NEIGHBOURS:
		return pFriends->IsNeighbour(sSocialID);
	case FacebookFriendList::FILTER_TYPE_NEIGHBOURS_ONLY:
		return !pFriends->IsNeighbour(sSocialID);
	case FacebookFriendList::FILTER_TYPE_NO_RESIDENTS:
		return pFriends->IsResident(sSocialID);
	default:
		return false;
	}
}

void FacebookFriendList::PopulateFromFacebookFriends(int iRequestKind, Whom whom)
{
	m_aRows.clear();
	// is_playing picks which of the two flags decides: the default Whom takes in players and
	// leaves out the merely invitable.
	for (const FacebookFriends::Friend& person : FacebookFriends::Instance()->GetAllFriends())
		if ((person.is_playing ? whom.bPlaying : whom.bInvitable) &&
			(DebugSettings::Instance()->m_bIgnoreFriendRequests ||
			 FacebookRequestHistory::Instance()->RequestExpired(person.id, iRequestKind)))
			m_aRows.push_back({.sFullName = person.name, .sFacebookID = person.id});
}

void FacebookFriendList::PopulateFromNeighbours(int iRequestKind)
{
	m_aRows.clear();
	// Cooldowns of neighbours go by user id, those of friends by social id.
	for (const Value& record : ListOf(FacebookFriends::Instance()->GetNeighbourData()))
		if (FacebookRequestHistory::Instance()->RequestExpired(TextOf(record, "UserID"), iRequestKind))
			m_aRows.push_back({.sFullName = FacebookFriends::Instance()->GetNeighbourName(record),
							   .sFacebookID = TextOf(record, "FacebookID"),
							   .sUserID = TextOf(record, "UserID")});
}

void FacebookFriendList::Filter(int iFilter)
{
	for (Row& row : m_aRows)
		row.bFilteredOut = IsFilteredOut(row.sFacebookID, iFilter);
}

void FacebookFriendList::FilterSearchTerm(const std::string& sTerm)
{
	// The added spaces tie the term to the start of a word: "le" finds "Ann Lee", as " ANN LEE"
	// contains " LE", but "nn" does not. An empty term finds everybody.
	for (Row& row : m_aRows)
		row.bSearchFound =
			ToUpperCase(" " + row.sFullName).find(ToUpperCase(" " + sTerm)) != std::string::npos;
}

double FacebookFriendList::GetSoonestTimeRequestReady(int iRequestKind, int iFilter)
{
	double fSoonest = -1;
	if (iFilter != FILTER_TYPE_NO_NEIGHBOURS && iFilter != FILTER_TYPE_NEIGHBOURS_ONLY)
		return fSoonest;
	for (const FacebookFriends::Friend& person : FacebookFriends::Instance()->GetAllFriends()) {
		const double fLeft =
			FacebookRequestHistory::Instance()->RequestCooldownTimeLeft(person.id, iRequestKind);
		// A negative time is passed over as not waiting: times of 30, -1 and 12 give 12.
		if (!IsFilteredOut(person.id, iFilter) && fLeft >= 0 && (fSoonest < 0 || fLeft < fSoonest))
			fSoonest = fLeft;
	}
	return fSoonest;
}
