/*
 * Shows a couple's names with their marriage and divorce dates, filled in where the relationship
 * has them. The dates go to the callback together, and only when both entries could be read.
 */
#include "world/family/dialogs/PartnerDatesDialog.h"

#include "world/family/Person.h"
#include "world/family/Relationship.h"
#include "world/family/dialogs/DateEntry.h"

PartnerDatesDialog::PartnerDatesDialog(const Relationship& relationship, Answer onOK)
	: m_OnOK(std::move(onOK))
{
	AddEmblem("Add Partner", 50);
	AddWords(relationship.GetPerson1()->GetFullName() + " and " + relationship.GetPerson2()->GetFullName(),
			 28, {40, 144, 483, 80});
	m_pMarriage = AddDay("Date of Marriage:", 244, relationship.GetDateOfMarriage());
	m_pDivorce = AddDay("Date of Divorce:", 304, relationship.GetDateOfDivorce());
	AddPlate(UITextButton::kiButtonTypeOK, UITextButton::kiButtonColourYellow, Place::Middle,
			 Bind(this, &PartnerDatesDialog::Confirm));
}

DateEntry* PartnerDatesDialog::AddDay(const std::string& sLabel, int y, const Day& day)
{
	DateEntry* pEntry = AddDate(sLabel, y);
	// A day that is not known leaves the entry as AddDate made it.
	if (day)
		pEntry->SetDate(day->ToDate());
	return pEntry;
}

void PartnerDatesDialog::Confirm()
{
	Day marriage, divorce;
	// Both are read before either result is tested, so a refused marriage date does not keep the
	// divorce date from being read.
	const bool bMarriage = m_pMarriage->ReadDay(marriage), bDivorce = m_pDivorce->ReadDay(divorce);
	if (bMarriage && bDivorce)
		m_OnOK(marriage, divorce);
}
