#pragma once

#include <atomic>

#include "service/Service.h"

struct lws;
struct lws_context;

namespace service {
// Offers a service as WebSocket on this machine, and only to programs on it: a page in a browser is turned
// away.
class SocketServer
{
public:
	// Port 0 takes a free one. Throws a std::runtime_error when the port can't be had.
	SocketServer(Service& service, int iPort);
	~SocketServer();

	int Port() const;
	// Serves until End is called, which a signal handler may do.
	void Run();
	void End();

	struct Line;
	// One reason of the library's callback; not 0 closes the line.
	int Handle(int iReason, lws* pSocket, Line& line, const char* pData, size_t uSize);

private:
	Service& m_Service;
	lws_context* m_pContext;
	std::atomic<bool> m_bEnd = false;
};
} // namespace service
