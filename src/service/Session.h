#pragma once

#include <cstdint>
#include <string>

namespace service {
// Who is at the other end of a line. It lasts as long as the run of the game that opened it: a client whose
// line broke comes back under the same run and goes on where it was.
struct Session
{
	// The run's secret, digested; empty until the client has introduced itself.
	std::string m_sRun;
	// The ids that this client has proved to be its own.
	std::string m_sDevice, m_sSocial;
	// The account that is signed in, or 0.
	int64_t m_iAccount = 0;
};
} // namespace service
