#pragma once

#include "screens/dialogs/DialogCard.h"

class Character;

// What the house sitter says when he is tapped.
// Not built yet: his service cannot be extended or ended here.
class HouseSitterDialog : public DialogCard
{
public:
	explicit HouseSitterDialog(Character* pSitter)
		: DialogCard({.title = "House Sitter", .wayOut = {dialog::Button{"OK"}}})
	{}
};
