/*
 * Takes a new player from the first step to the open house, and picks up again at the saved
 * checkpoint. Init chooses between the guided run and a house that is open already; Resume makes
 * the guide and finds the step, and Update moves to the next one whenever the guide is through.
 * The guide exists only during the run, while the saved state tells where a later session begins.
 * Ordinary saving is switched off from Resume until OpenHouse, so progress is kept by the forced
 * saves of Checkpoint and FinishTutorial.
 */
#include "goals/tutorial/Tutorial.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/TutorialGuide.h"
#include "goals/tutorial/TutorialProps.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/server/ServerManager.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/furniture/RoomEditor.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/special/street/Exterior.h"
#include "world/object/RubbishManager.h"

// A reference, so Checkpoint and OpenHouse write straight into the player's stats through it.
static uint32_t& SavedTutorialState() { return PlayerStats::Instance()->m_iTutorialState; }

// Jewels are spent at once, while the room that they were spent on is saved only at the next checkpoint.
static void TopUpTutorialJewels(int iUnits, const std::string& sReason)
{
	PlayerStats* pPlayer = PlayerStats::Instance();
	// Only the shortfall is added: with 60 needed and 25 in hand it is 35, and whoever has enough
	// gets nothing.
	if (const int iMissing = iUnits * GameConfig::JEWEL_MULTIPLIER - pPlayer->GetPremiumCurrency();
		iMissing > 0)
		pPlayer->AddPremiumCurrency(iMissing, sReason, {.bImmediate = true});
}

Tutorial::Tutorial() = default;
Tutorial::~Tutorial() = default;

bool Tutorial::Running() const
{
	// Before Init has made the guide, only a house at the very first state counts as running; a
	// later checkpoint does so once its guide exists.
	return m_pGuide || (SavedTutorialState() == kiTutorialStateStart && !DebugSettings::m_bSkipTutorial);
}

bool Tutorial::ShowsQuestButton() const
{
	// Running can be true with no guide yet, so the guide is checked before it is asked.
	return !Running() || (m_pGuide && m_pGuide->Offers(HudManager::Instance()->m_QuestButton));
}

// The room editor overrides the flag: while it runs, the view can be moved.
bool Tutorial::DisableMove() const { return m_bDisableMouseMove && !RoomEditor::Instance()->m_bRunning; }

Room* Tutorial::GetRelativesRoom()
{
	const Room* pRoom = OwnersRoom();
	// Door 1 of the owner's room leads there. With fewer than two doors, nothing behind the door,
	// or a room without an owner, the answer is null.
	Room* pBehind =
		pRoom && pRoom->GetNumDoors() > 1 ? pRoom->GetAllDoors()[1]->GetConnectingRoom() : nullptr;
	return pBehind && pBehind->GetOwner() ? pBehind : nullptr;
}

Room* Tutorial::GetStartingRoom(int iState) const
{
	switch (iState) {
	case kiTutorialStateStart:
		return TheHouse().GetExterior();
	case kiTutorialStateAddedResident:
		return OwnersRoom();
	case kiTutorialStateBuiltResidentRoom:
	case kiTutorialStateIncreaseRoomValue:
	case kiTutorialStateCollectRent:
		return GetRelativesRoom();
	case kiTutorialStateDVDPlayer:
	case kiTutorialStateBuildKitchen:
		return tutorial::LivingRoom();
	default:
		return nullptr;
	}
}

// ---- Beginning

void Tutorial::Init()
{
	m_pGuide = nullptr;
	m_bDisableMouseMove = false;
	TheHouse().GetExterior()->GetFirstDoor()->Lock(false);
	if (DebugSettings::m_bSkipTutorial)
		UnlockKitchen();

	uint32_t& uiState = SavedTutorialState();
	if (uiState < kiTutorialStateFinished && !QMR::m_bVisitingMode) {
		// The order counts: whoever owns the completion item is not led through again, whatever
		// the saved state says. Only the last branch leaves the method; the other two go on to the
		// open house below.
		if (Inventory::Instance()->HasItem(InventoryItem::kiTutorialComplete))
			ServerManager::Instance()->AddLog("Tutorial state reset",
											  ServerManager::kiLogTypeTutorialStateError);
		else if (DebugSettings::m_bSkipTutorial)
			RubbishManager::Instance()->SpawnSecondStartingRubbish();
		else
			return Resume(uiState);
	}
	FunctionalObjectManager::Instance()->AddOwnedAppliances();
	OpenHouse();
}

void Tutorial::Resume(int iState)
{
	m_pGuide = New<TutorialGuide>();
	GameMain::Instance()->m_bDisableSaving = true;
	Ghost::Instance()->SaveMessage(Ghost::kiMessageNewBanks);
	Ghost::Instance()->SaveMessage(Ghost::kiMessageGardenSuppliesExistingUser);
	// For the options, and so for the way out of a house that was begun by mistake. Nobody is visited yet.
	HudManager::Instance()->EnableFriends();
	HudManager::Instance()->GetFriendsBar()->HideButtons(true);
	tutorial::RestoreProps(iState);
	// The first step begins when the room has faded in, and the player may tap a door before that.
	tutorial::LeaveOpen(nullptr);

	if (iState == kiTutorialStateStart) {
		AnalyticsManager::Instance()->TrackEvent("Tutorial Started");
		HudManager::Instance()->HideTopInfo();
		return SetState(kiTutorialStart);
	}
	if (iState == kiTutorialStateAddedResident)
		TopUpTutorialJewels(6, "Tutorial Jewel Fix 1");
	if (iState == kiTutorialStateBuildKitchen)
		TopUpTutorialJewels(4, "Tutorial Jewel Fix 2");
	// Checkpoint and step run in parallel from here: state 1 gives step 12,
	// kiTutorialBuildResidentRoom, and state 6 gives 17, kiTutorialCollectRent. A checkpoint or
	// step put in between would break this sum.
	SetState(kiTutorialFinishedRoom + iState); // from here on every step ends in a checkpoint
}

// ---- Running

void Tutorial::Update(double fSeconds)
{
	// A beat may call FinishTutorial, which drops m_pGuide in the middle of the guide's own
	// Update. This reference keeps it alive until the call is back.
	const Ref<TutorialGuide> guide = m_pGuide;
	if (!guide)
		return;
	LockCharacter(true);
	guide->Update(fSeconds);
	// Without a guide the tutorial has ended during the update, and must not be finished a second
	// time.
	if (!m_pGuide || !guide->IsThrough())
		return;
	// The last step has no successor and ends the tutorial. Step 8 goes on to 10, as there is no
	// step 9.
	if (m_iStep == kiTutorialCollectRent)
		FinishTutorial();
	else
		SetState(m_iStep == kiTutorialCleanedRoom ? kiTutorialInsideRoom : m_iStep + 1);
}

void Tutorial::SetState(int iStep)
{
	m_iStep = iStep;
	m_pGuide->Play(tutorial::ScriptOf(iStep));
}

void Tutorial::Checkpoint(int iState)
{
	// The new state is written before the save, so that the save contains it. Reaching the same
	// checkpoint again, as after a resume, neither saves nor reports anything.
	if (std::exchange(SavedTutorialState(), iState) == uint32_t(iState))
		return;
	GameMain::Instance()->ForceSave(true);
	// The number sent is the step, not the checkpoint.
	AnalyticsManager::Instance()->TrackEvent("Tutorial State - " + std::to_string(m_iStep));
}

void Tutorial::UnlockKitchen() { tutorial::Kitchen()->m_bCanConstruct = true; }

// ---- The end

void Tutorial::OpenHouse()
{
	// Init comes here too for a house that is past the tutorial, so this has to bear repetition:
	// the completion item is added only if it is missing.
	m_iStep = kiTutorialFinished;
	SavedTutorialState() = kiTutorialStateFinished;
	Inventory::Instance()->AddItemIfNonExistance(InventoryItem::kiTutorialComplete, 1);
	GameMain::Instance()->m_bDisableSaving = false;
	RubbishManager::Instance()->Enable();
	HudManager::Instance()->ShowTopInfo();
	HudManager::Instance()->EnableFriends();
	HudManager::Instance()->GetFriendsBar()->HideButtons(false);
}

void Tutorial::FinishTutorial()
{
	// With the guide gone and the finished state set by OpenHouse, Running is false for everything
	// that follows.
	m_pGuide = nullptr;
	m_bDisableMouseMove = false;
	OpenHouse();
	LockCharacter(false);
	TheHouse().UnlockAllDoors();
	FunctionalObjectManager::Instance()->AddOwnedAppliances();
	tutorial::DisableApplianceMenus(false);
	FamilyManager::Instance()->EnableFamilyStats();
	tutorial::EntranceHall()->DeleteExistingRubbish(); // of the first steps, which can't be cleaned
	RubbishManager::Instance()->SpawnSecondStartingRubbish();

	HudManager* pHud = HudManager::Instance();
	tutorial::EnableBuildTools(true);
	pHud->EnableAllButtons();
	pHud->ShowButtons();
	pHud->SetStatIndicatorButtonsVisible(true);

	// Last of the changes, so that the finished state, the unlocked doors and the new rubbish are
	// in place when it saves.
	GameMain::Instance()->ForceSave(true);
	AnalyticsManager::Instance()->TrackEvent("Tutorial Finished");
}
