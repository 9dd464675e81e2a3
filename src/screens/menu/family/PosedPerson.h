#pragma once

#include "engine/utility/Vec2F.h"
#include "platform/base/Object.h"

class Person;
class Room;
class Sprite;

// Somebody who is borrowed from the house to stand in a menu. The room on the screen takes no touches until
// they are given back.
class PosedPerson
{
public:
	PosedPerson();
	~PosedPerson();

	// With their feet at that point of the stage.
	void Take(Person& person, Sprite& stage, const Vec2F& vFeet);
	// Harmless when nobody is posed.
	void Release();
	// Now and then they wave.
	void Update(double fSeconds);

	// None when nobody is posed, or when they have left the house meanwhile.
	Person* GetPerson() const;

private:
	static constexpr double MIN_SECONDS_BETWEEN_WAVES = 5;

	Weak<Person> m_pPerson;
	Weak<Room> m_pRoom;
	Vec2F m_vStoredPosition;
	double m_fLastWaveTime = 0;
	bool m_bHoldsRoom = false;
};
