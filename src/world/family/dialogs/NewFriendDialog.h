#pragma once

#include "world/family/dialogs/NameDialog.h"

// The player names a friend who is to move in.
class NewFriendDialog : public NameDialog
{
public:
	NewFriendDialog(Answer onConfirm, Action onCancel) : NameDialog("Add Friend", std::move(onConfirm))
	{
		AddNames({.y = 80, .bLabels = false});
		AddPlate(UITextButton::kiButtonTypeCancel, UITextButton::kiButtonColourRed, Place::Left,
				 std::move(onCancel));
		AddConfirm(Place::Right);
		AddGenderChoice(262);
	}
};
