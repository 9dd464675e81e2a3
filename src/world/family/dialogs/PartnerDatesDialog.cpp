#include "world/family/dialogs/PartnerDatesDialog.h"

#include "world/family/Person.h"
#include "world/family/Relationship.h"
#include "world/family/dialogs/DateEntry.h"

PartnerDatesDialog::PartnerDatesDialog(const Relationship& relationship, Action onOK)
{
	auto AddDay = [this](const std::string& sLabel, int iTop, const std::optional<FamilyDate>& day) {
		AddDate(sLabel, iTop)->SetDate(day ? day->ToDate() : std::nullopt);
	};
	AddEmblem("Add Partner", 50);
	AddWords(relationship.GetPerson1()->GetFullName() + " and " + relationship.GetPerson2()->GetFullName(),
			 28, {40, 144, 483, 80});
	AddDay("Date of Marriage:", 244, relationship.GetDateOfMarriage());
	AddDay("Date of Divorce:", 304, relationship.GetDateOfDivorce());
	AddPlate(UITextButton::kiButtonTypeOK, UITextButton::kiButtonColourYellow, Place::Middle,
			 std::move(onOK));
}
