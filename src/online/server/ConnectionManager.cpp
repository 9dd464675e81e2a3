/*
 * Starts a probe when the network changes and passes its verdict to ServerManager as the validity
 * of the session. The interaction checks read that validity back, so they start no probe
 * themselves and go by the last verdict that was set.
 */
#include "online/server/ConnectionManager.h"

#include "online/server/ServerManager.h"
#include "online/server/ServiceSettings.h"
#include "platform/network/Network.h"
#include "platform/network/Probe.h"
#include "screens/ghost/Ghost.h"

ConnectionManager::ConnectionManager()
{
	Network::Instance()->OnChange(Bind(this, &ConnectionManager::NetworkChanged));
	// Without this call, a device that starts unreachable would get no probe from here until its
	// network changes.
	if (!Network::Instance()->IsReachable())
		NetworkChanged();
}

// Defined here, where Probe is a complete type; the header only declares it, and m_pProbe has to
// release it.
ConnectionManager::~ConnectionManager() = default;

bool ConnectionManager::Connected() const { return ServerManager::Instance()->SessionValid(); }

bool ConnectionManager::PremiumCurrencyInteraction()
{
	return Refuses("A connection to the server is required to user this item.");
}

bool ConnectionManager::FriendInteraction()
{
	return Refuses("Sorry, you must be connected on-line to interact with friends");
}

bool ConnectionManager::FacebookInteraction(bool bShowText)
{
	// Without text the caller gets the same yes or no, but the ghost stays silent.
	return bShowText ? Refuses("Sorry, you must be connected on-line to interact with Facebook")
					 : !Connected();
}

bool ConnectionManager::Refuses(const char* sWhy) const
{
	if (Connected())
		return false;
	Ghost::Instance()->ShowText(sWhy);
	return true;
}

// A probe that is still under way is let go: it speaks of the network before.
void ConnectionManager::NetworkChanged()
{
	m_pProbe = New<Probe>(ServiceSettings::Instance()->m_sProbe, Bind(this, &ConnectionManager::Probed));
}

void ConnectionManager::Probed(bool bAvailable)
{
	m_pProbe = nullptr;
	ServerManager::Instance()->SetSessionValidity(bAvailable);
}
