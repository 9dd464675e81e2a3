/*
 * Shows one complaint with an OK button, chosen by the number of the need.
 */
#include "world/character/NeedsDialog.h"

#include "world/character/CharacterStats.h"

// The order must follow the kiNeed constants, 0 for hunger to 3 for clothing, since iNeed is used
// as the index.
static constexpr const char* kaComplaints[CharacterStats::kiNumNeeds] = {
	"This person is hungry as there is nothing to eat! They’ll pay less rent as a result!",
	"This person is annoyed that there is nothing on TV! They’ll pay less rent as a result!",
	"This person needs a bath but the bath is empty! They’ll pay less rent until you fix that!",
	"This person is displeased that there is no clean laundry! They’ll pay less rent as a result!",
};

NeedsDialog::NeedsDialog(int iNeed)
	: DialogCard({.rows = {dialog::Text(kaComplaints[iNeed])}, .wayOut = {dialog::Button{"OK"}}})
{}
