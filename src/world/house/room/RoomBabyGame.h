#pragma once

class Room;
class SliderMiniGame;

// Burping the baby whose room this is: the player pats in time with a sliding meter.
class RoomBabyGame
{
public:
	void StartBabyGame();
	void BabyMinigameEnded(bool bSuccess);
	void burpFinished();
	// The player is taken away: the baby goes back to bed.
	void BreakOffBabyGame();
	// None unless it runs.
	SliderMiniGame* GetBabyMinigame() const { return m_BabyMinigame; }

protected:
	explicit RoomBabyGame(Room& room);
	~RoomBabyGame();

private:
	Room& m_Room;
	Ref<SliderMiniGame> m_BabyMinigame;
};
