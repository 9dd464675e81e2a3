/*
 * Fetches the address if there is one and a network, or else reports what Network knows.
 */
#include "platform/network/Probe.h"

#include "platform/files/Downloads.h"
#include "platform/motion/Timer.h"
#include "platform/network/Network.h"

Probe::Probe(const std::string& sAddress, std::function<void(bool)> report) : m_Report(std::move(report))
{
	const bool bReachable = Network::Instance()->IsReachable();
	// A known answer goes through a timer too, so that report isn't called inside the constructor.
	if (bReachable && !sAddress.empty())
		Downloads::Instance()->Fetch(sAddress, Bind(this, &Probe::Fetched));
	else
		Timer::After(0, Bind(this, &Probe::Report, bReachable));
}

void Probe::Report(bool bAvailable) { m_Report(bAvailable); }
