#pragma once

#include "platform/base/ValueFwd.h"

// What a friend can be asked for.
struct FacebookUserRequests
{
	static constexpr int kiFriendRequest = 0;
};

// When each friend was last asked for something.
// Not built yet: nobody is asked.
class FacebookRequestHistory : public Single<FacebookRequestHistory>
{
public:
	void InitFromServerData(const Value& requests) {}
	void AddRequest(const std::string& sUser, int iKind, double fTime, bool bNew) {}
	void Save() {}
};
