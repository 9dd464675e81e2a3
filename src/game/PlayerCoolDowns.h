#pragma once

class PlayerStats;
class ProgressBar;

// Bed, sofa and fireplace reward the player once an hour.
class PlayerCoolDowns
{
public:
	void StartBedTimer() { Start(*m_pBedInteractionTimer, m_uiBedTimeStamp); }
	void StartSofaTimer() { Start(*m_pSofaInteractionTimer, m_uiSofaTimeStamp); }
	void StartFireTimer() { Start(*m_pFireplaceInteractionTimer, m_uiFireTimeStamp); }
	// After an absence.
	void ProgressTimers();

	// Their m_fTimer is the seconds left to wait.
	Ref<ProgressBar> m_pBedInteractionTimer, m_pSofaInteractionTimer, m_pFireplaceInteractionTimer;

protected:
	explicit PlayerCoolDowns(PlayerStats& player);
	~PlayerCoolDowns();
	void ResetCoolDowns();
	void UpdateCoolDowns(double fSeconds);

private:
	friend class PlayerRecord;
	void Start(ProgressBar& timer, uint32_t& uiTimeStamp);
	void CatchUp(ProgressBar& timer, uint32_t& uiTimeStamp);

	PlayerStats& m_Player;
	// When each began, for as long as that is still to be saved or to be caught up.
	uint32_t m_uiBedTimeStamp = 0, m_uiSofaTimeStamp = 0, m_uiFireTimeStamp = 0;
};
