/*
 * Furnishes a corridor with a slot machine if the player owns one, or else with the box that holds
 * it. Opening the box leads to RevealSlotMachine, which places the machine, records it in the
 * inventory and starts a spin. On later loads the inventory decides.
 */
#include "world/house/special/indoors/Hub.h"

#include "data/player/inventory/Inventory.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "game/play/Occasions.h"
#include "screens/ghost/Ghost.h"
#include "world/furniture/CardboardBox.h"
#include "world/object/SlotMachine.h"

void Hub::spriteSheetLoaded()
{
	if (m_pSlotMachine)
		m_pSlotMachine->refreshSprite();
	SpecialRoom::spriteSheetLoaded();
}

void Hub::FurnishAtHome()
{
	// Set at the first call, so entering again adds no second machine or box.
	if (std::exchange(m_bFurnished, true))
		return;
	if (Inventory::Instance()->HasItem(InventoryItem::kiObjectSlotMachine))
		AddSlotMachine();
	else
		New<CardboardBox>(3, 0, CardboardBox::kiContentsSlotMachine, this); // clear of the studio's door
}

void Hub::AddSlotMachine()
{
	Ref<SlotMachine> machine = New<SlotMachine>();
	AddGameObject(machine, kiRoomLayerRear);
	m_pSlotMachine = machine.get();
}

void Hub::RevealSlotMachine()
{
	AddSlotMachine();
	Inventory::Instance()->AddItem(InventoryItem::kiObjectSlotMachine, 1);
	// Adds the price of one spin before the spinner is launched.
	Inventory::Instance()->AddItem(InventoryItem::kiItemSpinnerToken, SlotMachine::kiTokensASpin);
	m_pSlotMachine->launchSpinner(true);
	Ghost::Instance()->ShowMessage(Ghost::kiMessageSlotMachineBoxOpen,
								   {.bRememberNow = true, .bShowOverMenus = true, .fDelay = 0});
}

void Hub::EnterAtHome()
{
	if (!IsSearchOn())
		Occasions::Instance()->Introduce(Ghost::kiMessageSlotMachineBox, {.bRememberNow = true, .fDelay = 0});
}

void Hub::ExitAfterFade()
{
	SpecialRoom::ExitAfterFade();
	SpriteSheetManager::Instance()->FreeSpriteSheet("reward_spinner");
}

bool Hub::MouseUpHandler(const classic::Event& event)
{
	// During a search a tap that the base leaves is still reported as handled.
	return SpecialRoom::MouseUpHandler(event) || IsSearchOn();
}
