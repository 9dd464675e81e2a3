#pragma once

#include "engine/sprite/Sprite.h"

class Room;

// Anything that stands in a room and can be tapped: furniture, appliances, props.
class GameObject : public Sprite
{
public:
	GameObject(int x, int y);

	// The room is about to fade in, has faded in, is being left, has faded out.
	virtual void EnterBeforeFade() {}
	virtual void Enter() {}
	virtual void Exit() {}
	virtual void ExitAfterFade() {}
	virtual void Update(double fSeconds) {}

	// The point is in the room's space.
	virtual bool IsInside(double x, double y) { return m_HitTestBox->hitTestPoint(x, y); }
	// The player taps it. What stands in a neighbour's house works only for that family.
	void Tap(const Vec2F& vTap);
	virtual void MouseClick(const Vec2F& vTap) {}
	// What it does for a visitor all the same.
	virtual void TapByVisitor() {}

	Vec2F GetPosition() const { return m_vPosition; }
	Vec2F GetSize() const;
	Room* GetRoom() const { return m_Room; }
	virtual void SetRoom(Room* pRoom, bool bNotify = true);
	int GetRoomRenderLayer() const { return m_iRoomRenderLayer; }
	// Moves the object onto that layer of its room; -1 takes it off the display.
	void SetRoomRenderLayer(int iLayer);

	Vec2F m_vPosition; // of its upper left corner

protected:
	~GameObject() override;

	Ref<SpriteContainer> m_pSpriteContainer;
	Ref<Sprite> m_HitTestBox; // holds whatever answers taps
	Weak<Room> m_Room;
	int m_iRoomRenderLayer = 0;
};
