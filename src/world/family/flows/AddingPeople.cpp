/*
 * Leads the player step by step from a relation through a name and a check for duplicates to the
 * clothes, then hands the newcomer to Arrival. Each step shows a dialog or the editor and goes on
 * in its callback, while m_Sponsor and m_iRelation carry the choices along; a null sponsor means a
 * friend throughout. No person is created before Dress, so giving up earlier leaves nobody to
 * delete. AskRelation takes the sponsor out of the room, and ReturnSponsor has to put them back on
 * either way out of that dialog.
 */
#include "world/family/flows/AddingPeople.h"

#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/Tutorial.h"
#include "online/server/gamedata/GameDataManager.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/MenuManager.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/character/ai/PathFinding.h"
#include "world/family/FamilyManager.h"
#include "world/family/Kinship.h"
#include "world/family/dialogs/AddRelationDialog.h"
#include "world/family/dialogs/DuplicateDialogs.h"
#include "world/family/dialogs/NewFriendDialog.h"
#include "world/family/dialogs/NewPersonDialog.h"
#include "world/family/flows/Arrival.h"
#include "world/family/flows/Dressing.h"
#include "world/family/flows/FamilyDialogs.h"
#include "world/family/flows/Residents.h"
#include "world/house/House.h"

AddingPeople::AddingPeople(FamilyDialogs* pDialogs, Dressing* pDressing, Arrival* pArrival)
	: m_pDialogs(pDialogs), m_pDressing(pDressing), m_pArrival(pArrival)
{}

AddingPeople::~AddingPeople() = default;

void AddingPeople::BeginRelative(Person* pSponsor)
{
	// GiveUp is not reached from here, so the slot has to be given back at once.
	if (!FamilyDialogs::MayBegin("BeginAddRelationDialog"))
		return GameMain::Instance()->RefundRelativeSlot();
	// Dressing reserves this amount for relatives too, so a price left over from a friend must not
	// remain.
	GameMain::Instance()->m_iAddFriendJewelCost = 0;
	m_Sponsor = pSponsor;
	AskRelation();
}

void AddingPeople::BeginFriend()
{
	if (!FamilyDialogs::MayBegin("BeginNewFriendDialog"))
		return;
	GameMain::Instance()->m_pMenuManager->DismissAll();
	m_Sponsor = nullptr;
	// Only a starting value: Named replaces it once the gender is known.
	m_iRelation = Relationship::kiExtendedRelationTypeFriendMale;
	AskName();
}

void AddingPeople::GiveUp()
{
	// Can be called from any step, since ReturnSponsor does nothing when the sponsor is already
	// back. It keeps m_Sponsor and m_iRelation, which Link still reads afterwards.
	GameMain* pGame = GameMain::Instance();
	m_pDialogs->Finish();
	ReturnSponsor();
	LockCharacter(false);
	pGame->RefundRelativeSlot();
	pGame->m_iAddFriendJewelCost = 0;
}

// ---- Which relation

void AddingPeople::AskRelation()
{
	// While the tutorial runs the dialog gets an empty callback, so cancelling does not lead to
	// GiveUp.
	FamilyDialog::Action onCancel;
	if (!Tutorial::Instance()->Running())
		onCancel = Bind(this, &AddingPeople::GiveUp);
	m_Sponsor->GetCharacter()->GetAIController()->CancelCurrentAction(); // gets up, from a seat or a bed
	// Read after the action is cancelled, which can move them, and before they are taken out.
	m_vSponsorsPlace = m_Sponsor->GetCharacter()->GetPosition();
	Residents::TakeOut(*m_Sponsor);
	m_pDialogs->Show(GameMain::kiDialogAddRelation,
					 New<AddRelationDialog>(*m_Sponsor, Bind(this, &AddingPeople::RelationChosen), onCancel));
}

// Whoever was called from elsewhere stays with the player, unless they have a bed to keep.
void AddingPeople::ReturnSponsor()
{
	// Emptying the place makes a second call return at once, as when GiveUp follows
	// RelationChosen.
	std::optional<Vec2F> vPlace = std::exchange(m_vSponsorsPlace, std::nullopt);
	if (!vPlace)
		return;
	const bool bIll = m_Sponsor->GetIsIll();
	Room* pRoom = bIll ? m_Sponsor->GetRoom() : HudManager::CurrentRoom();
	if (!bIll) // they may come from a wider room
		PathFinding::MakePositionValidDestForCharacter(*vPlace, pRoom);
	Residents::PutBack(*m_Sponsor, pRoom, *vPlace);
	m_Sponsor->GetCharacter()->ShowIllPersonEditor(false);
}

void AddingPeople::RelationChosen(int iRelation)
{
	m_pDialogs->Close();
	ReturnSponsor();
	m_iRelation = iRelation;
	AskName();
}

// ---- What name

void AddingPeople::AskName()
{
	const auto onNamed = Bind(this, &AddingPeople::Named);
	if (m_Sponsor)
		m_pDialogs->Show(GameMain::kiDialogNewPerson,
						 New<NewPersonDialog>(m_iRelation, onNamed, Bind(this, &AddingPeople::AskRelation)));
	else
		m_pDialogs->Show(GameMain::kiDialogNewFriend,
						 New<NewFriendDialog>(onNamed, Bind(this, &AddingPeople::GiveUp)));
}

void AddingPeople::Named(const PersonDetails& details)
{
	// Has to come before the searches below, which look for a relative of exactly this type.
	m_iRelation = Relationship::ForGender(m_iRelation, details.iGender);
	if (!m_Sponsor)
		return Dress(details);
	const FamilyDialog::Action create = Bind(this, &AddingPeople::Dress, details),
							   giveUp = Bind(this, &AddingPeople::GiveUp);
	// The sponsor's own relatives are searched first, so a match there hides any namesake further
	// off and only one question is put.
	if (const Person* pTwin = m_Sponsor->GetRelationCalled(m_iRelation, details.sForename, details.sSurname))
		m_pDialogs->Show(
			GameMain::kiDialogCheckDuplicatePerson,
			New<DuplicatePersonDialog>(*m_Sponsor, m_iRelation, pTwin->GetFullName(), create, giveUp));
	else if (auto namesake =
				 Kinship::FindNamesake(*m_Sponsor, m_iRelation, details.sForename, details.sSurname))
		m_pDialogs->Show(GameMain::kiDialogCheckIndirectDuplicatePerson,
						 New<DuplicatePersonIndirectDialog>(
							 *m_Sponsor, m_iRelation, *namesake,
							 DuplicatePersonIndirectDialog::Answers{
								 .onCreate = create,
								 .onLink = Bind(this, &AddingPeople::Link, Weak<Person>(namesake->pPerson)),
								 .onCancel = giveUp}));
	else
		Dress(details);
}

// Nobody new comes; the player is taken to see the new door, if there is a room to see it in.
void AddingPeople::Link(Weak<Person> namesake)
{
	// Nobody is added, so the slot is refunded before the existing person is related to the
	// sponsor.
	GiveUp();
	GameDataManager::Instance()->AddRelationship(Residents::Relate(*namesake, m_iRelation, *m_Sponsor));
	// The partner types are the highest, so one comparison covers them. For a partner the
	// sponsor's room is shown, for any other relation the namesake's.
	const bool bPartner = m_iRelation >= Relationship::kiExtendedRelationTypePartnerMale;
	if (Room* pRoom = (bPartner ? m_Sponsor : namesake)->GetRoom(); pRoom->IsBuilt())
		TheHouse().TraverseToRoom(pRoom, HouseOwner());
}

// ---- What clothes

void AddingPeople::Dress(PersonDetails details)
{
	// The details are a copy, so they outlast the dialog and the callback they came from.
	m_pDialogs->Close();
	Person* pNewcomer = Residents::Create(details.sForename, details.sSurname, details.iGender);
	if (m_Sponsor)
		pNewcomer->DetermineEraFromCreationSponsor(m_Sponsor, m_iRelation);
	else
		pNewcomer->SetIsFriend(true);
	m_pDressing->DressNewcomer(pNewcomer, Bind(this, &AddingPeople::Dressed),
							   Bind(this, &AddingPeople::DressingCancelled));
}

void AddingPeople::DressingCancelled(Person* pNewcomer)
{
	// Keeps the person alive through DeletePerson, so that Destroy can still be called on them.
	Ref<Person> held = pNewcomer;
	FamilyManager::Instance()->DeletePerson(pNewcomer);
	pNewcomer->Destroy();
	// The relation and the sponsor are kept, but the new dialog starts without the names entered
	// before.
	AskName();
}

void AddingPeople::Dressed(Person* pNewcomer) { m_pArrival->Begin(pNewcomer, m_iRelation, m_Sponsor); }
