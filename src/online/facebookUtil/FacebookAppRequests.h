#pragma once

#include <set>

#include "online/facebookUtil/InboxEntry.h"

// The inbox: what waits in it, what accepting an entry does, and what the player sends to others. It is not
// saved; the service and the social network keep an entry until they hear of its deletion.
class FacebookAppRequests : public Single<FacebookAppRequests>, public InboxKinds
{
public:
	void Clear();

	// ---- What comes in

	// Asks the service what has come since the house was loaded: when the player looks, or awaits an answer.
	void Refresh();
	void GetAppRequests();
	void AddNotificationsFromServerData(const Value& notifications);
	void AddChallengesFromServerData(const Value& challenges);

	const std::vector<InboxEntry>& GetAllRequests() const { return m_pNotifications; }
	int GetNumRequests() const { return int(m_pNotifications.size()); }

	// ---- What the player does with it

	// A request to be neighbours stays until the service has answered. A player's message is only deleted:
	// showing it is the menu's business.
	void AcceptRequest(const std::string& sID, int iKind);
	void DeleteRequest(const std::string& sID, int iKind);
	void DeleteRequestsFromServer();

	// ---- What goes out

	// Waits for SendNotificationList.
	void AddNotification(int iKind, const std::string& sToUserID, int iFlags = 0);
	void SendNotificationList();
	// To the neighbour whose house this is, at once.
	void SendNotification(int iKind, int iFlags = 0);

private:
	using IDs = std::set<std::string>;
	struct Outgoing
	{
		int iKind;
		std::string sTo;
		int iFlags;
	};

	std::optional<InboxEntry> Find(const std::string& sID, int iKind) const;
	void Receive(const InboxEntry& entry);
	void AppRequestsArrived(const Value& answer);
	void AskToBeNeighbours(const InboxEntry& entry);
	void NeighbourAccepted(InboxEntry entry, const Value& reply);
	void TakeWhatItBrings(const InboxEntry& entry);
	void SendDeletions(InboxEntry::Source eSource);
	void DeletionsAnswered(InboxEntry::Source eSource, IDs sent, int iResult);
	void StoreDeletions();
	bool RecallDeletions();
	static void Send(const std::vector<Outgoing>& aNotifications);

	std::vector<InboxEntry> m_pNotifications;
	std::vector<Outgoing> m_aNotificationList;
	// By source: what the service has yet to confirm as deleted, and all that was dealt with in this run. A
	// house document may be older than a deletion, and must not bring a gift back.
	std::map<InboxEntry::Source, IDs> m_ToDelete, m_DealtWith;
};
