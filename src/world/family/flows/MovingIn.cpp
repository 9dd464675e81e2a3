/*
 * Leads the player from the title to a house with an owner. UpdateTitle hands over to the ghost,
 * BeginIntroduction waits until the player is free and lets him speak, Update notices that he has
 * finished and asks for the name, and Named creates and saves the owner and opens the avatar
 * editor. m_bIntroductionDue and the current dialog id tell Update which step is next.
 */
#include "world/family/flows/MovingIn.h"

#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/Tutorial.h"
#include "online/server/gamedata/AddPersonData.h"
#include "online/server/gamedata/GameDataManager.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/character/FacialAnimator.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyDoors.h"
#include "world/family/dialogs/StartGameDialog.h"
#include "world/family/flows/FamilyDialogs.h"
#include "world/family/flows/Residents.h"
#include "world/gedcom/GedcomImport.h"
#include "world/house/House.h"
#include "world/house/special/street/Exterior.h"
#include "world/object/IntroAnimation.h"

MovingIn::MovingIn(FamilyDialogs* pDialogs) : m_pDialogs(pDialogs) {}
MovingIn::~MovingIn() = default;

void MovingIn::BeginTitle()
{
	HudManager::Instance()->HideButtons();
	HudManager::Instance()->AddObjectBelowFriendsBar(m_pTitle = New<IntroAnimation>());
}

void MovingIn::UpdateTitle(double fSeconds)
{
	const bool bLivedIn = HouseOwner() != nullptr;
	m_pTitle->setVisible(!Ghost::Instance()->Active()); // he is in it, and cannot be in two places
	m_pTitle->Update(fSeconds);
	// An owner in the house ends the title at once, and then the ghost is not introduced.
	if (!m_pTitle->Finished() && !bLivedIn)
		return;
	std::exchange(m_pTitle, nullptr)->Destroy();
	if (!bLivedIn)
		GameMain::Instance()->IntroduceGhost();
}

void MovingIn::Update(double fSeconds)
{
	GameMain* pGame = GameMain::Instance();
	if (m_pTitle)
		UpdateTitle(fSeconds);
	if (m_bIntroductionDue)
		BeginIntroduction();
	else if (pGame->GetCurrentDialog() == GameMain::kiDialogIntro && !Ghost::Instance()->Active()) {
		// ResumePlay comes first, since AskName begins a dialog only while the game is running.
		pGame->ResumePlay();
		AskName();
	}
}

// It waits for whatever holds the player: there is no other way into the house.
void MovingIn::BeginIntroduction()
{
	// Set before returning, so that Update tries again until the player is free; it falls when the
	// introduction really begins.
	m_bIntroductionDue = !MayNow(Want::NextStep);
	if (m_bIntroductionDue)
		return;
	if (GedcomImport::s_bOffered)
		return Ghost::Instance()->Init(Ghost::kiStateWelcome);
	GameMain::Instance()->HoldPlay(GameMain::kiDialogIntro);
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

void MovingIn::AskName()
{
	if (!HouseOwner() && FamilyDialogs::MayBegin("BeginStartGameDialog"))
		m_pDialogs->Show(GameMain::kiDialogStartGame, New<StartGameDialog>(Bind(this, &MovingIn::Named)));
}

// The owner is saved in the clothes that everybody starts with; the editor saves the chosen ones.
void MovingIn::Named(const PersonDetails& details)
{
	GameMain* pGame = GameMain::Instance();
	// Close and not Finish, because the editor follows and the HUD's buttons are not wanted yet.
	m_pDialogs->Close();
	// The owner must exist before the next lines, which move and animate their body.
	GameDataManager::Instance()->AddPerson(AddHouseOwner(details));
	pGame->MoveOwnerToRoom(TheHouse().GetExterior(), false, Vec2F(600, 600));

	Character* pBody = OwnersBody();
	pBody->GetAIController()->SetAIControl(AIController::kiAIControlPlayerControl);
	pBody->GetAIController()->StartWelcomeWaveBehaviour();
	pBody->GetFacialAnimator()->SetBaseEmotion(FacialAnimator::kiEmotionHappy);
	pGame->BeginAvatarEditorExistingPerson(HouseOwner(), {.bCharge = false});
	Tutorial::Instance()->Init();
}

Ref<AddPersonData> MovingIn::AddHouseOwner(const PersonDetails& details)
{
	// The person comes before the room, whose decor is chosen by their era. Nothing is saved here;
	// Named does that with the returned data.
	Person* pOwner = Residents::Create(details.sForename, details.sSurname, details.iGender);
	GameMain::Instance()->SetHouseOwner(pOwner);
	Room* pRoom = Residents::GiveRoom(*pOwner);
	pRoom->SetBuilt();
	FamilyDoors::JoinOwner(*pOwner);
	return New<AddPersonData>(pOwner, pRoom);
}
