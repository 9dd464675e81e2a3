#include "world/furniture/FurnitureObject.h"

#include "platform/base/Value.h"

Value FurnitureObject::GetAsServerDataObject() const { return {{"FurnitureID", m_iFurnitureID}}; }
