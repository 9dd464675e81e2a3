/*
 * Declares the dialog that edits a couple's two dates, each of them optional, and returns both in
 * one callback.
 */
#pragma once

#include "world/family/FamilyDate.h"
#include "world/family/dialogs/FamilyDialog.h"

class Relationship;

// When two partners married, and when they parted.
class PartnerDatesDialog : public FamilyDialog
{
public:
	using Day = std::optional<FamilyDate>;
	using Answer = std::function<void(const Day& marriage, const Day& divorce)>;

	PartnerDatesDialog(const Relationship& relationship, Answer onOK);

private:
	DateEntry* AddDay(const std::string& sLabel, int y, const Day& day);
	void Confirm();

	// Set once in the constructor; Confirm reads the dates from them.
	DateEntry *m_pMarriage, *m_pDivorce;
	Answer m_OnOK;
};
