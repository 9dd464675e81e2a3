/*
 * Converts an unlock to its saved form and back; only the ID travels.
 */
#include "data/player/UnlockItem.h"

#include "platform/base/Members.h"

Value UnlockItem::GetAsServerObject() const { return {{"ItemIndex", m_iType}}; }

void UnlockItem::RestoreFromServerObject(const Value& object) { m_iType = IntOf(object, "ItemIndex"); }
