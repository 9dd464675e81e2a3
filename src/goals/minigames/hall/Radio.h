#pragma once

#include "goals/minigames/slider/SliderMiniGame.h"

class Character;
class Person;
class Room;

// The old set in the hall. Once an hour it can be tuned in, and the family comes to dance.
class Radio : public SliderMiniGame
{
public:
	static constexpr int MAX_DANCERS = 5, INTERVAL_IN_MINUTES = 60;

	explicit Radio(Room& room);

protected:
	void SetState(State eState) override;

private:
	bool IsHeard() const { return GetState() == STATE_PLAYING || GetState() == STATE_LOOPING; }
	void StartDance();
	void Summon(Person& person);
	void OnCharacterEnteredRoom(Character* pDancer);
	void EndDance();

	Room& m_Room;
	std::vector<Weak<Character>> m_aSummoned;
};
