#pragma once

#include <cstdint>
#include <string>

#include "service/Value.h"

namespace service {
class Store;

// What waits for a player: notifications that neighbours' games sent, and the service's own messages. Both
// stay until the player's game deletes them.
class Mailbox
{
public:
	explicit Mailbox(Store& store) : m_Store(store) {}

	// Accounts. A letter is from whoever caused it, or from 0, the service.
	struct Address
	{
		int64_t m_iTo = 0, m_iFrom = 0;
	};
	void Notify(Address address, const Value& notification) { Add(address, "notifications", notification); }
	void Tell(Address address, const Value& message) { Add(address, "messages", message); }
	// The sender's messages of this kind ("extCode") go again.
	void TakeBack(Address address, const char* sCode);
	// A plain text from the service.
	void Say(int64_t iAccount, const std::string& sText);

	Value Notifications(int64_t iAccount);
	Value Messages(int64_t iAccount);
	void DeleteNotification(int64_t iAccount, int64_t iID) { Delete(iAccount, "notifications", iID); }
	void DeleteMessage(int64_t iAccount, int64_t iID) { Delete(iAccount, "messages", iID); }

private:
	void Add(Address address, const char* sBox, const Value& letter);
	void Delete(int64_t iAccount, const char* sBox, int64_t iID);

	Store& m_Store;
};
} // namespace service
