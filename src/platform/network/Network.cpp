/*
 * Listens on a netlink socket for changes of links and addresses, and asks the system afresh for
 * its interfaces when Poll finds any. The messages are just a signal; their contents aren't looked
 * at. Without Watch the network counts as reachable unless Changed says otherwise.
 */
#include "platform/network/Network.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <sys/socket.h>
#include <unistd.h>

#include <linux/rtnetlink.h>

#include "platform/Loop.h"

// Some interface leads out of the device, is running and has an address.
static bool HasWayOut()
{
	ifaddrs* pAll = nullptr;
	// When the interfaces can't be listed, the network is taken to be there.
	if (getifaddrs(&pAll) != 0)
		return true;
	bool bFound = false;
	for (const ifaddrs* p = pAll; p; p = p->ifa_next)
		bFound |= (p->ifa_flags & (IFF_RUNNING | IFF_LOOPBACK)) == IFF_RUNNING && p->ifa_addr &&
				  (p->ifa_addr->sa_family == AF_INET || p->ifa_addr->sa_family == AF_INET6);
	freeifaddrs(pAll);
	return bFound;
}

Network::~Network()
{
	if (m_iNews >= 0)
		close(m_iNews);
}

void Network::Watch()
{
	if (m_iNews >= 0)
		return;
	m_iNews = socket(AF_NETLINK, SOCK_RAW | SOCK_NONBLOCK | SOCK_CLOEXEC, NETLINK_ROUTE);
	const sockaddr_nl address{AF_NETLINK, 0, 0, RTMGRP_LINK | RTMGRP_IPV4_IFADDR | RTMGRP_IPV6_IFADDR};
	if (m_iNews < 0 || bind(m_iNews, reinterpret_cast<const sockaddr*>(&address), sizeof address) != 0)
		return Trace("Network::Watch: the system doesn't tell of its networks");
	m_bReachable = HasWayOut();
	Loop::AddPoll(Bind(this, &Network::Poll));
}

void Network::Poll()
{
	bool bNews = false;
	// Reading one byte drops the rest of its message, so this empties the queue message by message
	// until nothing waits.
	for (char c; recv(m_iNews, &c, 1, 0) > 0;)
		bNews = true;
	if (bNews)
		Changed(HasWayOut());
}

void Network::Changed(bool bReachable)
{
	m_bReachable = bReachable;
	// Walks a copy, since a callback may add another with OnChange.
	for (auto& callback : std::vector(m_aOnChange))
		callback();
}
