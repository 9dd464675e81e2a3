#pragma once

#include <functional>

// Slow work (decoding, unpacking, writing) on a worker. The answer always comes on the game's thread, from
// Pump.
class Jobs
{
public:
	// `work` must touch nothing that the game's thread touches; `done` runs in the order in which jobs
	// finish.
	static void Run(std::function<void()> work, std::function<void()> done);
	// The same, but one after the other in the order given: for writing files.
	static void RunInOrder(std::function<void()> work, std::function<void()> done);
	// Runs the answers that have come. With bWait it first lets all work that is under way end.
	static void Pump(bool bWait = false);
	static int Pending();
};
