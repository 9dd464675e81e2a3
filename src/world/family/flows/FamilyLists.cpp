/*
 * Offers two selection lists and carries out the choice. Each entry is a text with its own
 * callback, which first finishes the dialog and then acts through FamilyManager, the followed
 * person's AI or GameMain's follow flag.
 */
#include "world/family/flows/FamilyLists.h"

#include "game/play/GameMain.h"
#include "screens/dialogs/SelectionListDialog.h"
#include "world/character/Character.h"
#include "world/character/CharacterStats.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyManager.h"
#include "world/family/flows/FamilyDialogs.h"

FamilyLists::FamilyLists(FamilyDialogs* pDialogs) : m_pDialogs(pDialogs) {}
FamilyLists::~FamilyLists() = default;

void FamilyLists::AskLineUp()
{
	// The place of a text is the kind that StartLineUp gets: "Maternal family." is the fourth, so
	// i is 3 and LineUp passes on 3. The texts must therefore keep the order of FamilyManager's
	// kinds.
	constexpr const char* kaKinds[FamilyManager::kiNumLineUps] = {
		"Oldest people in house.",	"Youngest people in house.",  "Earliest people in house.",
		"Maternal family.",			"Paternal family.",			  "Immediate family.",
		"Most number of children.", "Fewest number of children.", "Alive during World War 2."};
	if (!FamilyDialogs::MayBegin("StartLineUpDialog"))
		return;
	std::vector<SelectionListDialog::Choice> aChoices;
	for (int i = 0; i < FamilyManager::kiNumLineUps; ++i)
		aChoices.push_back({kaKinds[i], Bind(this, &FamilyLists::LineUp, i)});
	m_pDialogs->Show(GameMain::kiDialogLineUp,
					 New<SelectionListDialog>("How do you want your family to line up?", aChoices));
}

void FamilyLists::LineUp(int iKind)
{
	m_pDialogs->Finish();
	GameMain::Instance()->AddMessage(FamilyManager::Instance()->StartLineUp(iKind));
}

void FamilyLists::AskHelp()
{
	if (!FamilyDialogs::MayBegin("StartHelpDialog"))
		return;
	const std::vector<SelectionListDialog::Choice> aChoices = {
		{"Call to Kitchen", Bind(this, &FamilyLists::SendToNeed, CharacterStats::kiNeedHunger)},
		{"Call to Toilet", Bind(this, &FamilyLists::SendToNeed, CharacterStats::kiNeedClean)},
		{"Call to Laundry Room", Bind(this, &FamilyLists::SendToNeed, CharacterStats::kiNeedClothing)},
		{"Call to Living Room", Bind(this, &FamilyLists::SendToNeed, CharacterStats::kiNeedEntertainment)},
		{"Toggle Follow Cam", Bind(this, &FamilyLists::ToggleFollowing)},
	};
	m_pDialogs->Show(GameMain::kiDialogHelp,
					 New<SelectionListDialog>("Help", aChoices, Bind(m_pDialogs, &FamilyDialogs::Finish)));
}

void FamilyLists::SendToNeed(int iNeed)
{
	m_pDialogs->Finish();
	// With nobody followed, the choice only closes the list.
	if (const Person* pPerson = GameMain::Instance()->m_TrackedPerson)
		pPerson->GetCharacter()->GetAIController()->TendToNeed(iNeed);
}

void FamilyLists::ToggleFollowing()
{
	m_pDialogs->Finish();
	// Flips the flag and leaves m_TrackedPerson as it is, so the same person can be followed
	// again.
	GameMain::Instance()->m_bTrackingPerson ^= true;
}
