/*
 * Turns three sorts of incoming record, namely app requests, notifications and messages, into the
 * one form that the inbox shows. Each reader gives nothing when the record can't be shown, so a
 * caller has to test the result. SourceOf goes the other way and tells from an entry's kind which
 * of the three it belongs to.
 */
#include "online/facebookUtil/InboxEntry.h"

#include "data/player/inventory/Inventory.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "platform/base/Members.h"

// What follows the sender's name; empty when there is nothing to show.
static std::string NotificationText(int iKind, int32_t iFlags)
{
	using Kind = InboxKinds;
	// The flags are read as an item's number whatever the kind is, but the name is used only by
	// the kinds that call aboutItem.
	const std::string sItem = Inventory::Instance()->GetRequestItemName(iFlags);
	// An item without a name yields an empty text, and FromNotification then drops the whole
	// notification.
	auto aboutItem = [&](const char* sBefore, const char* sAfter) {
		return sItem == "ERROR" ? "" : sBefore + sItem + sAfter;
	};
	switch (iKind) {
	case Kind::kiNotificatoinHouseVisit:
		return " has visited your house and shared some coins with you";
	case Kind::kiNotificationItemRequest:
		return aboutItem(" needs you to send them a ", "! Would you like to help?");
	case Kind::kiNotificationItemRecieved:
		return aboutItem(" sent you a ", "! Do you want to accept the gift and send them a reward?");
	case Kind::kiNotificationGiftRecieved:
		return " sent you a gift of 10 coins.";
	// This is the kind that Gift::Pay sends to the player who asked for a quest item on the wall,
	// so it announces the item and asks nothing.
	case Kind::kiNotificationWallItemRequest:
		return aboutItem(" sent you a ", "!");
	case Kind::kiNotificationCraftGift:
		// Here the flags number a craft item, which has names of its own. Numbers below
		// kiGiftClothingOffset are furniture, and those from it upward are clothing.
		if (Inventory::Instance()->GetCraftItemName(iFlags) == "ERROR")
			return "";
		return iFlags < InventoryItem::kiGiftClothingOffset
				   ? " has sent you a gift! You can place this in a room via the furniture inventory."
				   : " has sent you a gift! You can access this in your clothing inventory.";
	case Kind::kiNotificationPlayerMessage:
		return " sent you a message!";
	default:
		return "";
	}
}

InboxEntry::Source InboxEntry::SourceOf(int iKind)
{
	if (iKind == InboxKinds::kiNotificatoinNeighbourRequest)
		return Source::AppRequest;
	// Both ends count as messages. This relies on the message kinds being numbered in one run, so
	// a new one has to be placed between these two.
	const bool bMessage =
		iKind >= InboxKinds::kiNotificationGSFriendRequest && iKind <= InboxKinds::kiNotificationMessage;
	return bMessage ? Source::Message : Source::Notification;
}

std::optional<InboxEntry> InboxEntry::FromAppRequest(const Value& request)
{
	// A request needs both its data and a sender to become an entry.
	const std::string sSender = TextOf(Member(request, "from"), "id");
	if (!Has(request, "data") || sSender.empty())
		return {};
	return InboxEntry{.id = TextOf(request, "id"),
					  .type = InboxKinds::kiNotificatoinNeighbourRequest,
					  .from = sSender,
					  .message = TextOf(request, "message")};
}

std::string InboxEntry::NotificationID(const Value& record)
{
	// The id comes in two shapes, either nested as {"_id": {"$oid": "..."}} or as a plain "id".
	return Has(record, "_id") ? TextOf(Member(record, "_id"), "$oid") : TextOf(record, "id");
}

std::optional<InboxEntry> InboxEntry::FromNotification(const Value& record)
{
	// The text is made first, because an empty one means an unknown kind or item, and then no name
	// has to be looked up.
	const std::string sText = NotificationText(IntOf(record, "type"), IntOf(record, "flags"));
	if (sText.empty())
		return {};
	const std::string sFrom = TextOf(record, "from_UserID");
	// The name is put in front of the text, which begins with a space: "Ann" and " sent you a
	// message!" make "Ann sent you a message!".
	const std::string sName = FacebookFriends::Instance()->GetFriendForeName(sFrom, NameOf(record, "name"));
	return InboxEntry{.id = NotificationID(record),
					  .type = IntOf(record, "type"),
					  .from = sFrom,
					  .from_name = sName,
					  .flags = IntOf(record, "flags"),
					  .message = sName + sText,
					  .gender = IntOf(record, "gender")};
}

std::optional<InboxEntry> InboxEntry::FromMessage(const Value& message)
{
	const Value &data = Member(message, "data"), &them = Member(message, "them");
	const std::string sCode = TextOf(message, "extCode"), sClass = TextOf(message, "@class");
	// Filled with what the sorts of message have in common. The branches below set the type, and
	// two of them replace the text as well.
	InboxEntry entry{.id = TextOf(message, "messageId"),
					 .from = TextOf(data, Has(data, "UserID") ? "UserID" : "senderId"),
					 .message = NameOf(data, "message"),
					 .gender = IntOf(data, "gender"),
					 .friendRequestId = TextOf(data, "friendRequestId")};
	// The code is tested before the class, so a friend request is known by its code whatever class
	// it carries.
	if (sCode == "FriendRequestMessage")
		entry.type = InboxKinds::kiNotificationGSFriendRequest;
	else if (sCode == "FriendRequestAcceptedMessage")
		entry.type = InboxKinds::kiNotificationGSAcceptedFriendRequest;
	else if (sClass == ".ScriptMessage") {
		entry.type = InboxKinds::kiNotificationMessage;
		entry.message = TextOf(data, "alert");
	} else if (sClass == ".SocialRankChangedMessage" &&
			   RealOf(them, "Score") > RealOf(Member(message, "you"), "Score"))
	{
		// Reached only when the other player's score is the higher one. With 80 against 80, or a
		// lower score, the message falls through to the last branch and gives no entry.
		entry.type = InboxKinds::kiNotificationSocialLeaderboard;
		entry.message = NameOf(them, "userName") + " Has beat your score on the Telescope game.";
	} else
		return {};
	return entry;
}
