#pragma once

#include "screens/menu/BaseMenu.h"

class Leaderboard;
class NightSky;

// The memory game in the attic's telescope. The bodies in the sky flash a pattern, the player taps it after
// them, and it grows by one until they slip or dawdle. There is one game for each opening.
class TelescopeGame : public BaseMenu
{
public:
	static constexpr const char* ksName = "Telescope Game";
	static constexpr int SCORE_TO_COIN_RATIO = 20;

	TelescopeGame();

	void Create() override;
	void Update(double fSeconds) override;

	// By the bodies' ids.
	const std::vector<int>& GetPattern() const { return m_Sequence; }
	bool IsPlayersTurn() const { return m_State == STATE_PLAY; }

protected:
	~TelescopeGame() override;

private:
	enum State
	{
		STATE_IDLE,
		STATE_CEREMONY,
		STATE_DEMONSTRATION,
		STATE_PLAY,
		STATE_LOST,
	};

	void Start();
	void SetState(State eState);
	void ExtendPattern();
	void UpdateCeremony();
	void UpdateDemonstration();
	void UpdatePlay(const std::vector<int>& aTouched);
	void EndGame();
	std::string DescribeLoss() const;
	void TellBestScore();
	void ShowBoard(bool bShow);

	Weak<NightSky> m_pSky;
	Weak<Leaderboard> m_Leaderboard;
	Weak<TextObject> m_GetReadyText;
	Weak<UITextButton> m_pStart, m_pExit;
	std::vector<int> m_Sequence;
	State m_State = STATE_IDLE;
	double m_Timer = 0;
	int m_Index = 0, m_Score = 0;
	bool m_bTimedOut = false;
};
