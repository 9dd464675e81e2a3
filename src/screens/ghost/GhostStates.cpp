/*
 * Leads the player through the guided steps, one state at a time. Init hands a step's pages to the
 * ghost along with two callbacks: OnStateAnswer hears the buttons, and CompleteState decides what
 * follows. That is another Init, a call to GameMain, or a trigger flag that waits until the player
 * enters the right room. ApplyPageRule fits the buttons and the name input to the page.
 */
#include "screens/ghost/GhostStates.h"

#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "screens/ghost/GhostSpeech.h"
#include "screens/hud/HudManager.h"
#include "world/family/FamilyManager.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"

// Indices from 0 into the pages that ScriptOf returns for kiStateGoInside and kiStateWelcome.
static constexpr size_t kiNamingPage = 1, kiFamilyTreeQuestionPage = 3;

void GhostStates::Init(int iState, const StateData& data)
{
	// Relies on the enum's order: the tutorial's steps lie between these two, and are passed over
	// silently once it is done.
	if (m_bCompletedTutorial && iState >= kiStateWelcomeInside && iState <= kiStateComplete)
		return;
	if (GameMain::Instance()->GetCurrentGameState() != GameMain::kiGameStateRunning)
		return Trace("Invalid game state in Ghost Init");
	// One step at a time: a following step is accepted only when m_iState is back at kiStateNone.
	if (iState <= kiStateNone || iState >= kiNumStates || m_iState != kiStateNone)
		return Trace("Invalid state in Ghost Init");

	// The number and data are bound here, so CompleteState need not read m_iState.
	Ghost::Speech speech{.onAnswer = Bind(&m_Ghost, &GhostStates::OnStateAnswer),
						 .onDismissed = Bind(&m_Ghost, &GhostStates::CompleteState, iState, data)};
	for (const std::string& sPage : PagesOfState(iState, data))
		speech.aPages.push_back({sPage, Ghost::kiEmotionThinking});
	// The state is taken on only once the ghost has agreed to speak; a refusal leaves the old one
	// standing.
	if (!m_Ghost.Say(std::move(speech)))
		return;
	m_iState = iState;
	// Cleared so that an earlier YES or CANCEL cannot decide how this step ends.
	m_iStateAnswer = 0;
	SetUpState(data);
	ApplyPageRule(m_Ghost.m_iCurrentPage);
}

void GhostStates::SetUpState(const StateData& data)
{
	switch (m_iState) {
	case kiStateWelcome:
		m_bCompletedTutorial = m_bCompletedComeToRoom = false;
		// After a cancelled import the greetings are paged through to index 3, the question
		// itself. Just the key counts, not its value.
		while (data.contains("skip") && m_Ghost.m_iCurrentPage < kiFamilyTreeQuestionPage)
			m_Ghost.OnCompleted();
		break;
	case kiStateComplete:
	case kiStateGedcomComplete1:
	case kiStateGedcomComplete2:
	case kiStateGedcomComplete3:
		m_bCompletedTutorial = true;
		break;
	}
}

void GhostStates::ApplyPageRule(size_t iPage)
{
	if (m_iState == kiStateNone)
		return;
	GhostDialog* pDialog = m_Ghost.m_Dialog;
	if (m_iState == kiStateGoInside && iPage == kiNamingPage)
		pDialog->AddHouseNameEntry(Bind(&m_Ghost, &GhostStates::OnSetHouseName));
	else
		pDialog->RemoveHouseNameEntry();

	if (m_iState == kiStateWelcome && iPage == kiFamilyTreeQuestionPage)
		pDialog->SetButtonModeYesNo();
	else if (m_iState == kiStateGedcomLoad || (m_iState == kiStateGedcomFailed && iPage > 0))
		pDialog->SetButtonModeOKCancel();
	else
		pDialog->SetButtonModeOK();
}

// The one yes is to bringing a family tree, which makes the rest of the welcome needless.
void GhostStates::OnStateAnswer(int iAnswer)
{
	m_iStateAnswer = iAnswer;
	// NO and CANCEL turn the page like OK; CompleteState later looks at the last answer given.
	iAnswer == Ghost::kiArg_Yes ? m_Ghost.Close() : m_Ghost.OnCompleted();
}

void GhostStates::CompleteState(int iState, StateData data)
{
	GameMain* pGame = GameMain::Instance();
	switch (iState) {
	case kiStateWelcome:
		return m_iStateAnswer == Ghost::kiArg_Yes ? Init(kiStateGedcomLoad) : pGame->BeginStartGameDialog();
	case kiStateGedcomLoad:
	case kiStateGedcomFailed:
		return m_iStateAnswer == Ghost::kiArg_Cancel ? Init(kiStateWelcome, {{"skip", "true"}})
													 : pGame->BeginStartGameFromGedcom();
	case kiStateNewRelation:
		// The data is passed on because the next step fills its year from it.
		return data.contains("newFoundedYear") ? Init(kiStateNewFoundedDate, data) : RemarkOnPopulation();
	case kiStateNewFoundedDate:
		return RemarkOnPopulation();
	case kiStateHelp1:
	case kiStateHelp2:
	case kiStateHelp3:
	case kiStateHelp4:
	case kiStateHelp5:
		return pGame->StartHelpDialog();
	case kiStateGoInside:
	case kiStateGedcomComplete3:
	case kiStateAdd10People:
		m_bTriggerOnEnterEntranceHall = true;
		break;
	case kiStateWelcomeInside:
		m_bTriggerOnEnterFamilyRoom = true;
		break;
	case kiStateAddRelation1:
	case kiStateAddRelation2:
		m_bTriggerOnEnterRelationRoom = true;
		// Adds to the hold without lifting it: after kiStateAddRelation1 an earlier hold stays.
		m_bHoldForNewPerson |= iState == kiStateAddRelation2;
		break;
	case kiStateComeToRoom:
		m_bCompletedComeToRoom = true;
		break;
	}
}

void GhostStates::RemarkOnPopulation()
{
	const int iPeople = FamilyManager::Instance()->GetTotalNumPeople();
	const Person* pHost = HudManager::CurrentRoom()->GetOwner();
	if (iPeople == 2 && pHost)
		Init(kiStateAddRelation2, {{"personName", pHost->GetForename() + "'s"},
								   {"gender", pHost->GetGender() == Person::kiGenderMale ? "him" : "her"}});
	else if (iPeople == 3)
		Init(kiStateComplete);
	else if (iPeople >= 4 && iPeople <= 11)
		Init(kiStateAdd4People + iPeople - 4);
}

// ---- What waits in a room

void GhostStates::OnEnterEntranceHall()
{
	// The flag is spent before Init, so one entry uses it up even if Init declines.
	if (std::exchange(m_bTriggerOnEnterEntranceHall, false))
		Init(m_bCompletedTutorial ? kiStateLineup : kiStateWelcomeInside);
}

void GhostStates::OnEnterFamilyRoom()
{
	if (!std::exchange(m_bTriggerOnEnterFamilyRoom, false))
		return;
	const int iPeople = FamilyManager::Instance()->GetTotalNumPeople();
	if (m_bLoadedFromGedcom)
		Init(iPeople < 5	? kiStateGedcomComplete1
			 : iPeople < 10 ? kiStateGedcomComplete2
							: kiStateGedcomComplete3);
	else
		Init(kiStateAddRelation1);
}

void GhostStates::OnEnterRelationRoom()
{
	const Person* pHost = HudManager::CurrentRoom()->GetOwner();
	// The exchange comes last, so a room without an owner, or the hold, leaves the trigger armed
	// for a later entry.
	if (pHost && !m_bHoldForNewPerson && std::exchange(m_bTriggerOnEnterRelationRoom, false))
		Init(kiStateNewRelation,
			 {{"personName", pHost->GetForename()}, {"houseName", TheHouse().houseName()}});
}

void GhostStates::OnSetHouseName(const std::string& sName) { TheHouse().SetHouseName(sName, true); }
