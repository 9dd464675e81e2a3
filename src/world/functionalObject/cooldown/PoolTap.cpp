#include "world/functionalObject/cooldown/PoolTap.h"

#include "game/play/InPlay.h"
#include "world/house/special/party/PoolRoom.h"

PoolTap::PoolTap(int x, int y, int iType)
	: CooldownObject(x, y, "PoolTap", iType,
					 {.pSkipReason = "Skipped pool tap",
					  .pBeforeTime = "More hot water will be ready in ",
					  .pAfterTime = ".\n  I can heat it up right now for 5 Quill Jewels."})
{}

bool PoolTap::Admits() { return CanOpen() && !CarryBaby(); }

void PoolTap::Use()
{
	StartTimer();
	static_cast<PoolRoom*>(GetRoom())->StartParty();
}
