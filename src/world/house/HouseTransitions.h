#pragma once

class ColouredPoly;
class Door;
class House;
class Person;
class Room;

struct TraverseOptions
{
	bool bNoDoor = false;	   // the person comes in by no door
	bool bResetFade = true;	   // without it a screen that is black stays so
	Door* pCaveDoor = nullptr; // between cave chambers, the door taken
};

// Which room of the house is on the screen, and the way from one to the next: through black, behind which the
// new room is drawn and gets its sprite sheet.
class HouseTransitions
{
public:
	static constexpr double kfRoomTransitionFadeOutTime = 0.3, kfRoomTransitionFadeInTime = 0.3;
	// A room whose pictures have not come by then is shown without them.
	static constexpr double kfLongestLoad = 10;

	// During a change it is the room that is being left, until the new one has faded in.
	Room* GetCurrentRoom() const { return m_CurrentRoom; }
	void SetCurrentRoom(Room* pRoom);

	// Starts the change to a room, with a person or the view alone; false when it is the current room or a
	// change is running. Every change fades.
	bool TraverseToRoom(Room* pRoom, Person* pPerson = nullptr, const TraverseOptions& options = {});
	bool IsTransitioningRooms() const { return m_iCurrentRoomTransState != kiRoomTransStateNone; }
	// The screen stays black until the next change of rooms. Not to be called while one is running.
	void FadeOutWithCallback(std::function<void()> callback);
	// Out of that black, where the view stays in the room.
	void FadeBackIn() { Begin(kiRoomTransStateStartFade); }
	// The room that is being entered has its sprite sheet, or needs none.
	void SetRoomSpritesheetLoaded();

protected:
	explicit HouseTransitions(House& house);
	~HouseTransitions();

	void ShowFirstRoom(Room* pRoom);
	void UpdateTransition(double fSeconds);
	void HideRooms();

private:
	enum State
	{
		kiRoomTransStateNone,
		kiRoomTransStateFadeOut,
		kiRoomTransStateFadeIn,
		kiRoomTranStateLoading = 4,
		kiRoomTransStateStartFade,
		kiRoomTranStateLoadingStart,
		kiRoomTransStateLoadingSpritesheets,
		kiRoomTransStateFadeOutCallback
	};
	void Begin(State eState);
	bool FadeOut();
	bool FadeIn();
	void UpdateCurrentRoom(double fSeconds);
	void SwapRooms();
	void Arrive();
	void PrepareEntry(Room& room, Person* pPerson, bool bNoDoor);

	House& m_House;
	State m_iCurrentRoomTransState = kiRoomTransStateNone;
	double m_fTransitionCurrentTime = 0;
	Weak<Room> m_CurrentRoom, m_TransitionFromRoom, m_TransitionToRoom;
	std::function<void()> m_TransitionCompleteCallback, m_fadeCallback;
	Ref<ColouredPoly> m_FadeOutGfx;
};
