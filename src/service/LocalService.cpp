/*
 * Runs the service on a thread of its own and talks with it through two queues under m_Lock. Send
 * stamps a message and wakes the thread, Run handles the messages one at a time in their order,
 * and Poll collects the finished replies without waiting for more. Settle waits until the thread
 * has nothing left to do or has failed.
 */
#include "service/LocalService.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <fstream>

#include "service/Service.h"

LocalService::LocalService(Settings settings) : m_Settings(std::move(settings))
{
	// The defaults must be in place before the thread starts, since it uses these settings.
	if (!m_Settings.m_Now)
		m_Settings.m_Now = [] {
			using namespace std::chrono;
			return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
		};
	if (!m_Settings.m_Report)
		m_Settings.m_Report = [](const std::string& sLine) { std::fprintf(stderr, "%s\n", sLine.c_str()); };
	m_Thread = std::thread(&LocalService::Run, this, m_Settings.m_Now());
}

LocalService::~LocalService()
{
	{
		std::lock_guard lock(m_Lock);
		m_bEnd = true;
	}
	// Messages that are still queued are handled before the thread ends, so the join may take a
	// while.
	m_Wake.notify_one();
	m_Thread.join();
}

void LocalService::Send(std::string sMessage)
{
	// The time of sending, so that waiting in the queue doesn't shift it.
	const int64_t iNow = m_Settings.m_Now();
	{
		std::lock_guard lock(m_Lock);
		m_Messages.push_back({std::move(sMessage), iNow});
	}
	m_Wake.notify_one();
}

std::vector<std::string> LocalService::Poll()
{
	if (!m_bHasReplies)
		return {};
	std::lock_guard lock(m_Lock);
	m_bHasReplies = false;
	return std::exchange(m_Replies, {});
}

void LocalService::Settle()
{
	std::unique_lock lock(m_Lock);
	// After a failure nobody empties the queue any more, so m_bFailed has to end the wait as well.
	m_Rest.wait(lock, [this] { return m_bFailed || (!m_bBusy && m_Messages.empty()); });
}

// Until SQLite has room for tidying up, all of a new store is in the file beside it.
static bool HasTables(const std::string& sFile)
{
	constexpr std::streamoff kiLayout = 60; // where an SQLite file has the number of its layout
	char sLayout[4] = {};
	// A file too short to have these bytes leaves them zero and so counts as having no tables.
	std::ifstream(sFile, std::ios::binary).seekg(kiLayout).read(sLayout, sizeof sLayout);
	return std::ranges::any_of(sLayout, [](char c) { return c != 0; });
}

// SQLite would take a file that is gone or empty for a new store.
static void RequireStoreFile(const std::string& sFile)
{
	std::error_code error;
	// If the check itself fails, the file isn't reported as missing.
	if (!std::filesystem::exists(sFile, error) && !error)
		throw service::StoreError(sFile + " is missing", StoreFault::kMissing);
	if (std::filesystem::file_size(sFile, error) == 0)
		throw service::StoreError(sFile + " is empty", StoreFault::kDamaged);
	if (!HasTables(sFile) && !std::filesystem::exists(sFile + "-wal", error))
		throw service::StoreError(sFile + "-wal is missing", StoreFault::kDamaged);
}

void LocalService::Run(int64_t iNow)
{
	try {
		if (m_Settings.m_bStoreExpected)
			RequireStoreFile(m_Settings.m_sStore);
		service::Service service(m_Settings.m_sStore, m_Settings.m_sTables, m_Settings.m_Report, iNow);
		service.BelongToThePlayer();
		service::Session* pSession = service.Connect();
		m_bOpen = true;
		std::unique_lock lock(m_Lock);
		while (true) {
			m_bBusy = false;
			m_Rest.notify_all();
			m_Wake.wait(lock, [this] { return m_bEnd || !m_Messages.empty(); });
			// Woken with an empty queue, the thread can only have been told to end.
			if (m_Messages.empty())
				return;
			const Message message = std::move(m_Messages.front());
			m_Messages.pop_front();
			m_bBusy = true;
			// Handling happens without the lock, so Send and Poll needn't wait for it.
			lock.unlock();
			std::string sReply = service.Handle(*pSession, message.m_sText, message.m_iSent);
			lock.lock();
			m_Replies.push_back(std::move(sReply));
			m_bHasReplies = true;
		}
	} catch (const std::exception& error) {
		m_bOpen = false;
		m_Settings.m_Report(std::string("The house can't be opened: ") + error.what());
		const auto* pStoreError = dynamic_cast<const service::StoreError*>(&error);
		if (m_Settings.m_OnFault)
			m_Settings.m_OnFault(pStoreError ? pStoreError->m_eFault : StoreFault::kOther);
		// The lock taken in the try block was released on the way out, so it can be taken again
		// here.
		std::lock_guard lock(m_Lock);
		m_bFailed = true;
		m_Rest.notify_all();
	}
}
