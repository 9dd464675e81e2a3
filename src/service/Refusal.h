#pragma once

#include <stdexcept>
#include <string>

namespace service {
// Ends an event and undoes what it did so far. The client gets {what: why} as the reply's error.
class Refusal : public std::runtime_error
{
public:
	Refusal(std::string sWhat, const std::string& sWhy) : std::runtime_error(sWhy), m_sWhat(std::move(sWhat))
	{}
	const std::string m_sWhat;
};
} // namespace service
