#pragma once

#include "platform/base/ValueFwd.h"

// The in-game inbox.
// Not built yet: it stays empty, and nothing is sent.
class FacebookAppRequests : public Single<FacebookAppRequests>
{
public:
	static constexpr int kiNotificatoinHouseVisit = 1, kiNotificationHouseVisitCount = 6;

	int GetNumRequests() const { return 0; }
	void AddNotificationsFromServerData(const Value& notifications) {}
	void AddChallengesFromServerData(const Value& challenges) {}
	void AddProfilesToLoader() {}
	void SendNotification(int iType, int iFlags = 0) {}
	void Clear() {}
};
