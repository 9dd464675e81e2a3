#pragma once

#include <atomic>

#include "service/Lines.h"
#include "service/Service.h"

struct lws_context;

namespace service {
// Offers a service as WebSocket on this machine, and only to programs on it: a page in a browser is turned
// away.
class SocketServer
{
public:
	// Port 0 takes a free one. Throws a std::runtime_error when the port can't be had.
	SocketServer(Service& service, int iPort, LineLimits limits = {});
	~SocketServer();

	int Port() const;
	// Serves until End is called, which a signal handler may do.
	void Run();
	void End();

	// One reason of the library's callback; not 0 closes the line.
	int Handle(int iReason, lws* pSocket, const char* pData, size_t uSize);

private:
	void Open(lws* pSocket);
	int Receive(Line& line, const char* pData, size_t uSize);
	int Write(Line& line);
	// The client is gone. What it had still asked is done first.
	void HangUp(Line& line);
	void Forget(Line& line);
	void CutOff(Line& line);
	struct Question;
	// For some milliseconds at most, so that nobody's next message waits unread.
	void AnswerWhoWaits();
	void AskService(Question& question);
	void Answer(Question& question);

	Service& m_Service;
	const LineLimits m_Limits;
	Lines m_Lines{m_Limits};
	lws_context* m_pContext;
	std::atomic<bool> m_bEnd = false;
};
} // namespace service
