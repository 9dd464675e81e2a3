#include "data/player/CoolDown.h"

#include "data/player/PlayerStats.h"

void CoolDown::Start()
{
	m_fTimer = kfLength;
	if (m_uiTimeStamp == 0)
		m_uiTimeStamp = PlayerStats::Instance()->GetEstimatedServerTime();
}

void CoolDown::CatchUp()
{
	const double fStart = std::exchange(m_uiTimeStamp, 0);
	if (fStart == 0)
		return;
	const PlayerClock& clock = *PlayerStats::Instance();
	m_fTimer = kfLength;
	Update(clock.GetSecondsAway(fStart));
	// A start that lies ahead is saved anew, or the hour would begin again with every load.
	if (fStart > clock.GetEstimatedServerTime())
		Start();
}
