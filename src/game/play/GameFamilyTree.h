#pragma once

#include "game/play/GameSide.h"

class AddPersonData;
class Person;
class Relationship;

struct DressingOptions
{
	bool bCharge = true; // new clothes have their prices
};

// The ways in to how the house gets, changes and loses its people; the work is done in world/family/flows/.
// Those that open a dialog do nothing while something else holds the player.
class GameFamilyTree : GameSide
{
public:
	using GameSide::GameSide;

	// An empty house: the title, the ghost's introduction, the player's own details.
	void BeginIntroAnimation();
	void BeginGhostIntroDialog();
	void OnLandingPageClose();
	void BeginStartGameDialog();
	// In place of those: a family tree from a file.
	void BeginStartGameFromGedcom();
	// Only the person and their room: nothing is shown or saved.
	Ref<AddPersonData> AddHouseOwner(const std::string& sForename, const std::string& sSurname, bool bMale);

	// There is a free place, and the service has heard of all that went before.
	bool CanAddNewPerson() const;
	void BeginAddRelationDialog(Person* pSponsor);
	void BeginNewFriendDialog();
	// What the last game left unanswered about a new relative.
	void AskMissedQuestions();
	void BeginEditPerson(Person* pPerson);
	void BeginAvatarEditorExistingPerson(Person* pPerson, const DressingOptions& options = {});
	void EditPartnerDates(Relationship* pRelationship);
	void SelectPartnerForEdit(Person* pPerson);
	void StartDeletePersonDialog(Person* pPerson);
	void ShowNewFamilyMemberShareDialog(Person* pPerson);
	void StartLineUpDialog();
	void StartHelpDialog();

	// The HUD's ways in.
	void HUDAddRelationClicked();
	void HUDCallFamilyClicked() { StartLineUpDialog(); }
	void HUDHelpClicked() { StartHelpDialog(); }

	// One of these dialogs is open, or a newcomer is on their way in: whatever else wants the player waits.
	bool FamilyTreeBusy() const;
	bool IsWelcomeCeremonyActive() const;

protected:
	void ForgetFamilyTreeWork();
	void UpdateFamilyTree(double fSeconds);

private:
	friend class GameFamilyActions;
	void CloseFamilyDialog();

	struct Flows;
	Flows& UseFlows();
	std::shared_ptr<Flows> m_pFlows; // they last as long as the house
};
