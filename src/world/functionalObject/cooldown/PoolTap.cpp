#include "world/functionalObject/cooldown/PoolTap.h"

#include "game/play/InPlay.h"
#include "world/house/special/party/PoolRoom.h"

PoolTap::PoolTap(int x, int y, int iType)
	: CooldownObject(x, y, "PoolTap", iType,
					 {.pSkipReason = "Skipped pool tap",
					  .pBeforeTime = "More hot water will be ready in ",
					  .pAfterTime = ".\n  I can heat it up right now for 5 Quill Jewels."})
{}

bool PoolTap::Admits()
{
	if (CarryBaby())
		return false;
	if (!IsFixed())
		ShowPopup("You cannot use the swimming pool until the plumbing has been fixed.");
	else if (!static_cast<PoolRoom*>(GetRoom())->IsRestored())
		ShowPopup("You cannot use the swimming pool until the pool has been cleaned.");
	else
		return CanOpen();
	return false;
}

void PoolTap::Use()
{
	BeginRest();
	static_cast<PoolRoom*>(GetRoom())->StartParty();
}
