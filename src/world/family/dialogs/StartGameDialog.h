#pragma once

#include "world/family/dialogs/NameDialog.h"

// A new player says who they are.
class StartGameDialog : public NameDialog
{
public:
	explicit StartGameDialog(Answer onDone) : NameDialog("Your Details", std::move(onDone))
	{
		AddEmblem("Welcome", 62);
		AddNames({.y = 146});
		AddConfirm(Place::Middle);
		AddGenderChoice(298);
	}
};
