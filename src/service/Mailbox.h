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

	void Notify(int64_t iAccount, const Value& notification) { Add(iAccount, "notifications", notification); }
	void Tell(int64_t iAccount, const Value& message) { Add(iAccount, "messages", message); }
	// A plain text from the service.
	void Say(int64_t iAccount, const std::string& sText);

	Value Notifications(int64_t iAccount);
	Value Messages(int64_t iAccount);
	void DeleteNotification(int64_t iAccount, int64_t iID) { Delete(iAccount, "notifications", iID); }
	void DeleteMessage(int64_t iAccount, int64_t iID) { Delete(iAccount, "messages", iID); }

private:
	void Add(int64_t iAccount, const char* sBox, const Value& letter);
	void Delete(int64_t iAccount, const char* sBox, int64_t iID);

	Store& m_Store;
};
} // namespace service
