/*
 * Holds a line to the service over a WebSocket, driven by Poll: it dials when there is no socket
 * and the pause is over, collects replies, and hangs up once the socket has closed. After each
 * hang-up the pause doubles up to a limit, until a reply sets it back.
 */
#include "online/server/SocketLink.h"

#include "platform/base/Clock.h"
#include "platform/network/WebSocket.h"
#include "service/Message.h"

// Real seconds, after which a play takes an answer for lost.
static constexpr double kfPatience = 30;

SocketLink::SocketLink(std::string sAddress, Report report)
	: m_sAddress(std::move(sAddress)), m_Report(std::move(report))
{}

SocketLink::~SocketLink() = default;

void SocketLink::Send(std::string sMessage)
{
	// Without a connection the message is dropped, not kept for later.
	if (!m_bConnected)
		return;
	m_pSocket->Send(sMessage);
	++m_uUnanswered;
}

std::vector<std::string> SocketLink::Poll()
{
	if (!m_pSocket) {
		if (Clock::Running() >= m_fNextDial)
			Dial();
		return {};
	}
	// In this order, so that the last replies of a line are not lost with it.
	const WebSocket::State eState = m_pSocket->GetState();
	std::vector<std::string> aReplies = m_pSocket->Poll();
	// The count is unsigned; more replies than messages outstanding must not take it below 0.
	m_uUnanswered -= std::min(m_uUnanswered, aReplies.size());
	if (!aReplies.empty())
		m_fPause = kfShortestPause;
	// Set before HangUp drops the socket, since Send relies on it to know that there is one.
	m_bConnected = eState == WebSocket::State::Open;
	if (eState == WebSocket::State::Closed)
		HangUp();
	return aReplies;
}

void SocketLink::Settle()
{
	if (m_pSocket && !m_pSocket->Wait(m_uUnanswered, kfPatience))
		m_uUnanswered = 0;
}

void SocketLink::Dial()
{
	m_Report("connecting to " + m_sAddress);
	m_pSocket = std::make_unique<WebSocket>(m_sAddress, service::kuLongestMessage);
}

void SocketLink::HangUp()
{
	m_Report("no connection: " + m_pSocket->Reason());
	m_pSocket = nullptr;
	m_uUnanswered = 0;
	m_fNextDial = Clock::Running() + m_fPause;
	m_fPause = std::min(2 * m_fPause, kfLongestPause);
}
