/*
 * Counts timers down in one shared list, which Frame walks to call those whose time is up. The
 * list holds each timer until it has stopped, so its maker needn't.
 */
#include "platform/motion/Timer.h"

#include <algorithm>
#include <utility>

Ref<Timer> Timer::After(double fSeconds, std::function<void()> callback)
{
	Ref<Timer> timer = New<Timer>();
	timer->m_fInterval = timer->m_fLeft = std::max(0.0, fSeconds);
	timer->m_Callback = std::move(callback);
	Timers::Instance()->m_aTimers.push_back(timer);
	return timer;
}

Ref<Timer> Timer::Every(double fSeconds, std::function<void()> callback)
{
	Ref<Timer> timer = After(fSeconds, std::move(callback));
	timer->m_bRepeats = true;
	return timer;
}

void Timers::Frame(double fSeconds)
{
	// The count is taken first: a timer begun by a callback waits for the next frame.
	for (size_t i = 0, n = m_aTimers.size(); i < n; ++i) {
		Ref<Timer> timer = m_aTimers[i];
		timer->m_fLeft -= fSeconds;
		if (!timer->running() || timer->m_fLeft > 0)
			continue;
		// Taken out, since it may stop its own timer; a copy would allocate.
		std::function<void()> callback = std::exchange(timer->m_Callback, nullptr);
		if (timer->m_bRepeats) {
			timer->m_fLeft = std::max(0.0, timer->m_fLeft + timer->m_fInterval); // one call a frame at most
			// This empty function keeps running() true during the call. If the callback stops its
			// timer, running() turns false and the callback isn't put back.
			timer->m_Callback = [] {};
		}
		callback();
		if (timer->running())
			timer->m_Callback = std::move(callback);
	}
	std::erase_if(m_aTimers, [](const Ref<Timer>& timer) { return !timer->running(); });
}
