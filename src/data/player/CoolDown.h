#pragma once

// The hour that must pass before a nap or a rest pays again. It runs on while the player is away.
struct CoolDown
{
	static constexpr double kfLength = 3600;

	void Start();
	void Update(double fSeconds) { m_fTimer = std::max(m_fTimer - fSeconds, 0.0); }
	// Goes on from the start that was read from the player's record.
	void CatchUp();

	const char* m_sKey;			// in that record
	double m_fTimer = 0;		// seconds left; 0 is ready
	uint32_t m_uiTimeStamp = 0; // its start, for as long as that is still to be saved or caught up
};
