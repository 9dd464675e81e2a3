#pragma once

#include "goals/mementoes/Memento.h"
#include "platform/base/Single.h"

// The catalogue of keepsakes, and those of the house that is in view.
class MementoManager : public Single<MementoManager>
{
public:
	// None for what the catalogue lacks.
	const MementoCategory* GetMementoCategory(const std::string& sName);
	const MementoSettings* GetSettings(int iIndex, const std::string& sCategory);

	// A record that names nothing of the catalogue is passed over.
	void AddMementoFromServerDataObject(const Value& record);
	const std::vector<Ref<Memento>>& GetMementoList() const { return m_aMementoList; }
	void WipeMementoList() { m_aMementoList.clear(); }
	// Theirs are deleted at the service, and leave the list when the house is next loaded.
	void OnPersonDeleted(uint32_t uiPersonID);

	// Records name a category by number. An unknown name is 0; an unknown number is empty.
	static int GetCategoryAsInt(const std::string& sName);
	static std::string GetCategoryFromInt(int iNumber);
	static std::string GetSingularCategoryName(const Memento* pMemento);

private:
	void ReadCatalogue();

	std::vector<MementoCategory> m_aMementoCategories;
	std::vector<Ref<Memento>> m_aMementoList;
};
