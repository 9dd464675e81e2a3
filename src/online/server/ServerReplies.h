#pragma once

#include "platform/base/ValueFwd.h"

class ServerManager;
class ServerRequest;

// The side of the ServerManager that brings each reply to those who wait for it.
class ServerReplies
{
public:
	using Callback = std::function<void()>;
	using DataCallback = std::function<void(const Value&)>;

	explicit ServerReplies(ServerManager& server) : m_Server(server) {}

	// ---- Who waits for an answer. The next one to be set takes the place of the last.

	// Signed in (true), or nobody has an account under this id.
	void SetFBLoginCB(std::function<void(bool)> callback) { m_OnSignIn = std::move(callback); }
	void SetHouseDataLoadedCallback(DataCallback callback) { m_OnHouse = std::move(callback); }
	void SetSaveGameCallback(Callback callback) { m_OnSaved = std::move(callback); }
	void SetAccountSwitchCallback(Callback callback) { m_OnAccountSwitch = std::move(callback); }
	void SetDeviceSwitchCallback(Callback callback) { m_OnDeviceSwitch = std::move(callback); }
	// True when somebody has played on this device before.
	void SetCheckDeviceIDCallback(std::function<void(bool)> callback)
	{
		m_OnDeviceCheck = std::move(callback);
	}
	void SetCheckForDeviceIDAccountCallback(DataCallback callback)
	{
		m_OnDeviceAccount = std::move(callback);
	}
	// For requests of an older service, which are no longer sent.
	void SetAddMobileUserCB(DataCallback callback) { m_OnMobileUser = std::move(callback); }
	void SetNotifyDeviceIDCallback(Callback callback) { m_OnDeviceNotified = std::move(callback); }

	// ---- The steps that Requests.inc names

	enum class Outcome
	{
		Done,	  // the caller hears of success
		Refused,  // the caller hears of failure
		Ended,	  // the step has told all who need to know
		Failed,	  // as any error: the player or the caller hears of it
		Unusable, // what the game can't go on without is missing: the player hears of it
	};
	using Step = Outcome (ServerReplies::*)(ServerRequest& request, const Value& reply);

	// These get the script data of a good reply.
	Outcome GiveID(ServerRequest& request, const Value& reply);
	Outcome GiveReply(ServerRequest& request, const Value& reply);
	Outcome SignedIn(ServerRequest& request, const Value& reply);
	Outcome DeviceAccountChecked(ServerRequest& request, const Value& reply);
	Outcome AccountSwitched(ServerRequest& request, const Value& reply);
	Outcome DeviceAccountKilled(ServerRequest& request, const Value& reply);
	Outcome DeviceSwitched(ServerRequest& request, const Value& reply);
	Outcome MobileUserAdded(ServerRequest& request, const Value& reply);
	Outcome DeviceNotified(ServerRequest& request, const Value& reply);
	Outcome GotGameFlags(ServerRequest& request, const Value& reply);
	Outcome GotHouse(ServerRequest& request, const Value& reply);
	Outcome PlayerCreated(ServerRequest& request, const Value& reply);
	Outcome Saved(ServerRequest& request, const Value& reply);
	Outcome RelationshipEdited(ServerRequest& request, const Value& reply);
	Outcome JewelsUpdated(ServerRequest& request, const Value& reply);
	Outcome JewelTransactionDone(ServerRequest& request, const Value& reply);

	// These get the whole message, good or bad.
	Outcome GiveReplyOrFailure(ServerRequest& request, const Value& message);
	Outcome mobAuthenticationResponse(ServerRequest& request, const Value& message);
	Outcome handleAuthenticationResponseCheck(ServerRequest& request, const Value& message);
	Outcome authenticateFBCallback(ServerRequest& request, const Value& message);
	Outcome handleAddFriendRequest(ServerRequest& request, const Value& message);

private:
	bool SignIn(const Value& reply);
	void FacebookAuthorised(DataCallback onConnected);

	ServerManager& m_Server;
	std::function<void(bool)> m_OnSignIn, m_OnDeviceCheck;
	Callback m_OnSaved, m_OnAccountSwitch, m_OnDeviceSwitch, m_OnDeviceNotified;
	DataCallback m_OnHouse, m_OnDeviceAccount, m_OnMobileUser;
	// The request that asks again with a renewed token.
	int m_iReauthorisedRequest = -1;
};
