#pragma once

#include <functional>

// Remembers what class-wide values hold at launch, so that the next game in this process finds them so again.
class StartValues
{
public:
	template <class... T>
	explicit StartValues(T&... values)
		: m_Restore([... pValue = &values, ... start = values] { ((*pValue = start), ...); })
	{}
	void Restore() const { m_Restore(); }

private:
	std::function<void()> m_Restore;
};
