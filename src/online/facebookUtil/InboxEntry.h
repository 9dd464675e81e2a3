#pragma once

#include "platform/base/ValueFwd.h"

// The numbers travel between players' games.
struct InboxKinds
{
	static constexpr int kiNotificatoinNeighbourRequest = 0, kiNotificatoinHouseVisit = 1,
						 kiNotificationItemRequest = 2, kiNotificationItemRecieved = 3,
						 kiNotificationGiftRecieved = 4, kiNotificationWallItemRequest = 5,
						 kiNotificationHouseVisitCount = 6, kiNotificationCraftGift = 7,
						 kiNotificationGSFriendRequest = 8, kiNotificationGSAcceptedFriendRequest = 9,
						 kiNotificationSocialLeaderboard = 10, kiNotificationMessage = 11,
						 kiNotificationPlayerMessage = 12, kiNotificationGiftJewels = 13;
};

// One row of the inbox. It comes from the social network, from a neighbour's game or from the service; none
// is made of what has an unknown kind or names an item that doesn't exist.
struct InboxEntry
{
	enum class Source
	{
		AppRequest,
		Notification,
		Message,
	};
	static Source SourceOf(int iKind);

	static std::optional<InboxEntry> FromAppRequest(const Value& request);
	static std::optional<InboxEntry> FromNotification(const Value& record);
	static std::optional<InboxEntry> FromMessage(const Value& message);
	static std::string NotificationID(const Value& record);

	std::string id = {};
	int type = 0;
	std::string from = {}, from_name = {};
	int32_t flags = 0; // which item, or which message
	std::string message = {};
	int gender = 1;
	std::string friendRequestId = {};
};
