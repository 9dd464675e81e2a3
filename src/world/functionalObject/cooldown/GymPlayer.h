#pragma once

#include "world/functionalObject/cooldown/CooldownObject.h"

// The gym's record player, which starts a class.
class GymPlayer : public CooldownObject
{
public:
	GymPlayer(int x, int y, int iType);

	void SetupAnimation() override
	{
		ShowPicture("gymnroom", IsFixed() ? "RECORD_PLAYER" : "RECORD_PLAYER_BROKEN");
	}
	// Not during a class.
	void SetCanInteract(bool bCan) { m_bCanInteract = bCan; }

private:
	bool Admits() override;
	bool CanStir() const override { return IsFixed(); }
	void Use() override;

	bool m_bCanInteract = true;
};
