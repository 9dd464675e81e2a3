#pragma once

#include "world/family/dialogs/FamilyDialog.h"

class Relationship;

// Shows when two partners married, and when they parted.
class PartnerDatesDialog : public FamilyDialog
{
public:
	PartnerDatesDialog(const Relationship& relationship, Action onOK);
};
