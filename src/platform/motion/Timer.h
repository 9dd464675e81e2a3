#pragma once

#include <functional>
#include <vector>

#include "platform/base/Single.h"

// Calls back once after a time, or again and again, until it is stopped. It runs without anybody holding it.
class Timer : public Object
{
public:
	static Ref<Timer> After(double fSeconds, std::function<void()> callback);
	static Ref<Timer> Every(double fSeconds, std::function<void()> callback);

	void stop() { m_Callback = nullptr; }
	bool running() const { return m_Callback != nullptr; }

private:
	friend class Timers;
	std::function<void()> m_Callback;
	double m_fInterval = 0, m_fLeft = 0;
	bool m_bRepeats = false;
};

class Timers : public Single<Timers>
{
public:
	void Frame(double fSeconds);
	int Count() const { return static_cast<int>(m_aTimers.size()); }

private:
	friend class Timer;
	std::vector<Ref<Timer>> m_aTimers;
};
