#pragma once

#include "platform/base/ValueFwd.h"

class Memento;

// The family's keepsakes.
// Not built yet: none is shown; their saved records stay as they are.
class MementoManager : public Single<MementoManager>
{
public:
	void AddMementoFromServerDataObject(const Value& record) {}
	static std::string GetSingularCategoryName(const Memento* pMemento) { return ""; }
	void OnPersonDeleted(uint32_t uiPersonID) {}
	void WipeMementoList() {}
	std::vector<Memento*> GetMementoList() const { return {}; }
};
