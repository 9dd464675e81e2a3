#pragma once

#include "data/player/CoolDown.h"

// Bed, sofa and fireplace reward the player once an hour.
class PlayerCoolDowns
{
protected:
	std::array<CoolDown, 3> m_aCoolDowns{{{"BedTimeStamp"}, {"FireTimeStamp"}, {"SofaTimeStamp"}}};

public:
	CoolDown* const m_pBedInteractionTimer = &m_aCoolDowns[0];
	CoolDown* const m_pFireplaceInteractionTimer = &m_aCoolDowns[1];
	CoolDown* const m_pSofaInteractionTimer = &m_aCoolDowns[2];

	void StartBedTimer() { m_pBedInteractionTimer->Start(); }
	void StartFireTimer() { m_pFireplaceInteractionTimer->Start(); }
	void StartSofaTimer() { m_pSofaInteractionTimer->Start(); }
	// After an absence.
	void ProgressTimers() { std::ranges::for_each(m_aCoolDowns, &CoolDown::CatchUp); }
};
