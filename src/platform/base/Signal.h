#pragma once

#include <deque>
#include <functional>

// How a lower floor of the house speaks to those above it, which it does not know: it signals what has
// changed, and whoever cares listens.
//
//     static inline Signal<int32_t> CoinsChanged;                    // below, in PlayerSignals
//     PlayerSignals::CoinsChanged.Listen([](int32_t iCoins) { … });  // above
//
// Listeners hear of it in the order in which they came, and for as long as the process runs.
template <class... Args> class Signal
{
public:
	using Listener = std::function<void(Args...)>;

	void Listen(Listener listener) { m_aListeners.push_back(std::move(listener)); }
	void operator()(Args... args) const
	{
		for (size_t i = 0; i < m_aListeners.size(); ++i) // one that listens now may add another
			m_aListeners[i](args...);
	}

private:
	std::deque<Listener> m_aListeners;
};
