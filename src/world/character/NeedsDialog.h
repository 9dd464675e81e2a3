#pragma once

#include "screens/dialogs/DialogCard.h"

// Tells the player what somebody lacks, and what it costs.
class NeedsDialog : public DialogCard
{
public:
	explicit NeedsDialog(int iNeed);
};
