#pragma once

#include "engine/sprite/Sprite.h"

class Character;

// The door of the bathroom's toilet cubicle. Who goes in is hidden behind it, flushes, and comes out again.
class RoomlessDoor : public Sprite
{
public:
	RoomlessDoor();

	// Sends the character to it, unless somebody is inside.
	void UseDoor(Character* pCharacter);
	// The character has arrived; it stays outside when another was quicker.
	void EnterDoor(Character* pCharacter);
	void Update(double fSeconds);
	bool isLocked() const { return m_Locked; }
	// One of the household is on the way.
	void Reserve() { m_Reserved = true; }
	bool IsReserved() const { return m_Reserved; }
	// Where a user stands before going in.
	Vec2F GetDestination() const { return {907, 533.75}; }
	void refreshSprite() override;

private:
	static constexpr double m_FlushTime = 3, m_TotalUseTime = 5;

	void Tapped(display::TouchEvent& event);
	void SetLocked(bool bLocked);
	void LetOut();

	Ref<Sprite> m_pOpen, m_pClosed;
	Weak<Character> m_User;
	double m_Timer = 0; // since the user went in
	bool m_Locked = false, m_Reserved = false, m_Flushed = false;
};
