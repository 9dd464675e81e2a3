#pragma once

#include "game/play/GameSide.h"

class AddPersonData;
class Date;
class DialogBase;
class IntroAnimation;
class NewPersonAnimation;
class Person;
class Relationship;
class RelationshipCheckData;

// How the house gets its people: the first visitor's arrival, and the dialogs that add, edit and delete
// relatives and friends.
// Not built yet: these dialogs are missing. Each is cancelled as soon as it is asked for, except that a new
// player moves in under a name that is chosen for them.
class GameFamilyTree : GameSide
{
public:
	using GameSide::GameSide;

	// An empty house: the title, the ghost's introduction, the player's own details.
	void BeginIntroAnimation();
	void BeginGhostIntroDialog();
	void BeginStartGameDialog();
	void BeginStartGameFromGedcom() { BeginStartGameDialog(); }
	void StartGameDialogCallback(const std::string& sForename, const std::string& sSurname, bool bMale);
	Ref<AddPersonData> AddHouseOwner(const std::string& sForename, const std::string& sSurname, bool bMale);

	void AddRelationTo(Person* pSponsor);
	void BeginAddRelationDialog(Person* pSponsor, int iPartnerWall);
	void BeginNewFriendDialog() {}
	void BeginEditPerson(Person* pPerson) {}
	void BeginAvatarEditorExistingPerson(Person* pPerson) {}
	void StartDeletePersonDialog(Person* pPerson) {}
	void EditPartnerDates(Relationship* pRelationship) {}
	void SelectPartnerForEdit(Person* pPerson) {}
	void StartLineUpDialog() {}
	void StartHelpDialog() {}

	// The HUD's ways in.
	void HUDAddRelationClicked();
	void HUDCallFamilyClicked() { StartLineUpDialog(); }
	void HUDHelpClicked() { StartHelpDialog(); }

	// The labels of the lists to choose from.
	static std::string LineUpToString(int iKind);
	static std::string HelpToString(int iState);
	static std::string SelectPartnerStringFunction(const Person* pPerson);

	// The answers of the dialog of a person's details.
	void PreviousCallback();
	void CancelNewPersonCallback();
	// One answer for each candidate: is this the sponsor's father, daughter, partner?
	void CheckRelationshipsDoneCallback(RelationshipCheckData* pCheck, const std::vector<bool>& aAnswers);
	void PostSingleRelationshipToServer(Relationship* pRelationship);

protected:
	void ForgetFamilyTreeWork();
	// The title of a new game, and the welcome of a new resident.
	void UpdateArrivals(double fSeconds);
	void TickFamilyDialog(double fSeconds);

private:
	void CloseFamilyDialog();
	void Relate(int iRelation, Person* pSponsor, Person* pOther);

	void AddParentRelationship(Person* pSponsor, Person* pParent) {}
	void AddChildRelationship(Person* pSponsor, Person* pChild) {}
	void AddSiblingRelationship(Person* pSponsor, Person* pSibling) {}
	void AddPartnerRelationship(Person* pPartner, Person* pSponsor, const Date& start, const Date& end) {}
	void BeginRelationshipCheckDialog(RelationshipCheckData* pCheck) {}
	void BeginWelcomeCeremony(Person* pSponsor) {}

	Ref<IntroAnimation> m_IntroAnim;
	Ref<NewPersonAnimation> m_NewPersonAnim;
	Ref<DialogBase> m_pFamilyDialog; // whichever of them is open
	Weak<Person> m_pCachedSponsor;
	int m_iPartnerWall = 0;
	std::vector<Ref<RelationshipCheckData>> m_aRelationshipCheckList;
};
