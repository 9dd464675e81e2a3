/*
 * Passes each wish about the household to one of a group of flow objects, which do the work and
 * show the dialogs. The group is made at the first call that needs it, ticked once a frame by
 * UpdateFamilyTree, and let go by ForgetFamilyTreeWork when the house closes. The flows share one
 * FamilyDialogs, so asking that object is enough to know whether any of them has a dialog open.
 * Questions about the state leave the group unmade, while the entry points create it.
 */
#include "game/play/GameFamilyTree.h"

#include "game/play/GameMain.h"
#include "online/server/ServerManager.h"
#include "online/server/gamedata/AddPersonData.h"
#include "screens/hud/HudManager.h"
#include "world/family/FamilyManager.h"
#include "world/family/flows/AddingPeople.h"
#include "world/family/flows/Arrival.h"
#include "world/family/flows/Dressing.h"
#include "world/family/flows/EditingPeople.h"
#include "world/family/flows/FamilyDialogs.h"
#include "world/family/flows/FamilyLists.h"
#include "world/family/flows/MovingIn.h"
#include "world/family/flows/WelcomeCeremony.h"
#include "world/gedcom/GedcomImport.h"
#include "world/house/House.h"
#include "world/house/special/street/Exterior.h"

struct GameFamilyTree::Flows
{
	// Must stay first: members are initialised in the order they are declared, and the flows below
	// are handed this object. For the same reason dressing and arrival stand before adding.
	Ref<FamilyDialogs> dialogs = New<FamilyDialogs>();
	Ref<Dressing> dressing = New<Dressing>();
	Ref<Arrival> arrival = New<Arrival>(dialogs);
	Ref<MovingIn> movingIn = New<MovingIn>(dialogs);
	Ref<GedcomImport> importing = New<GedcomImport>(dialogs);
	Ref<AddingPeople> adding = New<AddingPeople>(dialogs, dressing, arrival);
	Ref<EditingPeople> editing = New<EditingPeople>(dialogs);
	Ref<FamilyLists> lists = New<FamilyLists>(dialogs);
};

GameFamilyTree::Flows& GameFamilyTree::UseFlows()
{
	// After ForgetFamilyTreeWork the pointer is empty again, so the next house starts with fresh
	// flows and nothing half-done from the last one.
	if (!m_pFlows)
		m_pFlows = std::make_shared<Flows>();
	return *m_pFlows;
}

void GameFamilyTree::ForgetFamilyTreeWork()
{
	// Has to come before the flows are let go, because the question is answered from m_pFlows.
	// Otherwise the HUD would stay hidden after a ceremony that was cut short.
	if (IsWelcomeCeremonyActive())
		HudManager::Instance()->HideForCeremony(false);
	// The member is emptied first, so whatever Drop sets off finds no flows under way; the local
	// pointer keeps them alive until Drop returns.
	if (std::shared_ptr<Flows> pFlows = std::exchange(m_pFlows, nullptr))
		pFlows->dialogs->Drop();
	// A friend who was still being added will not come now, so nothing is owed for them.
	m_Game.m_iAddFriendJewelCost = 0;
}

void GameFamilyTree::UpdateFamilyTree(double fSeconds)
{
	Flows& flows = UseFlows();
	flows.movingIn->Update(fSeconds);
	flows.importing->Update();
	flows.arrival->Ceremony().Update(fSeconds);
	// Last, so that a dialog opened by one of the flows above gets its first tick in the same
	// frame.
	flows.dialogs->Tick(fSeconds);
}

bool GameFamilyTree::FamilyTreeBusy() const
{
	return m_pFlows && (m_pFlows->dialogs->IsOpen() || m_pFlows->arrival->IsUnderWay());
}

bool GameFamilyTree::IsWelcomeCeremonyActive() const
{
	return m_pFlows && m_pFlows->arrival->Ceremony().IsActive();
}

void GameFamilyTree::CloseFamilyDialog() { UseFlows().dialogs->Close(); }

// ---- An empty house

void GameFamilyTree::BeginIntroAnimation() { UseFlows().movingIn->BeginTitle(); }
void GameFamilyTree::BeginGhostIntroDialog() { UseFlows().movingIn->BeginIntroduction(); }
void GameFamilyTree::BeginStartGameDialog() { UseFlows().movingIn->AskName(); }
void GameFamilyTree::BeginStartGameFromGedcom() { UseFlows().importing->ChooseFile(); }

void GameFamilyTree::OnLandingPageClose()
{
	HudManager::Instance()->HideTopInfo();
	BeginGhostIntroDialog();
}

Ref<AddPersonData> GameFamilyTree::AddHouseOwner(const std::string& sForename, const std::string& sSurname,
												 bool bMale)
{
	return MovingIn::AddHouseOwner(
		{sForename, sSurname, bMale ? Person::kiGenderMale : Person::kiGenderFemale});
}

// ---- The household

bool GameFamilyTree::CanAddNewPerson() const
{
	return FamilyManager::Instance()->CanAddNewMember() && !ServerManager::Instance()->HasPendingRequests();
}

void GameFamilyTree::HUDAddRelationClicked()
{
	House* pHouse = m_Game.GetHouse();
	// The newcomer becomes a relative of whoever owns the current room. A room without an owner
	// does nothing, and neither does a click while the house owner is out in the exterior.
	Person* pSponsor = pHouse->GetCurrentRoom()->GetOwner();
	if (pSponsor && m_Game.GetHouseOwner()->GetLocation() != pHouse->GetExterior())
		BeginAddRelationDialog(pSponsor);
}

void GameFamilyTree::BeginAddRelationDialog(Person* pSponsor) { UseFlows().adding->BeginRelative(pSponsor); }
void GameFamilyTree::BeginNewFriendDialog() { UseFlows().adding->BeginFriend(); }
void GameFamilyTree::AskMissedQuestions() { UseFlows().arrival->Resume(); }
void GameFamilyTree::BeginEditPerson(Person* pPerson) { UseFlows().editing->BeginEdit(pPerson); }
void GameFamilyTree::SelectPartnerForEdit(Person* pPerson) { UseFlows().editing->ChoosePartner(pPerson); }
void GameFamilyTree::StartDeletePersonDialog(Person* pPerson) { UseFlows().editing->BeginDelete(pPerson); }
void GameFamilyTree::StartLineUpDialog() { UseFlows().lists->AskLineUp(); }
void GameFamilyTree::StartHelpDialog() { UseFlows().lists->AskHelp(); }

void GameFamilyTree::BeginAvatarEditorExistingPerson(Person* pPerson, const DressingOptions& options)
{
	UseFlows().dressing->DressResident(pPerson, options);
}

void GameFamilyTree::EditPartnerDates(Relationship* pRelationship)
{
	// The flow takes a reference, so the caller must pass a real relationship, not null.
	UseFlows().editing->ShowPartnerDates(*pRelationship);
}

void GameFamilyTree::ShowNewFamilyMemberShareDialog(Person* pPerson)
{
	UseFlows().arrival->OfferShare(pPerson);
}
