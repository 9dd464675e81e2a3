/*
 * Runs jobs on a fixed set of threads and brings their answers back to whoever calls Pump. Add
 * puts a job into one of two queues, a worker does its Work and moves Done to a common list, and
 * Take empties that list. One mutex guards the queues, the list, the count and the end flag;
 * neither Work nor Done runs while it is held.
 */
#include "platform/base/Jobs.h"

#include <SDL_thread.h>

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

#include "platform/base/Unwatched.h"

namespace {
struct Job
{
	std::function<void()> Work, Done;
};

class Workers
{
public:
	// The last worker alone takes the jobs that must keep their order.
	Workers()
	{
		// With 4 cores this makes 3 workers for the common queue and one more for the ordered one.
		// An unknown core count is given as 0 and still yields one of each.
		int iWorkers = std::clamp(static_cast<int>(std::thread::hardware_concurrency()) - 1, 1, 6);
		for (int i = 0; i <= iWorkers; ++i)
			m_aThreads.emplace_back([this, i, iWorkers] {
				Run(m_aWaiting[i == iWorkers]);
				SDL_TLSCleanup(); // where a decoder has left its last complaint
			});
	}
	~Workers()
	{
		{
			std::lock_guard lock(m_Mutex);
			m_bEnd = true;
		}
		m_Wake.notify_all();
		for (std::thread& thread : m_aThreads)
			thread.join();
	}
	void Add(bool bInOrder, Job job)
	{
		// Work runs here on the caller's thread, but Done still waits for Pump, so callers see the
		// same order of events as with workers.
		if (Unwatched::s_bDoesWithoutWorkers) {
			job.Work();
			std::lock_guard lock(m_Mutex);
			m_aDone.push_back(std::move(job.Done));
			++m_iPending;
			return;
		}
		{
			std::lock_guard lock(m_Mutex);
			m_aWaiting[bInOrder].push_back(std::move(job));
			++m_iPending;
		}
		// Both queues share m_Wake, so waking a single thread might reach one that serves the
		// other queue, and the job would lie there.
		m_Wake.notify_all();
	}
	std::vector<std::function<void()>> Take(bool bWait)
	{
		std::unique_lock lock(m_Mutex);
		// A job counts as pending until its answer is taken, so the two numbers are equal once no
		// work is queued or running.
		if (bWait)
			m_Finished.wait(lock, [&] { return static_cast<int>(m_aDone.size()) == m_iPending; });
		m_iPending -= static_cast<int>(m_aDone.size());
		// The answers leave the lock with the caller, so a `done` may itself add jobs without a
		// deadlock.
		return std::exchange(m_aDone, {});
	}
	int Pending()
	{
		std::lock_guard lock(m_Mutex);
		return m_iPending;
	}

private:
	void Run(std::deque<Job>& aWaiting)
	{
		std::unique_lock lock(m_Mutex);
		for (;;) {
			m_Wake.wait(lock, [&] { return m_bEnd || !aWaiting.empty(); });
			if (aWaiting.empty())
				return; // what was asked for is finished before the program ends
			Job job = std::move(aWaiting.front());
			aWaiting.pop_front();
			lock.unlock();
			job.Work();
			// Frees what the work captured before the lock is taken again and before its answer
			// can be seen.
			job.Work = nullptr;
			lock.lock();
			m_aDone.push_back(std::move(job.Done));
			m_Finished.notify_all();
		}
	}

	std::mutex m_Mutex;
	std::condition_variable m_Wake, m_Finished;
	// Index 0 is shared by all workers but the last, index 1 belongs to the last alone.
	std::deque<Job> m_aWaiting[2];
	std::vector<std::function<void()>> m_aDone;
	int m_iPending = 0;
	bool m_bEnd = false;
	std::vector<std::thread> m_aThreads;
};

Workers& TheWorkers()
{
	static Workers s_Workers;
	return s_Workers;
}
} // namespace

void Jobs::Run(std::function<void()> work, std::function<void()> done)
{
	TheWorkers().Add(false, {std::move(work), std::move(done)});
}

void Jobs::RunInOrder(std::function<void()> work, std::function<void()> done)
{
	TheWorkers().Add(true, {std::move(work), std::move(done)});
}

void Jobs::Pump(bool bWait)
{
	for (auto& done : TheWorkers().Take(bWait))
		if (done)
			done();
}

int Jobs::Pending() { return TheWorkers().Pending(); }
