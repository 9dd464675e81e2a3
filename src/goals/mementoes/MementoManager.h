#pragma once

#include "platform/base/ValueFwd.h"

// The family's keepsakes.
// Not built yet: none is shown; their saved records stay as they are.
class MementoManager : public Single<MementoManager>
{
public:
	void AddMementoFromServerDataObject(const Value& record) {}
	void WipeMementoList() {}
};
