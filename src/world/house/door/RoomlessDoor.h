#pragma once

#include "world/object/GameObject.h"

class Character;

// The door of the bathroom's toilet cubicle. Who goes in is hidden behind it, flushes, and comes out again.
class RoomlessDoor : public GameObject
{
public:
	static constexpr double kfVisitSeconds = 5;

	RoomlessDoor();

	// Sends the character to it, unless somebody is inside.
	void UseDoor(Character* pCharacter);
	// The character is on the way.
	void Reserve(Character* pCharacter);
	bool IsReserved() const { return m_User != nullptr; }
	// The character has arrived. False when another was quicker.
	bool EnterDoor(Character* pCharacter);
	// Out of it, or no longer on the way to it. It does no harm to anybody else.
	void LeaveDoor(const Character* pCharacter);
	bool isLocked() const { return m_bInside && m_User; }

	void Update(double fSeconds) override;
	// Sends the player's own figure to it, on a visit too.
	void MouseClick(const Vec2F& vTap) override;
	void TapByVisitor() override { MouseClick({}); }
	// Where a user stands before going in.
	Vec2F GetDestination() const { return {907, 533.75}; }
	void refreshSprite() override;

private:
	void ShowState();

	Ref<Sprite> m_pOpen, m_pClosed;
	Weak<Character> m_User; // or who is about to be
	double m_Timer = 0;		// since the user went in
	bool m_bInside = false;
};
