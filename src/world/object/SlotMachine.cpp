/*
 * Sells spins for tokens and shows by its picture whether the player can afford one. The token
 * count is read afresh from the inventory at each use, so the lights follow it without being told.
 * Update picks the picture and refreshSprite puts it on the sprite.
 */
#include "world/object/SlotMachine.h"

#include "data/player/inventory/Inventory.h"
#include "game/play/InPlay.h"
#include "goals/minigames/spinner/RewardSpinner.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"

static int SpinnerTokens()
{
	// Never below zero, so the popup asks for five tokens at most.
	return std::max(Inventory::Instance()->GetNumItem(InventoryItem::kiItemSpinnerToken), 0);
}

SlotMachine::SlotMachine() : GameObject(200, 200), m_Sprite(New<Sprite>())
{
	m_Sprite->SetPos(m_vPosition);
	addChild(m_Sprite);
	SlotMachine::refreshSprite();
}

void SlotMachine::refreshSprite()
{
	m_Sprite->SetBitmapFromSpriteSheet("hubroom", m_pImage);
	m_Sprite->setName(m_pImage);
}

bool SlotMachine::HasNumTokens() { return SpinnerTokens() >= kiTokensASpin; }

bool SlotMachine::IsInside(double x, double y) { return m_Sprite->bounds(this).contains(x, y); }

void SlotMachine::MouseClick(const Vec2F&)
{
	if (MayNow(Want::Question))
		launchSpinner();
}

void SlotMachine::launchSpinner(bool bFirstSpin)
{
	// The first spin needs its tokens too. With 3 in hand, 2 are missing.
	if (const int iMissing = kiTokensASpin - SpinnerTokens(); iMissing > 0) {
		ShowPopup("Sorry! You need " + std::to_string(iMissing) +
					  (iMissing == 1 ? " more token" : " more tokens") +
					  " to play. You can collect tokens by helping neighbours clean their house.",
				  true);
		return;
	}
	// The text spells out the price, so it has to change together with kiTokensASpin.
	const SpinnerOptions options{
		.bShared = true,
		.iGameMode = RewardSpinner::GAME_MODE_ALL_REWARDS,
		.sText = "You have " + std::to_string(SpinnerTokens()) + " tokens left.\n 1 Spin = 5 tokens",
		.bForceJewelWin = bFirstSpin,
	};
	HudManager::Instance()->QueueDialog(New<RewardSpinner>(options), {.bAtFront = true});
}

void SlotMachine::Update(double fSeconds)
{
	constexpr double kfBlink = 0.25;
	m_flashTimer += fSeconds;
	// The two lit pictures swap every quarter second: at 0.3 the quotient is 1 and SLOTS3 shows,
	// at 0.6 it is 2 and SLOTS2 shows.
	const char* pImage = !HasNumTokens() ? "SLOTS1" : int(m_flashTimer / kfBlink) % 2 ? "SLOTS3" : "SLOTS2";
	// The new name is stored before refreshSprite reads it, and the sprite is touched only when
	// the name changes.
	if (std::string_view(std::exchange(m_pImage, pImage)) != pImage)
		refreshSprite();
}
