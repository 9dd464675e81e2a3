#pragma once

#include "screens/dialogs/DialogCard.h"

class Person;

// Announces a birthday, and starts its party. It is queued at the HUD.
class BirthdayDialog : public DialogCard
{
public:
	explicit BirthdayDialog(Person& person);
};
