/*
 * Runs one libwebsockets client on a thread of its own, and trades texts with the game's thread
 * through two queues under m_Lock. Send fills m_aGoing and wakes the thread, Woken asks for a turn
 * to write, and Write sends one text a turn. Receive joins the pieces of a text and puts it in
 * m_aCome for Poll. Every change of state goes through SetState, where Closed is final and makes
 * the loop in Run end.
 */
#include "platform/network/WebSocket.h"

#include <libwebsockets.h>

namespace {
// Bounds how long the destructor waits for an open connection to send what is left.
constexpr int kiSecondsToLeave = 2;
// A line that has been silent is asked whether it is still there, and given up when it doesn't say.
constexpr lws_retry_bo_t kSilence = {nullptr, 0, 0, 20, 40, 0};

struct Address
{
	bool m_bEncrypted = false;
	std::string m_sHost, m_sPath;
	int m_iPort = 0;

	// Compares the text alone: another name or number for this machine counts as elsewhere, and
	// needs encryption.
	bool IsOnThisMachine() const { return m_sHost == "127.0.0.1" || m_sHost == "localhost"; }
};

// Takes a copy, because the library cuts up the string it parses and returns pointers into it.
// Address copies the parts before that string goes, and gets the slash that its path may lack.
std::optional<Address> Parse(std::string sAddress)
{
	const char *sScheme, *sHost, *sPath;
	int iPort = 0;
	if ((!sAddress.starts_with("ws://") && !sAddress.starts_with("wss://")) ||
		lws_parse_uri(sAddress.data(), &sScheme, &sHost, &iPort, &sPath))
		return {};
	return Address{sScheme == std::string_view("wss"), sHost, std::string(*sPath == '/' ? "" : "/") + sPath,
				   iPort};
}
} // namespace

struct WebSocketEvents
{
	static int Callback(lws* pSocket, lws_callback_reasons eReason, void*, void* pData, size_t uSize)
	{
		WebSocket& self = *static_cast<WebSocket*>(lws_context_user(lws_get_context(pSocket)));
		const char* sData = static_cast<const char*>(pData);
		switch (eReason) {
		case LWS_CALLBACK_CLIENT_ESTABLISHED:
			self.m_pSocket = pSocket;
			self.SetState(WebSocket::State::Open);
			self.Woken();
			return 0;
		case LWS_CALLBACK_CLIENT_RECEIVE:
			return self.Receive(sData, uSize) ? 0 : -1;
		case LWS_CALLBACK_CLIENT_WRITEABLE:
			return self.Write() ? 0 : -1;
		case LWS_CALLBACK_EVENT_WAIT_CANCELLED:
			self.Woken();
			return 0;
		case LWS_CALLBACK_CLIENT_CONNECTION_ERROR:
		case LWS_CALLBACK_CLOSED_CLIENT_HTTP: // the call was taken, and never answered
		case LWS_CALLBACK_CLIENT_CLOSED:
			self.m_pSocket = nullptr;
			self.SetState(WebSocket::State::Closed,
						  eReason != LWS_CALLBACK_CLIENT_CLOSED && sData ? sData : "the line has ended");
			return 0;
		default:
			return 0;
		}
	}
};

// m_Thread is declared last, so the members that Run uses are built before it starts.
WebSocket::WebSocket(std::string sAddress, size_t uLongestText)
	: m_uLongestText(uLongestText), m_Thread(&WebSocket::Run, this, std::move(sAddress))
{}

WebSocket::~WebSocket()
{
	{
		// The lock must be free again before the join, since the thread needs it to finish. If
		// there is no context to wake yet, Run finds m_bEnd in its first call of Woken.
		std::lock_guard lock(m_Lock);
		m_bEnd = true;
		if (m_pContext)
			lws_cancel_service(m_pContext);
	}
	m_Thread.join();
}

std::string WebSocket::Reason()
{
	std::lock_guard lock(m_Lock);
	return m_sReason;
}

void WebSocket::Send(const std::string& sText)
{
	// The library writes the frame's head in front of the text.
	std::string sFrame = std::string(LWS_PRE, '\0') + sText;
	std::lock_guard lock(m_Lock);
	// A text sent before the connection is open waits here, until the opening calls Woken.
	m_aGoing.push_back(std::move(sFrame));
	if (m_pContext)
		lws_cancel_service(m_pContext);
}

std::vector<std::string> WebSocket::Poll()
{
	std::lock_guard lock(m_Lock);
	return std::exchange(m_aCome, {});
}

// True for a closed connection as well, whatever has come, so the caller still has to look at the
// state.
bool WebSocket::Wait(size_t uTexts, double fSeconds)
{
	std::unique_lock lock(m_Lock);
	return m_News.wait_for(lock, std::chrono::duration<double>(fSeconds), [&] {
		return m_eState == State::Closed || (m_eState == State::Open && m_aCome.size() >= uTexts);
	});
}

void WebSocket::Run(const std::string& sAddress)
{
	const std::optional<Address> address = Parse(sAddress);
	if (!address)
		return SetState(State::Closed, "that is no WebSocket address");
	if (!address->m_bEncrypted && !address->IsOnThisMachine())
		return SetState(State::Closed, "the address is not encrypted");

	static const lws_protocols kaProtocols[] = {{"text", WebSocketEvents::Callback, 0, 65536, 0, nullptr, 0},
												{}};
	lws_set_log_level(0, nullptr); // its lines would tell the address
	lws_context_creation_info settings{};
	settings.port = CONTEXT_PORT_NO_LISTEN;
	settings.protocols = kaProtocols;
	settings.user = this;
	settings.gid = settings.uid = -1;
	settings.fd_limit_per_thread = 8;
	settings.options = address->m_bEncrypted ? LWS_SERVER_OPTION_DO_SSL_GLOBAL_INIT : 0;
	settings.http_proxy_address = address->IsOnThisMachine() ? "" : nullptr;
	lws_context* pContext = lws_create_context(&settings);
	if (!pContext)
		return SetState(State::Closed, "the device can't open a connection");
	{
		std::lock_guard lock(m_Lock);
		m_pContext = pContext;
	}

	lws_client_connect_info target{};
	target.context = pContext;
	target.address = target.host = address->m_sHost.c_str();
	target.port = address->m_iPort;
	target.path = address->m_sPath.c_str();
	target.ssl_connection = address->m_bEncrypted ? LCCSCF_USE_SSL : 0;
	target.retry_and_idle_policy = &kSilence;
	if (lws_client_connect_via_info(&target))
		for (Woken(); m_eState != State::Closed && lws_service(pContext, 0) >= 0;) {
		}
	// Has no effect if the connection was closed before: the first reason stays.
	SetState(State::Closed, "nobody answers");
	{
		// Cleared under the lock, so that Send and the destructor can't wake a context that is
		// being destroyed. The destroying itself is done without the lock, as its callbacks may
		// take it.
		std::lock_guard lock(m_Lock);
		m_pContext = nullptr;
	}
	lws_context_destroy(pContext);
}

void WebSocket::SetState(State eState, const char* sReason)
{
	std::lock_guard lock(m_Lock);
	if (m_eState == State::Closed)
		return;
	m_sReason = sReason;
	m_eState = eState;
	m_News.notify_all();
	// The library would go on waiting for news of a connection that is over.
	if (eState == State::Closed && m_pContext)
		lws_cancel_service(m_pContext);
}

bool WebSocket::Receive(const char* pData, size_t uSize)
{
	// Checked before the piece is added: with a limit of 10, 7 bytes held and 4 more close the
	// connection.
	if (m_sComing.size() + uSize > m_uLongestText) {
		SetState(State::Closed, "a text is too long");
		return false;
	}
	m_sComing.append(pData, uSize);
	// A text may span several frames, and a frame several calls. It is whole when the last frame
	// has nothing left to come.
	if (lws_is_final_fragment(m_pSocket) && !lws_remaining_packet_payload(m_pSocket)) {
		std::lock_guard lock(m_Lock);
		m_aCome.push_back(std::exchange(m_sComing, {}));
		m_News.notify_all();
	}
	return true;
}

bool WebSocket::Write()
{
	std::unique_lock lock(m_Lock);
	// With nothing left to send, a wish to end closes the connection here.
	if (m_aGoing.empty())
		return !m_bEnd;
	std::string sFrame = std::move(m_aGoing.front());
	m_aGoing.pop_front();
	lock.unlock();
	// Asks for another turn even after the last text, since it is the turn with an empty queue
	// that notices m_bEnd.
	lws_callback_on_writable(m_pSocket);
	return lws_write(m_pSocket, reinterpret_cast<unsigned char*>(sFrame.data()) + LWS_PRE,
					 sFrame.size() - LWS_PRE, LWS_WRITE_TEXT) >= 0;
}

// The game's thread has something to send, or wants to end.
void WebSocket::Woken()
{
	std::unique_lock lock(m_Lock);
	const bool bEnd = m_bEnd;
	lock.unlock();
	// An open connection gets its turn to write and, at the end, a time limit. One still
	// connecting has sent nothing and is closed at once.
	if (m_pSocket) {
		lws_callback_on_writable(m_pSocket);
		if (bEnd)
			lws_set_timeout(m_pSocket, PENDING_TIMEOUT_USER_OK, kiSecondsToLeave);
	} else if (bEnd)
		SetState(State::Closed);
}
