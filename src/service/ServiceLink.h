#pragma once

#include <string>
#include <vector>

// The game's line to its service, whatever stands at the other end: the service inside this process, one
// behind a socket, or a test that loses the post. Messages are JSON texts; docs/service.md tells what is in
// them.
class ServiceLink
{
public:
	virtual ~ServiceLink() = default;

	// Hands a message over and returns at once.
	virtual void Send(std::string sMessage) = 0;
	// The replies that have come since the last call, oldest first. Called once a frame.
	virtual std::vector<std::string> Poll() = 0;
	// While this is false, what is sent is lost. After every change to true the client introduces itself
	// again.
	virtual bool Connected() const = 0;
	// Waits until the line is up, if it is coming up, and all that was sent is answered. Only for a game
	// whose clock is made up, so that it sees the same frames on a busy machine as on an idle one.
	virtual void Settle() {}
};
