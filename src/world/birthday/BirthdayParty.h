#pragma once

#include "screens/menu/BaseMenu.h"

class Character;
class FallingObjectManager;
class Person;
class Room;

// Fifteen seconds for somebody whose birthday it is: they come and dance under a banner and a rain of
// confetti. It is a menu without a card, so the room stays in view.
class BirthdayParty : public BaseMenu
{
public:
	static constexpr const char* ksName = "Birthday Party";
	BirthdayParty();

	// Before it opens.
	void SetBirthdayCharacter(Person* pPerson);

	bool CanOpen() const override;
	void Create() override;
	void Update(double fSeconds) override;
	void Destroy() override;

protected:
	~BirthdayParty() override;

private:
	void HangBanner();
	void StartCeremony();
	void FetchGuest(Character& guest);
	void Dance(Character* pGuest);
	void UpdateCeremony(double fSeconds);
	void DropConfetti();
	void CloseCeremony();

	Weak<Person> m_Person;
	Weak<Room> m_PartyRoom; // while its doors are locked
	Weak<Character> m_pHiddenOwner;
	Weak<Sprite> m_Banner; // with its bunting
	Ref<FallingObjectManager> m_FallingObjectManager;
	double m_DropTimer = 0, m_CeremonyTimer = 0;
};
