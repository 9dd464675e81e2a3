/*
 * Gives the armchair its pictures and seats an arriving guest at an offset of (170, 245) from its
 * position.
 */
#include "world/house/special/party/CinemaSeat.h"

#include "world/character/Character.h"
#include "world/character/ai/AIController.h"

CinemaSeat::CinemaSeat(int x, int y)
	: PartyPlace(x, y,
				 {.pSheet = "cinemaroom",
				  .pBroken = "ARM_CHAIR_OLD",
				  .pFixed = "ARM_CHAIR_CLEAN",
				  .vGuestOffset = {170, 245}})
{}

void CinemaSeat::PutInPlace(Character& guest) { guest.GetAIController()->SetSittingInCinema(); }
