#pragma once

#include <atomic>
#include <condition_variable>
#include <cstdint>
#include <deque>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "service/ServiceLink.h"
#include "service/StoreFault.h"

// The service inside the game's own process, on a thread of its own, so that no frame ever waits for the
// disk. Ending it first answers whatever was sent before.
class LocalService : public ServiceLink
{
public:
	struct Settings
	{
		// The file in which every house lives, and the folder with the service's tables.
		std::string m_sStore, m_sTables;
		// Milliseconds since the epoch; asked on the caller's thread, so a game that moves its clock moves
		// the service's as well. The system's clock if not given.
		std::function<int64_t()> m_Now;
		// Takes a line about a table or a store that can't be used, on the service's thread. To stderr if not
		// given.
		std::function<void(const std::string&)> m_Report;
		// Hears why the store can't be opened, on the service's thread.
		std::function<void(StoreFault)> m_OnFault{};
		// There was a store before: none is made in its place.
		bool m_bStoreExpected = false;
	};
	explicit LocalService(Settings settings);
	~LocalService() override;

	void Send(std::string sMessage) override;
	std::vector<std::string> Poll() override;
	// False until the store is open, and for good when it can't be opened.
	bool Connected() const override { return m_bOpen; }
	void Settle() override;

private:
	struct Message
	{
		std::string m_sText;
		int64_t m_iSent;
	};
	void Run(int64_t iNow);

	Settings m_Settings;
	std::mutex m_Lock;
	std::condition_variable m_Wake, m_Rest;
	std::deque<Message> m_Messages;
	std::vector<std::string> m_Replies;
	std::atomic<bool> m_bOpen = false, m_bHasReplies = false;
	bool m_bEnd = false, m_bBusy = true, m_bFailed = false;
	std::thread m_Thread;
};
