#pragma once

#include "platform/base/Object.h"
#include "platform/device/FileChooser.h"
#include "world/gedcom/Gedcom.h"

class FamilyDialogs;

// From the choice of a file to a house full of relatives, in place of typing in one's own name.
class GedcomImport : public Object
{
public:
	explicit GedcomImport(FamilyDialogs* pDialogs);
	~GedcomImport() override;

	void ChooseFile();
	void Update();

	// The ghost asks a new player for a family tree.
	static inline bool s_bOffered = false;

private:
	void FileChosen(FileChooser::Outcome eOutcome, const std::string& sBytes);
	void Fail(const std::string& sReason);
	void AskForOwner();
	void OnSelectHouseOwner(const Individual* pOwner);
	void Welcome();

	Ref<FamilyDialogs> m_pDialogs;
	Gedcom m_Tree;
	std::function<void()> m_NextStep; // it waits until nothing else holds the player
};
