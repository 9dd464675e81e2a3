#pragma once

#include <functional>
#include <map>
#include <string>

#include "platform/base/Single.h"

struct Notification
{
	int iID = 0;
	double fFireTime = 0; // seconds since the Unix epoch
	std::string sTitle{}, sBody{}, sAlert{}, sPayload{};
};

// The device's notifications: the list of those that are pending, from which the host shows them, and what
// the host tells of them in return.
class Notifier : public Single<Notifier>
{
public:
	enum class Permission
	{
		NotAsked,
		Granted,
		Denied,
		Unsupported,
	};

	void SetChannel(std::string sID, std::string sName) { m_Channel = {std::move(sID), std::move(sName)}; }
	void AskPermission() { m_ePermission = Permission::Granted; }
	// It takes the place of one with its id.
	void Schedule(const Notification& notification) { m_aPending[notification.iID] = notification; }
	void Cancel(int iID) { m_aPending.erase(iID); }
	const Notification* Pending(int iID) const
	{
		auto found = m_aPending.find(iID);
		return found == m_aPending.end() ? nullptr : &found->second;
	}

	Permission m_ePermission = Permission::NotAsked;
	// The host calls these: the player has opened a notification; the device has got its push token.
	std::function<void(const std::string& sPayload)> m_OnOpened;
	std::function<void(const std::string& sToken)> m_OnToken;

private:
	std::pair<std::string, std::string> m_Channel;
	std::map<int, Notification> m_aPending;
};
