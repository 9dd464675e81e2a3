/*
 * Puts a short-lived button over a tapped piece and opens the shop at its category when clicked.
 * It leaves after three seconds, or at the click.
 */
#include "world/furniture/parts/FurnitureUpgradeButton.h"

#include "game/QMR.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/furniture/FurnitureShop.h"
#include "world/furniture/FurnitureObject.h"

FurnitureUpgradeButton::FurnitureUpgradeButton(const FurnitureObject& piece)
	: UITextButton({}, kiButtonColourGreen, "UPGRADE")
{
	// The click is given the category and the id, not the piece, so it need not find the piece
	// again.
	SetClickCallback(
		Bind(this, &FurnitureUpgradeButton::Upgrade, piece.GetCategory(), piece.GetFurnitureID()));
	setScale(0.7);
	setPosition(std::clamp(piece.GetCentreOnScreen().x - width() / 2, 0.0, QMR::kiScreenWidth - width()),
				piece.m_vPosition.y + piece.GetHeight() - height() / 2);
	HudManager::Instance()->addChild(this);
	Timer::After(3, Bind(this, &FurnitureUpgradeButton::dispose));
}

// Judges by type and category alone; the shop itself is not asked.
bool FurnitureUpgradeButton::Suits(const FurnitureObject& piece)
{
	return piece.m_Settings.m_type != "Exclusive" &&
		   !piece.m_Settings.IsOneOf(
			   {"Packs", "Challenge", "CraftingItems", "Gifts", "Rewards", "Special", "Doors"});
}

void FurnitureUpgradeButton::Upgrade(const std::string& sCategory, uint32_t uiFurnitureID)
{
	// Leaving the parent may drop the last reference, so this one keeps the button alive to the
	// end of the method. It goes even if the shop may not open now.
	Ref<FurnitureUpgradeButton> held = this;
	removeFromParent();
	if (!MayNow(Want::Control))
		return;
	FurnitureShop::Instance()->ShowFurnitureCategory(sCategory);
	FurnitureShop::Instance()->SetUpgradeFurnitureID(int(uiFurnitureID));
}
