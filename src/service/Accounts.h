#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "service/Value.h"

namespace service {
class Store;
struct Session;

// Players and the ids by which they sign in: a device, or an account of the social network. An account is its
// number in the store; 0 is nobody.
class Accounts
{
public:
	static constexpr const char* ksDevice = "device";
	static constexpr const char* ksSocial = "social";
	static constexpr size_t kuLongestId = 200;

	explicit Accounts(Store& store) : m_Store(store) {}

	// Takes up the run that the client names, with whatever it had proved before its line broke.
	void Introduce(Session& session, std::string_view sRun, int64_t iNow);
	void Remember(const Session& session, int64_t iNow);

	// Whether the token speaks for this social id. No network stands behind a local service, so a social id
	// belongs to the first token that came with it.
	bool ProveSocial(const std::string& sID, std::string_view sToken);
	// From now on this token does, and no other.
	void SetToken(const std::string& sID, std::string_view sToken);

	int64_t Of(const char* sKind, const std::string& sID);
	// The account of a user id, a player id or a social id, as other players know each other.
	int64_t Find(const std::string& sID);
	int64_t Create(const char* sKind, const std::string& sID);
	// From now on this id opens that account, and no other id of its kind does.
	void SetLogin(const char* sKind, const std::string& sID, int64_t iAccount);
	void RemoveLogins(const char* sKind, int64_t iAccount);
	// Everything that the player ever saved goes.
	void Delete(int64_t iAccount);

	// Signs the session in. A run that signs in later than another ends the other's right to save.
	void SignIn(Session& session, int64_t iAccount);
	bool SignedInLast(const Session& session);
	int64_t LoginOf(int64_t iAccount);
	// What the client wants to know of the player once signed in: {"DisplayName", "timestamp", "user":
	// [{…}]}.
	Value Describe(int64_t iAccount, int64_t iNow);

	std::string UserID(int64_t iAccount);
	std::string PlayerID(int64_t iAccount);
	std::string SocialID(int64_t iAccount);
	// By which others know the player: that of the member, or else of the house.
	std::string Name(int64_t iAccount);
	std::string HouseName(int64_t iAccount);
	// Transactions may come in any order, so the sum may pass below 0 for a while; the player never sees
	// that.
	int64_t Jewels(int64_t iAccount);
	void AddJewels(int64_t iAccount, int64_t iAmount);

	// Whether the id is one by which this very player could sign in or be known.
	bool IsSelf(const Session& session, const std::string& sID);

private:
	Store& m_Store;
};
} // namespace service
