/*
 * Starts a gym class from a restored record player and begins its rest at the same tap.
 */
#include "world/functionalObject/cooldown/GymPlayer.h"

#include "engine/sprite/SpriteAnimator.h"
#include "game/play/InPlay.h"
#include "world/house/special/party/GymRoom.h"

GymPlayer::GymPlayer(int x, int y, int iType)
	: CooldownObject(
		  x, y, "GymPlayer", iType,
		  {.pSkipReason = "Skipped Projector", // the service's reports count the two together
		   .pBeforeTime = "Your family are tired! They’ll have more energy in ",
		   .pAfterTime = ".\nYou can buy energy drinks and work out right now! Spend 5 Quill Jewels now?"})
{
	StirWhenReady(SpriteAnimator::kiBounce, m_vPosition.Add({70, 100}));
}

bool GymPlayer::Admits()
{
	// Refused without a word; a broken player, by contrast, explains itself.
	if (!m_bCanInteract || CarryBaby())
		return false;
	if (!IsFixed())
		ShowPopup("You cannot start a gym class until this old record player has been restored!");
	return IsFixed();
}

void GymPlayer::Use()
{
	// This starts the wait without marking it for saving.
	BeginRest();
	// The cast is unchecked, so this object must stand in a GymRoom.
	static_cast<GymRoom*>(GetRoom())->StartParty();
}
