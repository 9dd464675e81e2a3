/*
 * Holds a new horizontal offset back until the room is next entered, and puts up the ladder that
 * leads to the orchard.
 */
#include "house/CavesRoom.h"

#include "character/Character.h"
#include "game/GameMain.h"
#include "house/Door.h"
#include "house/House.h"
#include "house/Orchard.h"

bool CavesRoom::SetRoomOffsetXDelay(double fOffset, bool)
{
	m_fChangeOffsetAfterFadeX = int(fOffset);
	return true;
}

void CavesRoom::SetupBeforeDisplay()
{
	constexpr int kiLadderPos = 256, kiLadderOffsetY = -100;
	// Cleared first, so that showing the room again does not add a second ladder.
	RemoveDoors();
	AddDoor(Door::kiDoorTypeLevel, kiWallRear, GameMain::Instance()->GetHouse()->GetOrchard(), -1, false,
			kiLadderPos, "shared/LADDER", kiLadderOffsetY);
}

void CavesRoom::EnterBeforeFade()
{
	SetRoomOffsetX(m_fChangeOffsetAfterFadeX, true);
	// Between two chambers the player was hidden.
	if (Character* pPlayer = GetPlayerCharacter())
		pPlayer->SetVisible(true);
	SpecialRoom::EnterBeforeFade();
}
