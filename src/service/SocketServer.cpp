/*
 * Carries WebSocket messages between local programs and the Service, all from within Run. Callback
 * passes the library's events to Handle, which finds the Line of a socket through the socket's
 * opaque pointer. Receive gathers a message on its line, and AnswerWhoWaits hands the waiting ones
 * to the service as one batch. Only when the batch has ended does Answer queue the replies, which
 * Write sends one per writeable event. A line can outlive its socket, so m_pSocket may be null.
 */
#include "service/SocketServer.h"

#include <chrono>
#include <ctime>
#include <stdexcept>
#include <vector>

#include <libwebsockets.h>

#include "service/Message.h"

namespace service {
namespace {
// A client that asks and asks but never reads the answers is cut off at so many bytes of them.
constexpr size_t kuMostWaiting = 2 * kuLongestMessage;

int64_t Now()
{
	using namespace std::chrono;
	return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

// Nobody's fault is the time in which the machine did something else.
std::chrono::nanoseconds TimeWorked()
{
	timespec time;
	clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
	return std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec);
}

int Callback(lws* pSocket, lws_callback_reasons reason, void* pUser, void* pData, size_t uSize)
{
	auto* pServer = static_cast<SocketServer*>(lws_context_user(lws_get_context(pSocket)));
	switch (reason) {
	case LWS_CALLBACK_FILTER_PROTOCOL_CONNECTION:
		// Every browser tells on behalf of which page it comes; the game doesn't come from a page.
		return lws_hdr_total_length(pSocket, WSI_TOKEN_ORIGIN) > 0;
	case LWS_CALLBACK_SERVER_NEW_CLIENT_INSTANTIATED:
	case LWS_CALLBACK_ESTABLISHED:
	case LWS_CALLBACK_RECEIVE:
	case LWS_CALLBACK_SERVER_WRITEABLE:
	case LWS_CALLBACK_WSI_DESTROY:
		return pServer->Handle(reason, pSocket, static_cast<const char*>(pData), uSize);
	default:
		return lws_callback_http_dummy(pSocket, reason, pUser, pData, uSize);
	}
}

const lws_protocols kaProtocols[] = {{"quillmere", Callback, 0, 65536, 0, nullptr, 0},
									 {nullptr, nullptr, 0, 0, 0, nullptr, 0}};
} // namespace

SocketServer::SocketServer(Service& service, int iPort, LineLimits limits)
	: m_Service(service), m_Limits(limits)
{
	lws_set_log_level(LLL_ERR, nullptr);
	lws_context_creation_info info{};
	info.port = iPort;
	info.iface = "127.0.0.1";
	info.protocols = kaProtocols;
	info.user = this;
	info.timeout_secs = limits.m_iSecondsToIntroduce;
	m_pContext = lws_create_context(&info);
	if (!m_pContext)
		throw std::runtime_error("Port " + std::to_string(iPort) + " can't be had");
}

// Destroying the context still brings events to Handle, which needs m_Lines; the members live
// until this body is done.
SocketServer::~SocketServer() { lws_context_destroy(m_pContext); }

int SocketServer::Port() const
{
	return lws_get_vhost_listen_port(lws_get_vhost_by_name(m_pContext, "default"));
}

void SocketServer::Run()
{
	constexpr int kiAtOnce = -1, kiWhenSomethingComes = 0;
	lws_sorted_usec_list_t soon{};
	while (!m_bEnd && lws_service(m_pContext, m_Lines.Next() ? kiAtOnce : kiWhenSomethingComes) >= 0) {
		AnswerWhoWaits();
		// Somebody may wait although Next gives no one. Without this empty timer the loop would
		// then sleep until some socket stirs.
		if (m_Lines.SomebodyWaits())
			lws_sul_schedule(
				m_pContext, 0, &soon, [](lws_sorted_usec_list_t*) {}, 5 * LWS_US_PER_MS);
	}
	// The timer lies on this stack frame, so the context may not keep it.
	lws_sul_cancel(&soon);
}

void SocketServer::End()
{
	// Set before the wake-up: the other way round the loop could wake, see no end and sleep again.
	m_bEnd = true;
	lws_cancel_service(m_pContext);
}

int SocketServer::Handle(int iReason, lws* pSocket, const char* pData, size_t uSize)
{
	if (iReason == LWS_CALLBACK_SERVER_NEW_CLIENT_INSTANTIATED)
		return Open(pSocket), 0;
	// The library's own sockets have none.
	auto* pLine = static_cast<Line*>(lws_get_opaque_user_data(pSocket));
	// Sockets that Forget has let go have none either, so their last events end here.
	if (!pLine)
		return 0;
	switch (iReason) {
	case LWS_CALLBACK_ESTABLISHED:
		lws_set_timeout(pSocket, PENDING_TIMEOUT_USER_OK, m_Limits.m_iSecondsToIntroduce);
		return 0;
	case LWS_CALLBACK_RECEIVE:
		return Receive(*pLine, pData, uSize);
	case LWS_CALLBACK_SERVER_WRITEABLE:
		return Write(*pLine);
	default:
		HangUp(*pLine);
		return 0;
	}
}

void SocketServer::Open(lws* pSocket)
{
	if (Line* pOther = m_Lines.InTheWay())
		CutOff(*pOther);
	lws_set_opaque_user_data(pSocket, &m_Lines.Open(pSocket, m_Service.Connect()));
}

int SocketServer::Receive(Line& line, const char* pData, size_t uSize)
{
	if (line.m_sComing.size() + uSize > kuLongestMessage)
		return Forget(line), -1;
	m_Lines.Hear(line, pData, uSize);
	// A message may span several frames and a frame several calls, so both must be at their end.
	if (lws_is_final_fragment(line.m_pSocket) && !lws_remaining_packet_payload(line.m_pSocket))
		m_Lines.MessageEnds(line);
	Line* pGreediest = m_Lines.Greediest();
	// The line whose event is being handled is closed by the return value. CutOff would destroy
	// its socket in the middle of its own callback.
	if (pGreediest == &line)
		return Forget(line), -1;
	if (pGreediest)
		CutOff(*pGreediest);
	return 0;
}

int SocketServer::Write(Line& line)
{
	if (line.m_Going.empty())
		return 0;
	std::string sReply = m_Lines.TakeAnswer(line);
	const size_t uSize = sReply.size();
	// The library writes the frame's header into the LWS_PRE bytes before the text; uSize counts
	// the text alone.
	sReply.insert(0, LWS_PRE, '\0');
	if (lws_write(line.m_pSocket, reinterpret_cast<unsigned char*>(sReply.data()) + LWS_PRE, uSize,
				  LWS_WRITE_TEXT) < 0)
		return -1;
	lws_callback_on_writable(line.m_pSocket);
	return 0;
}

void SocketServer::HangUp(Line& line)
{
	line.m_pSocket = nullptr;
	// With questions left the line stays. Answer comes here again after each of them, until none
	// is left.
	if (line.m_Waiting.empty())
		Forget(line);
}

void SocketServer::Forget(Line& line)
{
	if (line.m_pSocket)
		lws_set_opaque_user_data(line.m_pSocket, nullptr);
	m_Service.Disconnect(line.m_pSession);
	m_Lines.Forget(line);
}

void SocketServer::CutOff(Line& line)
{
	// Kept aside because Forget ends the line. The socket is destroyed within lws_set_timeout, and
	// Handle then finds no line on it.
	lws* pSocket = line.m_pSocket;
	Forget(line);
	if (pSocket)
		lws_set_timeout(pSocket, PENDING_TIMEOUT_USER_OK, LWS_TO_KILL_SYNC);
}

// The next message of a client, and what came of it.
struct SocketServer::Question
{
	Line& m_Line;
	std::string m_sMessage;
	Session m_Before;
	std::string m_sReply = {};
	Line::Clock::duration m_Time = {};
};

void SocketServer::AnswerWhoWaits()
{
	if (!m_Lines.Next())
		return;
	const auto end = Line::Clock::now() + std::chrono::milliseconds(50);
	std::vector<Question> aQuestions;
	const bool bKept = m_Service.Together([&] {
		for (Line* pNext = m_Lines.Next(); pNext && Line::Clock::now() < end; pNext = m_Lines.Next())
			AskService(aQuestions.emplace_back(*pNext, m_Lines.TakeMessage(*pNext), *pNext->m_pSession));
	});
	for (Question& question : aQuestions) {
		// The first reply confirms what was not kept. The session goes back to what it was, and
		// the message is asked again outside the batch.
		if (!bKept) {
			*question.m_Line.m_pSession = question.m_Before;
			AskService(question);
		}
		Answer(question);
	}
}

void SocketServer::AskService(Question& question)
{
	const auto start = TimeWorked();
	question.m_sReply = m_Service.Handle(*question.m_Line.m_pSession, question.m_sMessage, Now());
	question.m_Time += TimeWorked() - start;
}

void SocketServer::Answer(Question& question)
{
	Line& line = question.m_Line;
	m_Lines.HasWorked(line, question.m_Time);
	if (!line.m_pSocket)
		return HangUp(line);
	m_Lines.Answer(line, std::move(question.m_sReply));
	if (line.m_uBytes > kuMostWaiting)
		return CutOff(line);
	// Until the session has a run, the timeout set in Handle keeps running, however many messages
	// come.
	if (!line.m_pSession->m_sRun.empty())
		lws_set_timeout(line.m_pSocket, NO_PENDING_TIMEOUT, 0);
	lws_callback_on_writable(line.m_pSocket);
}
} // namespace service
