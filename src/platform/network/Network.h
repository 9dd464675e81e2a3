#pragma once

#include <functional>
#include <vector>

#include "platform/base/Single.h"

// Whether the device has a network, and when that changes. A game that needs none doesn't watch, and is never
// told that it has lost it.
class Network : public Single<Network>
{
public:
	~Network() override;

	void Watch();
	bool IsReachable() const { return m_bReachable; }
	// An address came or went: the network may be another one now, or none.
	void OnChange(std::function<void()> callback) { m_aOnChange.push_back(std::move(callback)); }
	// The system tells this; so may a play.
	void Changed(bool bReachable);

private:
	void Poll();

	int m_iNews = -1;
	bool m_bReachable = true;
	std::vector<std::function<void()>> m_aOnChange;
};
