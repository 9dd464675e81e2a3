/*
 * Brings the oven in three steps: a box is placed on entry, the ghost points it out, and once it
 * is gone a second message unlocks the oven. Update drives the last two, and m_bHadOvenBox tells a
 * box that was opened from one that never stood here.
 */
#include "world/house/special/indoors/Kitchen.h"

#include "data/player/PlayerStats.h"
#include "game/play/InPlay.h"
#include "world/furniture/CardboardBox.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/door/Door.h"

bool Kitchen::IsOvenDue() const
{
	constexpr int OVEN_UNLOCK_LEVEL = 6;
	const PlayerStats* pPlayer = PlayerStats::Instance();
	return !pPlayer->m_bOvenUnlocked && pPlayer->GetLevel() >= OVEN_UNLOCK_LEVEL;
}

bool Kitchen::HasOvenBox() const
{
	return std::ranges::any_of(GetFurniture(), [](const FurnitureObject* pPiece) {
		const auto* pBox = dynamic_cast<const CardboardBox*>(pPiece);
		return pBox && pBox->GetContentsIndex() == CardboardBox::kiContentsOven;
	});
}

void Kitchen::EnterAtHome()
{
	// After the box is opened the oven stays due until its message is shown; the flag keeps a
	// second box out meanwhile.
	if (IsOvenDue() && !m_bHadOvenBox && !HasOvenBox())
		New<CardboardBox>(12, 1, CardboardBox::kiContentsOven, this, "Oven");
}

// A word that the ghost can't take now is offered again with the next frame.
void Kitchen::Update(double fSeconds)
{
	SpecialRoom::Update(fSeconds);
	if (!IsOvenDue())
		return;
	if (HasOvenBox()) {
		m_bHadOvenBox = true;
		if (!m_bShownOvenBoxMessage)
			m_bShownOvenBoxMessage = ShowPopup("What's this? Another box, open it, quick!", true);
	} else if (m_bHadOvenBox &&
			   ShowPopup(
				   "Wow, it’s an oven! Now you can cook your family hot meals! The oven needs ingredients "
				   "from the garden to cook with. Tap the oven to see the recipes."))
	{
		// Set only once the popup was accepted. It ends IsOvenDue, and with it the work in Update.
		PlayerStats::Instance()->m_bOvenUnlocked = true;
		SaveGame();
	}
}

void Kitchen::SetDoorGfxPos(Door* pDoor)
{
	constexpr int kiLaundryDoorPos = 46; // clear of the oven
	// The position must be set before the base places the door's graphics.
	if (pDoor->GetDoorWall() == kiWallRear)
		pDoor->SetDoorWallPos(kiLaundryDoorPos);
	SpecialRoom::SetDoorGfxPos(pDoor);
}
