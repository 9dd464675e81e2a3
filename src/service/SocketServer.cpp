#include "service/SocketServer.h"

#include <chrono>
#include <deque>
#include <new>
#include <stdexcept>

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
} // namespace

struct SocketServer::Line
{
	Session* m_pSession;
	std::string m_sComing;
	std::deque<std::string> m_Going;
	size_t m_uBytesGoing = 0;
};

namespace {
int Callback(lws* pSocket, lws_callback_reasons reason, void* pLine, void* pData, size_t uSize)
{
	auto* pServer = static_cast<SocketServer*>(lws_context_user(lws_get_context(pSocket)));
	auto* pOwn = static_cast<SocketServer::Line*>(pLine);
	switch (reason) {
	case LWS_CALLBACK_FILTER_PROTOCOL_CONNECTION:
		// Every browser tells on behalf of which page it comes; the game doesn't come from a page.
		return lws_hdr_total_length(pSocket, WSI_TOKEN_ORIGIN) > 0;
	case LWS_CALLBACK_ESTABLISHED:
		new (pOwn) SocketServer::Line{};
		[[fallthrough]];
	case LWS_CALLBACK_RECEIVE:
	case LWS_CALLBACK_SERVER_WRITEABLE:
		return pServer->Handle(reason, pSocket, *pOwn, static_cast<const char*>(pData), uSize);
	case LWS_CALLBACK_CLOSED:
		// One who was turned away has only the zeroed room for a line.
		if (!pOwn || !pOwn->m_pSession)
			return 0;
		pServer->Handle(reason, pSocket, *pOwn, nullptr, 0);
		pOwn->~Line();
		return 0;
	default:
		return lws_callback_http_dummy(pSocket, reason, pLine, pData, uSize);
	}
}

const lws_protocols kaProtocols[] = {
	{"quillmere", Callback, sizeof(SocketServer::Line), 65536, 0, nullptr, 0},
	{nullptr, nullptr, 0, 0, 0, nullptr, 0}};
} // namespace

SocketServer::SocketServer(Service& service, int iPort) : m_Service(service)
{
	lws_set_log_level(LLL_ERR, nullptr);
	lws_context_creation_info info{};
	info.port = iPort;
	info.iface = "127.0.0.1";
	info.protocols = kaProtocols;
	info.user = this;
	m_pContext = lws_create_context(&info);
	if (!m_pContext)
		throw std::runtime_error("Port " + std::to_string(iPort) + " can't be had");
}

SocketServer::~SocketServer() { lws_context_destroy(m_pContext); }

int SocketServer::Port() const
{
	return lws_get_vhost_listen_port(lws_get_vhost_by_name(m_pContext, "default"));
}

void SocketServer::Run()
{
	while (!m_bEnd && lws_service(m_pContext, 0) >= 0) {
	}
}

void SocketServer::End()
{
	m_bEnd = true;
	lws_cancel_service(m_pContext);
}

int SocketServer::Handle(int iReason, lws* pSocket, Line& line, const char* pData, size_t uSize)
{
	switch (iReason) {
	case LWS_CALLBACK_ESTABLISHED:
		line.m_pSession = m_Service.Connect();
		return 0;
	case LWS_CALLBACK_RECEIVE:
		if (line.m_sComing.size() + uSize > kuLongestMessage || line.m_uBytesGoing > kuMostWaiting)
			return -1;
		line.m_sComing.append(pData, uSize);
		if (lws_is_final_fragment(pSocket) && !lws_remaining_packet_payload(pSocket)) {
			line.m_Going.push_back(m_Service.Handle(*line.m_pSession, line.m_sComing, Now()));
			line.m_uBytesGoing += line.m_Going.back().size();
			line.m_sComing.clear();
			lws_callback_on_writable(pSocket);
		}
		return 0;
	case LWS_CALLBACK_SERVER_WRITEABLE:
		if (!line.m_Going.empty()) {
			const std::string sReply = std::string(LWS_PRE, '\0') + line.m_Going.front();
			line.m_uBytesGoing -= line.m_Going.front().size();
			line.m_Going.pop_front();
			auto* pText = reinterpret_cast<unsigned char*>(const_cast<char*>(sReply.data())) + LWS_PRE;
			if (lws_write(pSocket, pText, sReply.size() - LWS_PRE, LWS_WRITE_TEXT) < 0)
				return -1;
			lws_callback_on_writable(pSocket);
		}
		return 0;
	default:
		m_Service.Disconnect(line.m_pSession);
		return 0;
	}
}
} // namespace service
