#pragma once

class House;
class PlayerStats;
class Room;

// How the player deals with whatever comes up unasked, and gets about the house.
class Attention
{
public:
	// Reads and closes all that shows or is about to, until the house is the player's again. Prizes are
	// taken, offers declined. Fails the play when there is no way back.
	static void Settle();
	// Ends what lies on top, by its button or by a tap beside it; false when there is nothing.
	static bool AnswerOne();

	// To a room that is built. Whatever waits there is settled.
	static void GoTo(Room& room);
};

namespace honest {

PlayerStats& Purse();
// As the player sees it.
int Level();

} // namespace honest
