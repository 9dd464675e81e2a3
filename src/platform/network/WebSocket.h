#pragma once

#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

struct lws;
struct lws_context;

// One connection that carries texts, from its opening to its end. Looking up the name and shaking hands take
// their time on a thread of its own; the game asks once a frame what has come. An address that isn't on this
// machine must be encrypted ("wss://") and have a sound certificate.
class WebSocket
{
public:
	enum class State
	{
		Connecting,
		Open,
		Closed,
	};

	// A longer text from the other end closes the connection.
	WebSocket(std::string sAddress, size_t uLongestText);
	// What was sent still gets a moment to leave.
	~WebSocket();

	State GetState() const { return m_eState; }
	// Why it is closed.
	std::string Reason();
	void Send(const std::string& sText);
	// The texts that have come since the last call, oldest first.
	std::vector<std::string> Poll();
	// Blocks while it is connecting, or open with fewer texts than these to be polled. False if that lasts.
	bool Wait(size_t uTexts, double fSeconds);

private:
	friend struct WebSocketEvents;
	void Run(const std::string& sAddress);
	void SetState(State eState, const char* sReason = "");
	// These say false to close the connection.
	bool Receive(const char* pData, size_t uSize);
	bool Write();
	void Woken();

	const size_t m_uLongestText;
	std::atomic<State> m_eState = State::Connecting;
	// The thread's own.
	lws* m_pSocket = nullptr;
	std::string m_sComing;

	std::mutex m_Lock;
	std::condition_variable m_News;
	lws_context* m_pContext = nullptr;
	std::deque<std::string> m_aGoing;
	std::vector<std::string> m_aCome;
	std::string m_sReason;
	bool m_bEnd = false;

	std::thread m_Thread;
};
