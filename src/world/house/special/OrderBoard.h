#pragma once

class GameObject;
class Room;

// A room's notice board with its list of orders. It hangs there while the room is shown, once the list is
// unlocked.
class OrderBoard
{
public:
	struct Place
	{
		int iList = 0; // of the ChallengeManager
		int x = 0, y = 0;
		const char *pSheet = "", *pImage = "";
	};

	OrderBoard(Room& room, const Place& place) : m_Room(room), m_Place(place) {}

	// When the room's sheet is there.
	void PutUp();
	void TakeDown();
	void Update(double fSeconds);

private:
	Room& m_Room;
	Place m_Place;
	Weak<GameObject> m_Sign;
};
