#include "game/play/GameFamilyTree.h"

#include "game/play/GameMain.h"
#include "goals/tutorial/Tutorial.h"
#include "online/server/gamedata/AddPersonData.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Date.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyDoors.h"
#include "world/family/FamilyManager.h"
#include "world/family/RelationshipCheckData.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/special/Exterior.h"
#include "world/object/IntroAnimation.h"
#include "world/object/NewPersonAnimation.h"

static constexpr int kiOwnersDoorY = -30;

void GameFamilyTree::ForgetFamilyTreeWork()
{
	if (Ref<DialogBase> pDialog = std::move(m_pFamilyDialog))
		pDialog->Destroy();
	m_IntroAnim = nullptr;
	m_NewPersonAnim = nullptr;
	m_aRelationshipCheckList.clear();
}

void GameFamilyTree::TickFamilyDialog(double fSeconds)
{
	if (m_pFamilyDialog)
		m_pFamilyDialog->Tick(fSeconds);
	else if (m_Game.GetCurrentDialog() == GameMain::kiDialogIntro && !Ghost::Instance()->Active()) {
		m_Game.ResumePlay();
		BeginStartGameDialog();
	}
}

void GameFamilyTree::CloseFamilyDialog()
{
	m_Game.ResumePlay();
	if (Ref<DialogBase> pDialog = std::move(m_pFamilyDialog))
		pDialog->Destroy();
}

// ---- An empty house

void GameFamilyTree::BeginIntroAnimation()
{
	m_IntroAnim = New<IntroAnimation>();
	HudManager::Instance()->AddObjectBelowFriendsBar(m_IntroAnim);
}

void GameFamilyTree::UpdateArrivals(double fSeconds)
{
	if (m_NewPersonAnim)
		m_NewPersonAnim->Update(fSeconds);
	if (!m_IntroAnim)
		return;
	m_IntroAnim->Update(fSeconds);
	if (m_IntroAnim->Finished()) {
		std::exchange(m_IntroAnim, nullptr)->Destroy();
		m_Game.IntroduceGhost();
	}
}

void GameFamilyTree::BeginGhostIntroDialog()
{
	m_Game.HoldPlay(GameMain::kiDialogIntro);
	Ghost::Instance()->ShowIntroText({
		{"Oh! A visitor!", Ghost::kiEmotionSurprise},
		{"How nice! I've not had any visitors for a long time.", Ghost::kiEmotionSmile},
		{"Many years ago I was the head butler of this now abandoned, empty, old house.",
		 Ghost::kiEmotionSmile},
		{"Oh - but I'm so lonely! I long for a new family to move in.", Ghost::kiEmotionSad},
		{"I'd like to show you around and maybe - just maybe - you might consider staying?",
		 Ghost::kiEmotionBegging},
		{"Say - what's your name?", Ghost::kiEmotionSmile},
	});
}

void GameFamilyTree::BeginStartGameDialog() { StartGameDialogCallback("Ada", "Smith", false); }

void GameFamilyTree::StartGameDialogCallback(const std::string& sForename, const std::string& sSurname,
											 bool bMale)
{
	CloseFamilyDialog();
	if (m_Game.GetHouseOwner())
		return;
	GameDataManager::Instance()->AddPerson(AddHouseOwner(sForename, sSurname, bMale));
	m_Game.GetHouseOwner()->GetCharacter()->GetAIController()->SetAIControl(
		AIController::kiAIControlPlayerControl);
	m_Game.MoveOwnerToRoom(m_Game.GetHouse()->GetExterior());
	m_Game.GetHouse()->SetCurrentRoomIsActive(true);
	BeginAvatarEditorExistingPerson(m_Game.GetHouseOwner());
	Tutorial::Instance()->Init();
	Ghost::Instance()->Init(Ghost::kiStateGoInside, {{"personName", sForename}});
}

// The owner's room is there from the start, up the stairs from the living room.
Ref<AddPersonData> GameFamilyTree::AddHouseOwner(const std::string& sForename, const std::string& sSurname,
												 bool bMale)
{
	House* pHouse = m_Game.GetHouse();
	Ref<Room> pRoom = New<Room>(pHouse->AllocateIDForNewRoom(), "", Room::kiRoomTypeFamilyRoom);
	pHouse->AddRoomToHouse(pRoom);
	pRoom->SetBuilt();

	Person* pOwner = FamilyManager::Instance()->CreateNewFamilyMember(
		bMale ? Person::kiGenderMale : Person::kiGenderFemale, Appearance::kiSkinColourWhite);
	pOwner->SetForename(sForename);
	pOwner->SetSurname(sSurname);
	m_Game.SetHouseOwner(pOwner);
	pOwner->SetRoom(pRoom);
	pOwner->SetDateOfBirth({});
	pRoom->InitDecor(pOwner->GetEraYear(), 0, 0, true);

	FamilyDoors::JoinOwner(*pOwner, kiOwnersDoorY);
	pRoom->LoadAssets(true);
	return New<AddPersonData>(pOwner, pRoom);
}

// ---- Relatives

void GameFamilyTree::HUDAddRelationClicked()
{
	House* pHouse = m_Game.GetHouse();
	Person* pSponsor = pHouse->GetCurrentRoom()->GetOwner();
	if (pSponsor && m_Game.GetHouseOwner()->GetLocation() != pHouse->GetExterior())
		AddRelationTo(pSponsor);
}

void GameFamilyTree::AddRelationTo(Person* pSponsor)
{
	BeginAddRelationDialog(pSponsor, pSponsor->GetRoom()->GetProbableWallsForPartners());
}

void GameFamilyTree::BeginAddRelationDialog(Person* pSponsor, int iPartnerWall)
{
	m_pCachedSponsor = pSponsor;
	m_iPartnerWall = iPartnerWall;
	CancelNewPersonCallback();
}

void GameFamilyTree::PreviousCallback()
{
	CloseFamilyDialog();
	BeginAddRelationDialog(m_pCachedSponsor, m_iPartnerWall);
}

void GameFamilyTree::CancelNewPersonCallback()
{
	m_Game.GetHouse()->SetCurrentRoomIsActive(true);
	CloseFamilyDialog();
	m_Game.RefundRelativeSlot();
}

void GameFamilyTree::CheckRelationshipsDoneCallback(RelationshipCheckData* pCheck,
													const std::vector<bool>& aAnswers)
{
	m_Game.GetHouse()->SetCurrentRoomIsActive(true);
	CloseFamilyDialog();
	Person* pSponsor = pCheck->m_Sponsor;
	for (size_t i = 0; i < std::min(aAnswers.size(), pCheck->m_aCandidates.size()); ++i)
		if (aAnswers[i])
			Relate(pCheck->m_iRelationshipExtendedType, pSponsor, pCheck->m_aCandidates[i]);

	std::erase(m_aRelationshipCheckList, pCheck);
	if (m_aRelationshipCheckList.empty())
		BeginWelcomeCeremony(pSponsor);
	else
		BeginRelationshipCheckDialog(m_aRelationshipCheckList.front());
}

void GameFamilyTree::Relate(int iRelation, Person* pSponsor, Person* pOther)
{
	using enum RelationshipCheckData::Relation;
	switch (iRelation) {
	case kiFather:
	case kiMother:
		return AddParentRelationship(pSponsor, pOther);
	case kiSon:
	case kiDaughter:
		return AddChildRelationship(pSponsor, pOther);
	case kiBrother:
	case kiSister:
		return AddSiblingRelationship(pSponsor, pOther);
	case kiPartnerMale:
	case kiPartnerFemale:
		return AddPartnerRelationship(pOther, pSponsor, Date(), Date());
	}
}

void GameFamilyTree::PostSingleRelationshipToServer(Relationship* pRelationship)
{
	GameDataManager::Instance()->AddRelationship(pRelationship);
}

// ---- Labels

static std::string LabelAt(std::initializer_list<const char*> aLabels, int iIndex)
{
	return iIndex >= 0 && iIndex < std::ssize(aLabels) ? aLabels.begin()[iIndex]
													   : "Entry missing in LineUpToString";
}

std::string GameFamilyTree::LineUpToString(int iKind)
{
	return LabelAt({"Oldest people in house.", "Youngest people in house.", "Earliest people in house.",
					"Maternal family.", "Paternal family.", "Immediate family.", "Most number of children.",
					"Fewest number of children.", "Alive during World War 2."},
				   iKind);
}

std::string GameFamilyTree::HelpToString(int iState)
{
	return LabelAt({"Call to Kitchen", "Call to Toilet", "Call to Laundry Room", "Call to Living Room",
					"Toggle Follow Cam"},
				   iState - Ghost::kiStateHelp1);
}

std::string GameFamilyTree::SelectPartnerStringFunction(const Person* pPerson)
{
	return pPerson->GetFullName();
}
