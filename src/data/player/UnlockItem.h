#pragma once

#include "platform/base/ValueFwd.h"

// One thing that the player has unlocked before its level.
class UnlockItem
{
public:
	explicit UnlockItem(int32_t iType) : m_iType(iType) {}

	int32_t GetType() const { return m_iType; }
	// True the first time only.
	bool IsDirty() { return std::exchange(m_bDirty, false); }
	Value GetAsServerObject() const;
	void RestoreFromServerObject(const Value& object);

private:
	int32_t m_iType;
	bool m_bDirty = true;
};
