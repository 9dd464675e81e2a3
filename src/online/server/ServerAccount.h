#pragma once

#include "platform/base/ValueFwd.h"

// The side of the ServerManager that knows who is signed in.
class ServerAccount
{
public:
	bool loggedIn() const { return m_bLoggedIn; }
	// Empty before somebody signed in; the number is then -1.
	const std::string& GetUserID() const { return m_UserID; }
	double GetDatabaseUserID() const { return m_DatabaseUserID; }
	// Counts the player's sign-ins: only the newest may save.
	int GetLoginID() const { return m_LoginID; }
	// Under which neighbours find the player.
	const std::string& GetSparkPlayerID() const { return m_sPlayerID; }
	const std::string& GetDisplayName() const { return m_DisplayName; }
	void SetDisplayName(const std::string& sName) { m_DisplayName = sName; }
	const std::string& GetLastDeviceUsed() const { return m_LastDeviceUsed; }

protected:
	friend class ServerReplies;

	// Takes over the player of a sign-in reply and tells the game. False, with nothing changed, when the
	// reply names nobody.
	bool SetupUser(const Value& reply);
	// The house goes on under the ids in this record.
	bool TakeIDs(const Value& user);
	void ForgetUser();

private:
	bool m_bLoggedIn = false;
	std::string m_UserID, m_sPlayerID, m_DisplayName, m_LastDeviceUsed;
	double m_DatabaseUserID = -1;
	int m_LoginID = 0;
};
