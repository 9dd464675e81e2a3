#pragma once

#include <functional>
#include <string>

#include "platform/base/Object.h"

// Finds out, once, whether the network leads anywhere: whether a web address answers or, without one, whether
// there is a network at all. A probe that is let go doesn't report.
class Probe : public Object
{
public:
	Probe(const std::string& sAddress, std::function<void(bool bAvailable)> report);

private:
	void Report(bool bAvailable);
	void Fetched(const std::shared_ptr<const std::string>& pPage) { Report(pPage != nullptr); }

	std::function<void(bool)> m_Report;
};
