#pragma once

#include "engine/sprite/Sprite.h"

class Character;
class Room;

// The housewarming: for two minutes the family dances, waves and hugs in the hall and drifts to the kitchen
// and back; then the ghost hands over some jewels. What is seen of it in the room is the laid table. Nothing
// of it is saved.
class Party : public Sprite
{
public:
	static constexpr int MAX_PARTY_PEOPLE = 6, PARTY_LENGTH = 120;

	Party(Room& room, std::function<void()> onEnded);

	void Start();
	void Update(double fSeconds);

private:
	enum State
	{
		STATE_DORMANT,
		STATE_PARTYING,
		STATE_CLOSING_CEREMONY, // the party goes on behind the card
		STATE_DONE,
	};

	void Mingle(Character& guest);
	void CountHeads();
	void Welcome(Character* pGuest);
	void ShowClosingCard();
	void End();

	Room& m_Room;
	std::function<void()> m_OnEnded;
	Weak<Sprite> m_pClosingScreen;
	State m_eState = STATE_DORMANT;
	double m_fPartyTimer = 0, m_fNextHeadcount = 0;
};
