#pragma once

#include "world/birthday/Balloon.h"

class Date;
class FamilyDate;
class Person;

// Looks for birthdays when a house is entered, fills its main rooms with balloons for each, and now and then
// teases a family that has none coming. It goes with its house.
class BirthdayManager : public Single<BirthdayManager>
{
public:
	BirthdayManager();

	// For three days from two in the morning, unless the party was held (in the service's seconds; 0: never).
	static bool IsPartyDue(const FamilyDate& born, double fLastParty, const Date& now);

	void Update(double fSeconds);
	// Only the balloon of the owner's room can be popped.
	bool CheckForTouches(const Vec2F& vPoint);

	void FloodHouse(Balloon::Mode eMode);
	std::vector<Ref<Balloon>> GetBalloonsForRoom(const Room* pRoom) const;
	void DestroyAllBalloons();

	// Whose party comes next.
	Person* GetBirthdayPerson() const;
	void PartyEnded();

private:
	static bool ShouldTease();

	std::vector<Ref<Balloon>> m_Balloons;
	std::vector<Weak<Person>> m_PartyPeople;
	bool m_bBalloonsDue = false;
};
