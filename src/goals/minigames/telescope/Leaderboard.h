#pragma once

#include "engine/sprite/Sprite.h"
#include "goals/minigames/telescope/WeeklyBoard.h"

class TextObject;
class Timer;

// The panel with the week's best among the neighbours. After a game it posts a better score, and has the
// ghost say where the player stands.
class Leaderboard : public Sprite
{
public:
	static constexpr int kiWidth = 300;
	using Action = std::function<void()>;

	// It asks for the board at once.
	Leaderboard(std::string sName, int iRows);

	// The player's best of the week, as last seen.
	int GetMyScore() const { return m_iMyScore; }
	// The function is called in the end, whether the service answers or not.
	void CheckForHighScore(int iScore, Action onDone);

protected:
	~Leaderboard() override;

private:
	// Why the board is fetched.
	enum class Occasion
	{
		Opening,
		Played,
		Posted,
	};

	void UpdateLeaderboard(Occasion eOccasion);
	void LeaderboardUpdated(Occasion eOccasion, const Value& reply);
	void NoteMyScore();
	void ShowBoard();
	void ClearLines();
	TextObject* AddLine(const std::string& sText, int iSize, int y);

	// False when the wait was over already.
	bool StopWaiting();
	void GiveUp();
	void Speak(std::string sText, int iEmotion, Action next);
	void TellStanding();
	void TellTimeLeft();

	std::string m_Name;
	int m_NumScores, m_iMyScore = 0;
	WeeklyBoard m_Board;
	Ref<Sprite> m_pLines;
	Ref<Timer> m_pPatience; // runs while the end of a game waits for the service
	Action m_minigameCallback;
	bool m_bTopPlayer = false, m_bWaiting = false, m_bSayingSaving = false;
};
