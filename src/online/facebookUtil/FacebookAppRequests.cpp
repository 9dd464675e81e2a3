/*
 * Keeps the player's inbox and sends their own notifications. Entries from the network's app
 * requests, the service's notifications and its messages pass through Receive, which drops those
 * already waiting or dealt with. AcceptRequest applies an entry's effect and then deletes it,
 * except that neighbour requests wait for the service's reply. A deletion is remembered in
 * m_DealtWith at once, while m_ToDelete holds notification and message ids until the service
 * confirms them. Outgoing notifications gather in m_aNotificationList until SendNotificationList.
 */
#include "online/facebookUtil/FacebookAppRequests.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/utility/LocalStorage.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "online/facebookUtil/network/SocialNetwork.h"
#include "online/server/ConnectionManager.h"
#include "online/server/ServerManager.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Members.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/clothing/ClothingManager.h"
#include "world/collectable/CollectableManager.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/wishes/WishManager.h"
#include "world/furniture/FurnitureManager.h"

using InboxSource = InboxEntry::Source;

// Leaves the stored deletions alone. With m_DealtWith empty, RecallDeletions takes them up again
// when the next notifications come.
void FacebookAppRequests::Clear()
{
	m_pNotifications.clear();
	m_aNotificationList.clear();
	m_ToDelete.clear();
	m_DealtWith.clear();
}

std::optional<InboxEntry> FacebookAppRequests::Find(const std::string& sID, int iKind) const
{
	for (const InboxEntry& entry : m_pNotifications)
		if (entry.id == sID && entry.type == iKind)
			return entry;
	return {};
}

// ---- What comes in

void FacebookAppRequests::Receive(const InboxEntry& entry)
{
	if (!Find(entry.id, entry.type) && !m_DealtWith[InboxEntry::SourceOf(entry.type)].contains(entry.id))
		m_pNotifications.push_back(entry);
}

void FacebookAppRequests::Refresh()
{
	if (ConnectionManager::Instance()->Connected())
		ServerManager::Instance()->AddRequest(ServerManager::kiRequestGetSocialData,
											  {Value(FacebookAPI::Instance()->GetUserID())}, nullptr,
											  Bind(GameMain::Instance(), &GameVisits::UpdateSocialData));
}

void FacebookAppRequests::GetAppRequests()
{
	if (GameConfig::USE_FACEBOOK)
		SocialNetwork::Instance()->RequestAppRequests(Bind(this, &FacebookAppRequests::AppRequestsArrived));
	else
		AppRequestsArrived(nullptr);
}

// Also runs with a null answer when there is no network to ask, so that waiting deletions still go
// out.
void FacebookAppRequests::AppRequestsArrived(const Value& answer)
{
	std::erase_if(m_pNotifications,
				  [](const InboxEntry& entry) { return entry.type == kiNotificatoinNeighbourRequest; });
	// A request that carries no data is deleted at the network; one with data that yields no entry
	// is left there.
	for (const Value& request : ListOf(answer, "data"))
		if (const std::optional<InboxEntry> entry = InboxEntry::FromAppRequest(request))
			Receive(*entry);
		else if (!Has(request, "data"))
			DeleteRequest(TextOf(request, "id"), kiNotificatoinNeighbourRequest);
	if (ServerManager::Instance()->loggedIn())
		DeleteRequestsFromServer();
}

void FacebookAppRequests::AddNotificationsFromServerData(const Value& notifications)
{
	if (ListOf(notifications).empty())
		return;
	// Has to come before the loop: it fills m_DealtWith, by which Receive turns away gifts taken
	// in an earlier run.
	bool bToDelete = RecallDeletions();
	// The new list replaces entries of every kind but this one, whatever their source, so
	// challenges have to be added after it to stay.
	std::erase_if(m_pNotifications,
				  [](const InboxEntry& entry) { return entry.type != kiNotificatoinNeighbourRequest; });
	for (const Value& record : ListOf(notifications)) {
		const std::string sID = InboxEntry::NotificationID(record);
		if (const std::optional<InboxEntry> entry = InboxEntry::FromNotification(record))
			Receive(*entry);
		else if (IntOf(record, "type") == kiNotificationHouseVisitCount &&
				 !m_DealtWith[InboxSource::Notification].contains(sID))
		{
			// This record makes no entry. It adds 1 to the wish and is deleted, and the check of
			// m_DealtWith keeps a record that comes again from counting twice.
			WishManager::Instance()->UpdateWishProgress(Wish::REWARD_TRIGGER_NEIGHBOUR_VISITS, 1);
			DeleteRequest(sID, kiNotificationHouseVisitCount);
			bToDelete = true;
		}
	}
	if (bToDelete)
		SendDeletions(InboxSource::Notification);
}

void FacebookAppRequests::AddChallengesFromServerData(const Value& challenges)
{
	static const IDs kaOfNoInterest = {".NewHighScoreMessage", ".GlobalRankChangedMessage",
									   ".SocialRankChangedMessage"};
	// Messages of the listed classes are deleted without being shown; others that yield no entry
	// stay with the service.
	for (const Value& message : ListOf(challenges, "messageList"))
		if (const std::optional<InboxEntry> entry = InboxEntry::FromMessage(message))
			Receive(*entry);
		else if (kaOfNoInterest.contains(TextOf(message, "@class")))
			DeleteRequest(TextOf(message, "messageId"), kiNotificationSocialLeaderboard);
}

// ---- Accepting

void FacebookAppRequests::AcceptRequest(const std::string& sID, int iKind)
{
	const std::optional<InboxEntry> entry = Find(sID, iKind);
	if (!entry)
		return;
	if (iKind == kiNotificatoinNeighbourRequest || iKind == kiNotificationGSFriendRequest)
		return AskToBeNeighbours(*entry);
	TakeWhatItBrings(*entry);
	DeleteRequest(entry->id, iKind);
	SaveGame();
}

void FacebookAppRequests::AskToBeNeighbours(const InboxEntry& entry)
{
	// The reply gets its own copy of the entry, which may have left the inbox by then.
	ServerManager* pServer = ServerManager::Instance();
	const auto onReply = Bind(this, &FacebookAppRequests::NeighbourAccepted, entry);
	if (entry.type == kiNotificationGSFriendRequest) {
		pServer->AddRequest(ServerManager::kiAcceptFriendRequest, {entry.friendRequestId, entry.id}, nullptr,
							onReply);
		return;
	}
	const Value record = {{"UserID1", FacebookAPI::Instance()->GetUserID()},
						  {"UserID2", entry.from},
						  {"notificationID", entry.id}};
	pServer->AddRequest(ServerManager::kiRequestAddNeighbour, ServerManager::Parameters(1, record), nullptr,
						onReply);
}

// The reply names no friend when the one who asked has gone since, or was accepted twice before it came.
void FacebookAppRequests::NeighbourAccepted(InboxEntry entry, const Value& reply)
{
	// Has to be asked before DeleteRequest removes the entry. When two replies come, the second
	// finds none and shows no message.
	const bool bFirstReply = Find(entry.id, entry.type).has_value();
	DeleteRequest(entry.id, entry.type);
	if (FacebookFriends::Instance()->AddNewNeighbourObject(Member(reply, "friend")))
		HudManager::Instance()->GetFriendsBar()->AddNewFriends();
	else if (bFirstReply && !Has(reply, "friend"))
		Ghost::Instance()->ShowTextWithIntro("Sorry, that invitation is no longer open.");
}

// Gifts of items run in a chain: accepting a request sends the item, accepting the item sends
// kiNotificationGiftRecieved, and accepting that brings 10 coins. The answers only queue up until
// SendNotificationList. Kinds without a case bring nothing and are just deleted.
void FacebookAppRequests::TakeWhatItBrings(const InboxEntry& entry)
{
	switch (entry.type) {
	case kiNotificatoinHouseVisit:
		return CollectableManager::Instance()->SpawnCoins(400, 400, 100);
	case kiNotificationItemRequest:
		return AddNotification(kiNotificationItemRecieved, entry.from, entry.flags);
	case kiNotificationItemRecieved:
		Inventory::Instance()->AddQuestItem(entry.flags);
		return AddNotification(kiNotificationGiftRecieved, entry.from);
	case kiNotificationGiftRecieved:
		return PlayerStats::Instance()->AddCoins(10);
	case kiNotificationWallItemRequest:
		return Inventory::Instance()->AddQuestItem(entry.flags);
	case kiNotificationCraftGift:
		// One number covers both sorts of gift: kiGiftClothingOffset + 3 means clothing item 3,
		// while anything below the offset is a furniture item.
		if (entry.flags < InventoryItem::kiGiftClothingOffset)
			FurnitureManager::Instance()->CreateCraftingItem(
				Inventory::Instance()->GetCraftItemName(entry.flags));
		else
			ClothingManager::Instance()->CreateCraftingClothingItem(entry.flags -
																	InventoryItem::kiGiftClothingOffset);
	}
}

// ---- Deleting

void FacebookAppRequests::DeleteRequest(const std::string& sID, int iKind)
{
	// App requests are deleted at the network directly, and other ids wait in m_ToDelete for
	// SendDeletions. A kiNotificationGSFriendRequest goes to the service at once; that needs the
	// entry's friendRequestId, so it must happen before the entry is erased below.
	const InboxSource eSource = InboxEntry::SourceOf(iKind);
	if (eSource == InboxSource::AppRequest) {
		if (GameConfig::USE_FACEBOOK)
			SocialNetwork::Instance()->DeleteAppRequest(sID);
	} else if (iKind != kiNotificationGSFriendRequest)
		m_ToDelete[eSource].insert(sID);
	else if (const std::optional<InboxEntry> entry = Find(sID, iKind))
		ServerManager::Instance()->AddRequest(ServerManager::kiDeclineFriendRequest,
											  {entry->friendRequestId, sID});
	m_DealtWith[eSource].insert(sID);
	// Captures the id by copy: sID may refer to the string of an entry that is moved or destroyed
	// here.
	std::erase_if(m_pNotifications,
				  [sID, iKind](const InboxEntry& entry) { return entry.id == sID && entry.type == iKind; });
}

void FacebookAppRequests::DeleteRequestsFromServer()
{
	SendDeletions(InboxSource::Notification);
	SendDeletions(InboxSource::Message);
}

void FacebookAppRequests::SendDeletions(InboxSource eSource)
{
	// The ids stay in the set until the service confirms them, so a call before the answer sends
	// them again.
	const IDs& ids = m_ToDelete[eSource];
	if (ids.empty())
		return;
	// Written before sending, so that the next run still knows the deletions if the app ends
	// before the answer.
	StoreDeletions();
	const bool bMessages = eSource == InboxSource::Message;
	Value list = Value::array();
	for (const std::string& sID : ids)
		list.push_back(Value::object({{bMessages ? "messageId" : "NotificationID", sID}}));
	ServerManager::Instance()->AddRequest(bMessages ? ServerManager::kiRequestDeleteMessages
													: ServerManager::kiRequestDeleteNotification,
										  ServerManager::Parameters(1, list),
										  Bind(this, &FacebookAppRequests::DeletionsAnswered, eSource, ids));
}

// What was deleted while the request was on its way goes with the next.
void FacebookAppRequests::DeletionsAnswered(InboxSource eSource, IDs sent, int iResult)
{
	ServerManager::Instance()->ShowResult("DeleteNotificationCallback", iResult);
	if (iResult != ServerManager::kiRequestSuccess)
		return;
	// Takes out just those that were sent: with a and b sent and c added since, c remains. After a
	// failure all three stay for the next try.
	std::erase_if(m_ToDelete[eSource], [&](const std::string& sID) { return sent.contains(sID); });
	StoreDeletions();
}

// What a gift has brought outlasts the app in the journal, even off line. So must the word that it was taken.
static std::string DeletionsKey()
{
	return "InboxDeletions_" + ServerManager::Instance()->GetSparkPlayerID();
}

void FacebookAppRequests::StoreDeletions()
{
	// Only notifications are stored; deletions of messages last no longer than the run.
	if (const IDs& ids = m_ToDelete[InboxSource::Notification]; ids.empty())
		LocalStorage::Instance()->DeleteItem(DeletionsKey());
	else
		LocalStorage::Instance()->SetString(DeletionsKey(), Value(ids).dump());
}

// True when an earlier run has left some.
bool FacebookAppRequests::RecallDeletions()
{
	const Value stored =
		Value::parse(LocalStorage::Instance()->GetString(DeletionsKey()).value_or(""), nullptr, false);
	bool bAny = false;
	// An id counts only when it is new to m_DealtWith, so one already confirmed in this run isn't
	// sent again, and a second call returns false.
	for (const Value& id : ListOf(stored))
		if (id.is_string() && m_DealtWith[InboxSource::Notification].insert(id.get<std::string>()).second) {
			m_ToDelete[InboxSource::Notification].insert(id.get<std::string>());
			bAny = true;
		}
	return bAny;
}

// ---- What goes out

void FacebookAppRequests::AddNotification(int iKind, const std::string& sToUserID, int iFlags)
{
	m_aNotificationList.push_back({iKind, sToUserID, iFlags});
}

void FacebookAppRequests::SendNotificationList()
{
	if (m_aNotificationList.empty())
		return;
	Send(std::exchange(m_aNotificationList, {}));
	Refresh();
}

void FacebookAppRequests::SendNotification(int iKind, int iFlags)
{
	Send({{iKind, GameMain::Instance()->neighbourVisitID(), iFlags}});
}

void FacebookAppRequests::Send(const std::vector<Outgoing>& aNotifications)
{
	ServerManager* pServer = ServerManager::Instance();
	const auto aPeople = FamilyManager::Instance()->GetAllPeople();
	Value list = Value::array();
	// The sender's gender is that of the first family member, or 0 when there is nobody.
	for (const Outgoing& notification : aNotifications)
		list.push_back({{"to_UserID", notification.sTo},
						{"from_UserID", pServer->GetUserID()},
						{"type", notification.iKind},
						{"name", pServer->GetDisplayName()},
						{"flags", notification.iFlags},
						{"is_facebook", int(GameConfig::USE_FACEBOOK)},
						{"gender", aPeople.empty() ? 0 : aPeople[0]->GetGender()}});
	GameDataManager::Instance()->NotifyNeighbours(std::move(list));
}
