#pragma once

#include "world/family/dialogs/FamilyDialog.h"

struct RelationshipCheckData;

// Asks whether a newcomer is also the father, say, of somebody: with YES and NO, or with a box to tick for
// each.
class CheckRelationshipsDialog : public FamilyDialog
{
public:
	// One answer for each candidate.
	using Answer = std::function<void(const std::vector<bool>&)>;
	CheckRelationshipsDialog(const RelationshipCheckData& question, Answer onDone);

private:
	void AddCandidates(const RelationshipCheckData& question);
	Ref<Sprite> CreateBox(const std::string& sName, double fWidth);
	void Toggle(size_t i) { m_aTicks[i]->setVisible(!m_aTicks[i]->visible()); }
	void Done(Answer onDone);

	std::vector<Ref<Sprite>> m_aTicks;
};
