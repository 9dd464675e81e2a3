/*
 * Keeps the time of the last request for each pair of key and kind, and works out from it how long
 * that pair must still wait. The server's list refills the map, AddRequest puts in later requests,
 * and Save sends the dirty ones to the server.
 */
#include "online/facebookUtil/FacebookRequestHistory.h"

#include "online/facebookUtil/FacebookAPI.h"
#include "online/server/ServerManager.h"
#include "platform/base/Clock.h"
#include "platform/base/Members.h"

void FacebookRequestHistory::InitFromServerData(const Value& requests)
{
	// This also drops entries that no Save has sent yet.
	m_aUserRequests.clear();
	for (const Value& request : ListOf(requests))
		// A time that lies ahead is some clock's mistake, and must not keep a friend from being asked.
		if (const double fTime = RealOf(request, "request_time"); fTime <= Clock::Now())
			AddRequest(TextOf(request, "UserID2"), IntOf(request, "request_type"), fTime);
}

void FacebookRequestHistory::AddRequest(const std::string& sKey, int iKind, double fTime, bool bDirty)
{
	// A repeat of the same key and kind replaces the old time, so the wait starts again.
	m_aUserRequests[{sKey, iKind}] = {fTime, bDirty};
}

bool FacebookRequestHistory::RequestExpired(const std::string& sKey, int iKind) const
{
	return RequestCooldownTimeLeft(sKey, iKind) <= 0;
}

double FacebookRequestHistory::RequestCooldownTimeLeft(const std::string& sKey, int iKind) const
{
	// Milliseconds divided by 60000 are minutes: for a request made 90 minutes ago, 1080 - 90
	// leaves 990.
	const auto found = m_aUserRequests.find({sKey, iKind});
	return found == m_aUserRequests.end() ? -1
										  : kfCooldownMinutes - (Clock::Now() - found->second.fTime) / 60000;
}

void FacebookRequestHistory::Save()
{
	if (m_aUserRequests.empty())
		return;
	Value list = Value::array();
	// Reading the flag also clears it, so an entry goes out with one Save and is left out of the
	// next, unless it is added as dirty again.
	for (auto& [key, request] : m_aUserRequests)
		if (std::exchange(request.bDirty, false))
			list.push_back({{"UserID2", key.first},
							{"request_type", key.second},
							{"request_time", std::llround(request.fTime)}});
	ServerManager::Instance()->AddRequest(
		ServerManager::kiRequestUpdateRequests, {Value(FacebookAPI::Instance()->GetUserID()), list},
		[](int iResult) { ServerManager::Instance()->ShowResult("Update Request", iResult); });
}
