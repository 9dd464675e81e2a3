#pragma once

#include "platform/base/ValueFwd.h"

// What somebody can be asked for.
struct FacebookUserRequests
{
	static constexpr int kiFriendRequest = 0, kiItemRequest = 1, kiQuestPost = 2, kiItemGift = 3,
						 kiMessage = 4;
};

// When each person was last asked for each kind of thing: once in 18 hours is enough. The key is a social id
// for an invitation, a user id for what neighbours ask, and names the task for a quest's wall post.
class FacebookRequestHistory : public Single<FacebookRequestHistory>
{
public:
	static constexpr double kfCooldownMinutes = 18 * 60;

	void InitFromServerData(const Value& requests);
	// In milliseconds of the device's clock. A dirty entry goes with the next Save.
	void AddRequest(const std::string& sKey, int iKind, double fTime, bool bDirty = false);
	bool RequestExpired(const std::string& sKey, int iKind) const;
	// Minutes; below 0 once it is over, and -1 when nobody has asked.
	double RequestCooldownTimeLeft(const std::string& sKey, int iKind) const;
	void Save();

private:
	struct Request
	{
		double fTime;
		bool bDirty;
	};
	std::map<std::pair<std::string, int>, Request> m_aUserRequests;
};
