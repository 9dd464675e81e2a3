#pragma once

class Critter;
class Room;

// Now and then a mouse is loose in a family member's room when the player comes in, five a day; during the
// quest against pests also a rat, a roach or a moth. There is one at a time, and catching it pays a little.
class CritterHunt : public Single<CritterHunt>
{
public:
	CritterHunt();
	~CritterHunt() override;

	void Update(double fSeconds);
	void OnEnterRoom(Room* pRoom);
	void OnExitRoom();
	// The end of a touch on the screen; true when it has caught a moth and is not for the room.
	bool Click(double x, double y);

	// In place of the one there was.
	void LetLoose(int iType, Room& room);
	Critter* GetCritter() const { return m_Critter; }

private:
	int ChooseType() const;
	void PayForCatch();

	Ref<Critter> m_Critter;
	bool m_bQuestMode = false; // the quest has been seen running since the app started
};
