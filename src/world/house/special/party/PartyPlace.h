#pragma once

#include "world/object/GameObject.h"

class Character;
class Person;

// A seat or a piece of equipment to which a party fetches one guest. It takes no taps.
class PartyPlace : public GameObject
{
public:
	bool HasPerson() const { return m_Person.get() != nullptr; }
	bool PersonSatDown() const { return m_bPersonSeated; }
	bool IsWaiting() const { return HasPerson() && !m_bPersonSeated; }
	void SetPerson(Person* pPerson);
	// Sends the guest on their way again.
	void RecallPerson();
	void ReleasePerson();

	void SetFixed();
	// Its picture is there for as long as the room's sheet is.
	void OnSheetLoaded();
	void ExitAfterFade() override;
	bool IsInside(double, double) override { return false; }

protected:
	struct Look
	{
		const char *pSheet = "", *pBroken = "", *pFixed = ""; // no names: it is painted on the floor
		Vec2F vGuestOffset{};
	};

	PartyPlace(int x, int y, const Look& look);
	~PartyPlace() override;

	virtual void PutInPlace(Character& guest) = 0;
	// None until they have arrived.
	Character* GuestInPlace() const;
	void ShowImage(const std::string& sImage);

private:
	void OnCharacterReachedSeat(Character* pCharacter);

	Look m_Look;
	std::string m_sImage;
	Ref<Sprite> m_Sprite;
	Weak<Person> m_Person;
	bool m_bPersonSeated = false, m_bFixed = false;
};
