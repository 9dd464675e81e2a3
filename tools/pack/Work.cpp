/*
 * Spreads numbered work over threads that draw the next number from a shared counter, then throws
 * what failed as one Fault.
 */
#include "pack/Work.h"

#include <atomic>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "pack/Source.h"

void ForEach(size_t iCount, const std::function<void(size_t)>& work)
{
	constexpr size_t kiFaultsShown = 20;
	std::atomic<size_t> iNext = 0;
	std::mutex lock;
	std::map<size_t, std::string> aFaults;
	const auto run = [&] {
		for (size_t i; (i = iNext++) < iCount;)
			try {
				work(i);
			} catch (const std::exception& fault) {
				// Ordered by number, so the text doesn't depend on which thread failed first.
				const std::lock_guard guard(lock);
				aFaults[i] = fault.what();
			}
	};
	{
		std::vector<std::jthread> aThreads;
		const size_t iThreads = std::min<size_t>(iCount, std::thread::hardware_concurrency());
		// From 1, as the calling thread works too, even when the number of cores is unknown and
		// given as 0.
		for (size_t i = 1; i < iThreads; ++i)
			aThreads.emplace_back(run);
		// The threads are joined where this block ends, so aFaults can be read below without the
		// lock.
		run();
	}
	if (aFaults.empty())
		return;
	std::string sText;
	size_t iShown = 0;
	for (const auto& [i, sFault] : aFaults)
		if (iShown++ < kiFaultsShown)
			sText += (sText.empty() ? "" : "\n") + sFault;
	if (iShown > kiFaultsShown)
		sText += "\nand " + std::to_string(iShown - kiFaultsShown) + " more";
	throw Fault(sText);
}
