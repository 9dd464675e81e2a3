#pragma once

#include "world/family/RelationshipCheckData.h"

class FamilyDialogs;
class Sprite;
class WelcomeCeremony;

// Somebody who is named and dressed becomes one of the household: behind a black screen they get their room
// and doors and are saved, the player says whom else they are related to over the family's album, and the
// house welcomes them.
class Arrival : public Object
{
public:
	explicit Arrival(FamilyDialogs* pDialogs);
	~Arrival() override;

	// As that relative of the sponsor; without a sponsor as a friend.
	void Begin(Person* pNewcomer, int iRelation, Person* pSponsor);
	// The last game ended before all questions were answered: they are asked as soon as the screen is free.
	void Resume();
	// From Begin to the end of the ceremony nothing else may come up.
	bool IsUnderWay() const;
	WelcomeCeremony& Ceremony() const { return *m_pCeremony; }

	// Offers to show the newcomer to the player's friends.
	void OfferShare(Person* pPerson);

private:
	void MoveIn(int iRelation, Weak<Person> sponsor);
	void AskAgain();
	void AskNextQuestion();
	void OpenAlbum();
	void CloseAlbum();
	void Answered(const std::vector<bool>& aAnswers);
	void NoteQuestions(const Person& sponsor, int iRelation) const;
	void TellOfStoredFurniture();
	void ShowShareOffer(Person* pPerson);
	void Shared();
	void ShareDeclined();
	void EndShareOffer();

	Ref<FamilyDialogs> m_pDialogs;
	Ref<WelcomeCeremony> m_pCeremony;
	Weak<Person> m_Newcomer; // until the ceremony has them
	std::vector<RelationshipCheckData> m_aQuestions;
	Ref<Sprite> m_Album; // while there are questions
	bool m_bHasFurnitureBeenStored = false;
};
