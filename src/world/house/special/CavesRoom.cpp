/*
 * Gives the room one ladder in its rear wall, leading to the orchard, and holds back a requested
 * sideways scroll until EnterBeforeFade applies it.
 */
#include "world/house/special/CavesRoom.h"

#include "game/play/GameMain.h"
#include "world/character/Character.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/special/Orchard.h"

bool CavesRoom::SetRoomOffsetXDelay(double fOffset, bool)
{
	// Only whole pixels are kept; -12.7 becomes -12. Clamping waits for EnterBeforeFade.
	m_fChangeOffsetAfterFadeX = int(fOffset);
	return true;
}

void CavesRoom::SetupBeforeDisplay()
{
	constexpr int kiLadderPos = 256, kiLadderOffsetY = -100;
	// Without this, each new setup would add another ladder.
	RemoveDoors();
	AddDoor(Door::kiDoorTypeLevel, kiWallRear, GameMain::Instance()->GetHouse()->GetOrchard(), -1,
			{.iWallPos = kiLadderPos, .sTexture = "shared/LADDER", .iOffsetY = kiLadderOffsetY});
}

void CavesRoom::EnterBeforeFade()
{
	SetRoomOffsetX(m_fChangeOffsetAfterFadeX, true);
	// Between two chambers the player was hidden.
	if (Character* pPlayer = GetPlayerCharacter())
		pPlayer->SetVisible(true);
	SpecialRoom::EnterBeforeFade();
}
