/*
 * Leads the player through the dialogs that edit, restyle or delete a resident and change the
 * dates of partners. An entry point asks FamilyDialogs::MayBegin and shows a dialog whose
 * callbacks lead to the next step, with m_Person and m_Names carrying the person and the typed
 * names between them. Confirmed edits are set on the person first, then shown in the house and
 * sent to GameDataManager. A deletion settles the estates, saves, asks the server and loads the
 * house again.
 */
#include "world/family/flows/EditingPeople.h"

#include "data/player/PlayerStats.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/mementoes/MementoManager.h"
#include "online/server/ConnectionManager.h"
#include "online/server/ServerManager.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Value.h"
#include "screens/dialogs/SelectionListDialog.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/family/Relationship.h"
#include "world/family/dialogs/DeletePersonDialog.h"
#include "world/family/dialogs/NewPersonDialog.h"
#include "world/family/dialogs/PartnerDatesDialog.h"
#include "world/family/flows/FamilyDialogs.h"
#include "world/family/flows/Residents.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/House.h"
#include "world/object/PiggyBank.h"
#include "world/pets/PetManager.h"

EditingPeople::EditingPeople(FamilyDialogs* pDialogs) : m_pDialogs(pDialogs) {}
EditingPeople::~EditingPeople() = default;

// ---- Names and details

void EditingPeople::BeginEdit(Person* pPerson)
{
	if (!FamilyDialogs::MayBegin("BeginEditPerson"))
		return;
	m_Person = pPerson;
	m_Names = {pPerson->GetForename(), pPerson->GetSurname()};
	ShowNames();
}

// Fills the dialog from m_Names and not from the person, so that coming back from the details
// keeps what was typed.
void EditingPeople::ShowNames()
{
	m_pDialogs->Show(GameMain::kiDialogNewPerson,
					 New<NewPersonDialog>(*m_Person, m_Names,
										  NewPersonDialog::EditAnswers{
											  .onConfirm = Bind(this, &EditingPeople::NamesConfirmed),
											  .onDetails = Bind(this, &EditingPeople::ShowDetails),
											  .onStyle = Bind(this, &EditingPeople::Restyle),
											  .onCancel = Bind(m_pDialogs, &FamilyDialogs::Finish),
										  }));
}

void EditingPeople::NamesConfirmed(const PersonDetails& details)
{
	m_pDialogs->Finish();
	Rename(details);
}

// Every room is gone through, and not just the person's own, since a new name can change the order
// of doors on other walls.
void EditingPeople::Rename(const PersonDetails& details)
{
	m_Person->SetForename(details.sForename);
	m_Person->SetSurname(details.sSurname);
	m_Person->GetCharacter()->SetNameLabel(m_Person->GetFullName());
	// Doors stand in the order of their owners' names.
	for (Room* pRoom : TheHouse().GetRooms())
		pRoom->RepositionDoorsOnWall(Room::kiWallRear);
	PublishChange();
}

// On the labels of the person's rooms, and in their record.
void EditingPeople::PublishChange()
{
	// The person's rooms lose their owner and death date and then get the same owner again, so
	// that SetOwner works from the names and dates as they are now.
	for (Room* pRoom : TheHouse().GetRooms())
		if (pRoom->GetOwner() == m_Person) {
			pRoom->m_RoomOwner = nullptr;
			pRoom->RemoveDeathDate();
			pRoom->SetOwner(m_Person);
		}
	HudManager::Instance()->SetRoomLabel(HudManager::CurrentRoom()->GetRoomLabels());
	HudManager::Instance()->ScrollOn();
	GameDataManager::Instance()->EditPerson(m_Person->GetAsServerDataObject());
}

void EditingPeople::ShowDetails(const PersonDetails& names)
{
	// Only remembered for now: the record that DetailsConfirmed sends still has the old names, and
	// it takes Rename to write the new ones.
	m_Names = names;
	m_pDialogs->Show(GameMain::kiDialogEditNickname,
					 New<EditNicknameDialog>(*m_Person, Bind(this, &EditingPeople::DetailsConfirmed),
											 Bind(this, &EditingPeople::ShowNames)));
}

// Whether the person is dead follows from the two dates as they are now, just as after a restart.
void EditingPeople::DetailsConfirmed(const EditNicknameDialog::Details& details)
{
	// Cleared before the dates are set; after them, it would wipe out a death that the new date
	// has just established.
	m_Person->SetNotDead();
	m_Person->SetDateOfBirth(details.birth, {.bNewEra = false});
	m_Person->SetDateOfDeath(details.death, {.bNewEra = false});
	m_Person->SetNickname(details.sNotes);
	PublishChange();
	ShowNames();
}

// No CANCEL follows the wardrobe.
void EditingPeople::Restyle(const PersonDetails& names)
{
	// Renamed before the illness is checked, so the typed names are kept even when the wardrobe is
	// refused. Nothing here closes the names dialog in that case, so it stays open behind the
	// ghost.
	Rename(names);
	if (m_Person->GetIsIll())
		return Ghost::Instance()->ShowText("You cannot perform this action while the person is still ill",
										   {.bKeepGameState = true});
	GameMain::Instance()->FamilyMemberEditAppearanceCallbackFromEditDetails(
		static_cast<int>(m_Person->GetPersonID()));
}

// ---- Partners

void EditingPeople::ShowPartnerDates(Relationship& relationship)
{
	if (FamilyDialogs::MayBegin("EditPartnerDates"))
		m_pDialogs->Show(
			GameMain::kiDialogPartnerDates,
			New<PartnerDatesDialog>(relationship,
									Bind(this, &EditingPeople::PartnerDatesConfirmed, Weak(&relationship))));
}

void EditingPeople::PartnerDatesConfirmed(const Weak<Relationship>& edited,
										  const std::optional<FamilyDate>& marriage,
										  const std::optional<FamilyDate>& divorce)
{
	// The dialog goes whether or not the relationship still exists; only the saving depends on
	// that. Both dates are set before the one call that sends them.
	m_pDialogs->Finish();
	if (!edited)
		return;
	edited->SetDateOfMarriage(marriage);
	edited->SetDateOfDivorce(divorce);
	GameDataManager::Instance()->AddRelationship(edited);
}

void EditingPeople::ChoosePartner(Person* pPerson)
{
	if (pPerson->GetNumPartners() == 0 || !FamilyDialogs::MayBegin("SelectPartnerForEdit"))
		return;
	m_Person = pPerson;
	m_pDialogs->Show(GameMain::kiDialogSelectPartner,
					 New<SelectionListDialog>("Select Partner", pPerson->GetPartners(),
											  std::mem_fn(&Person::GetFullName),
											  Bind(this, &EditingPeople::PartnerChosen)));
}

void EditingPeople::PartnerChosen(Person* pPartner)
{
	// Close must come first: ShowPartnerDates asks MayBegin, which refuses while the list holds
	// the game. Finish would bring back the HUD's buttons between two dialogs.
	m_pDialogs->Close();
	ShowPartnerDates(*m_Person->GetRelationshipWith(pPartner));
}

// ---- Leaving

bool EditingPeople::MayDelete()
{
	const bool bConnected = ConnectionManager::Instance()->Connected();
	if (!bConnected)
		Ghost::Instance()->ShowText(
			"Sorry, you cannot delete family members while you have no connection to the game server.");
	return bConnected;
}

void EditingPeople::BeginDelete(Person* pPerson)
{
	// MayDelete stands last because it makes the ghost speak: for a house owner, or while the game
	// is held, nothing is said about the connection.
	if (pPerson->GetIsHouseOwner() || !FamilyDialogs::MayBegin("StartDeletePersonDialog") || !MayDelete())
		return;
	m_Person = pPerson;
	m_pDialogs->Show(GameMain::kiDialogDeletePerson,
					 New<DeletePersonDialog>(*pPerson, Residents::DependantsOf(*pPerson),
											 Bind(this, &EditingPeople::Delete),
											 Bind(m_pDialogs, &FamilyDialogs::Finish)));
}

// Their pets, their furniture and their rent stay with the house; their keepsakes go with them.
static void SettleEstate(Person& person)
{
	// Paid out and emptied together: with 40 in the bank the player gets 40 and the bank holds 0,
	// so the rent is not counted twice.
	if (PiggyBank* pBank = person.GetRoom()->m_pBank) {
		PlayerStats::Instance()->AddCoins(pBank->GetMoney());
		pBank->SetMoney(0);
	}
	HousePets().OnPersonDeleted(&person);
	MementoManager::Instance()->OnPersonDeleted(person.GetPersonID());
	// Goes through a copy, so that Store may change the room's own list during the loop.
	for (FurnitureObject* pPiece : std::vector(person.GetRoom()->GetFurniture()))
		if (!pPiece->m_bStored)
			pPiece->Store();
	person.GetRoom()->SetFurnitureDirty();
}

static void LogDeletion(const Person& person, const Person::People& aDependants)
{
	auto Entry = [](const Person& p) {
		return Value{{"personID", p.GetPersonID()}, {"personName", p.GetFullName()}};
	};
	Value record = Entry(person);
	for (const Person* pDependant : aDependants)
		record["oprhans"].push_back(Entry(*pDependant));
	// The replace handler puts a substitute character for broken UTF-8 in a name; the default one
	// would throw, and the deletion would stop here.
	ServerManager::Instance()->AddGSLog(
		"delete_person", "Deleting Person: " + record.dump(-1, ' ', false, Value::error_handler_t::replace),
		{.bWithVersion = true});
}

void EditingPeople::Delete()
{
	if (!MayDelete()) // the question stays until the connection is back, or the player has cancelled
		return;
	// Drop and not Close: the game stays held through the save and the request, until DeleteSaved
	// calls ReturnToPlay.
	m_pDialogs->Drop();
	// Found before the estates are settled, and logged without the person, who then goes to the
	// front. Someone with two dependants gives three IDs, their own first.
	Person::People aLeaving = Residents::DependantsOf(*m_Person);
	LogDeletion(*m_Person, aLeaving);
	aLeaving.insert(aLeaving.begin(), m_Person);
	std::vector<uint32_t> aIDs;
	for (Person* pPerson : aLeaving) {
		SettleEstate(*pPerson);
		aIDs.push_back(pPerson->GetPersonID());
	}
	GameMain::Instance()->SaveBeforeLeaving(Bind(this, &EditingPeople::DeleteSaved, aIDs));
}

// Nobody is taken out of the running house: it is loaded again, without them.
void EditingPeople::DeleteSaved(std::vector<uint32_t> aIDs)
{
	// Play resumes whatever the answer. Without success the running house goes on; with it, the
	// resources are freed before the reload is requested.
	GameDataManager::Instance()->DeletePeople(aIDs, [](int iResult) {
		ReturnToPlay();
		if (iResult != ServerManager::kiRequestSuccess)
			return;
		GameMain::Instance()->FreeHouseResources();
		QMR::RequestNewGameState(QMR::kiGameStateReloadHouse);
	});
}
