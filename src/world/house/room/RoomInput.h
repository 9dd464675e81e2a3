#pragma once

#include "engine/utility/Vec2F.h"
#include "platform/classic/Event.h"
#include "world/house/room/RoomConstants.h"

class Room;

// What the player's finger means in a room: a drag scrolls it, a tap goes to the first thing that wants it,
// and failing all else the player walks there. The events carry places on the screen.
class RoomInput
{
public:
	// An active room takes input: it is the current one and no dialog is up.
	void SetIsActive(bool bActive);
	bool isActive() const { return m_bIsActive; }
	void SetInputMode(int iMode);
	int GetInputMode() const { return m_iCurrInputMode; }

	virtual void MouseDownHandler(const classic::Event& event);
	// False when the tap fell through to the floor.
	virtual bool MouseUpHandler(const classic::Event& event);
	virtual void MouseMoveHandler(const classic::Event& event);
	virtual void MouseOutHandler(const classic::Event& event);
	void MouseClickHandler(const classic::Event&) {}

	// False when the player is not here, or is held in place.
	bool WalkPlayerTo(const Vec2F& vGoal);
	// After the complaint of an owner who is ill in bed: where juice comes from.
	void illPersonDismissCB();

protected:
	explicit RoomInput(Room& room) : m_Room(room) {}
	~RoomInput() = default;

	Vec2F ToRoomPoint(const classic::Event& event) const;
	// Otherwise the room stays where it is under a drag, which is still no tap.
	virtual bool MayScroll() const;

	bool m_bMouseDown = false;	 // a press was accepted and its release is still to come
	bool m_bMouseIsMove = false; // it has become a drag
	bool m_bTouchDown = false;	 // a finger is down, whoever took it

private:
	bool BabyGameTakes(const classic::Event& event) const;
	void FetchPlayerIntoView();

	Room& m_Room;
	Vec2F m_vLastMousePos;
	int m_iCurrInputMode = RoomConstants::kiInputModeNone;
	bool m_bIsActive = false;
};
