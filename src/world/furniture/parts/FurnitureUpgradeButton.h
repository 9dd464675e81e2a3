#pragma once

#include "engine/widgets/UITextButton.h"

class FurnitureObject;

// Shows for a moment at the foot of a piece that was tapped, and leads to the shop for a better one.
class FurnitureUpgradeButton : public UITextButton
{
public:
	// It puts itself on the HUD.
	explicit FurnitureUpgradeButton(const FurnitureObject& piece);

	// Whether the shop has anything to take that piece's place.
	static bool Suits(const FurnitureObject& piece);

private:
	void Upgrade(const std::string& sCategory, uint32_t uiFurnitureID);
};
