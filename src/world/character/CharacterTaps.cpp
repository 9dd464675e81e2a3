/*
 * Decides whether a tap belongs to a person and what follows from it. The click tests return true
 * when the tap is used up and false when it is left alone. A family member answers with a wave or
 * a hug, a quick second tap goes to GameMain, and staff may open a dialog. Select() and Deselect()
 * are a pair: what the first holds, locks and switches, the second sets back.
 */
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/Tutorial.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/character/CharacterMenu.h"
#include "world/character/ai/AIController.h"
#include "world/character/parts/Anatomy.h"
#include "world/character/parts/NameLabel.h"
#include "world/character/parts/NeedsIcon.h"
#include "world/family/Person.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/house/House.h"
#include "world/services/HouseSitterDialog.h"

// What a tap on somebody does. The first is a greeting; a second one right after it selects them.

static constexpr double kfSecondTapSeconds = 1.5;
// The menu keeps clear of the name, and of the meters at the top of the screen.
static constexpr double kfBodyMiddle = 60, kfMenuBeside = 160, kfMenuReach = 85, kfMenuLower = 100;

static bool PlayIsFree()
{
	return GameMain::Instance()->GetCurrentGameState() == GameMain::kiGameStateRunning;
}

bool Character::TapAreaHolds(double fX, double fY) const
{
	const display::Rectangle area =
		GetIsBaby() ? display::Rectangle{10, 30, 200, 180} : display::Rectangle{10, 30, 100, 230};
	return m_bIsActive && area.contains(fX - x(), fY - y());
}

bool Character::IsFigureAt(double fX, double fY) const
{
	// Narrower than the tap area: 35 to either side of the middle is 25 to 95 from x(), where the
	// area of an adult runs from 10 to 110.
	constexpr double kfHalfWidth = 35, kfTop = 40;
	return TapAreaHolds(fX, fY) && std::abs(fX - x() - kfBodyMiddle) <= kfHalfWidth &&
		   fY - y() >= kfTop + Anatomy::Headroom(m_Appearance);
}

bool Character::MouseClickTest(double x, double y)
{
	GameMain::Instance()->ResetTimeSinceActivity();
	// Read before Found() runs, which clears the marks of hiding and of being looked for; the
	// choice further down still needs the old answer.
	const bool bSought = IsSought();
	const bool bAtLeisure =
		visible() && !IsBusy() && m_AIController->GetCurrentGoalAction() != AIController::kiActionDance &&
		m_AIController->GetAIMode() != AIController::kiAIModeSittingCinema; // or at the gym
	if (!PlayIsFree() || !TapAreaHolds(x, y) || !(bAtLeisure || bSought))
		return false;
	if (m_GroundTarget)
		return true;
	if (m_bIsNPC)
		return TapOnStaff();
	if (GetIsBaby())
		return false;

	if (bSought)
		Found();
	// A sought person skips IsSecondTap(), so finding somebody doesn't count as the first tap of a
	// pair.
	if (!bSought && IsSecondTap())
		GameMain::Instance()->PersonClicked(m_Person);
	else if (IsOwner())
		m_AIController->JustWave();
	else
		m_AIController->Clicked();
	return true;
}

bool Character::IsSecondTap()
{
	const double fNow = GameMain::Instance()->GetGameUpTime();
	const bool bSecond = m_fLastTap >= 0 && fNow - m_fLastTap < kfSecondTapSeconds;
	// The second tap uses up the pair: taps at 10.0, 11.2 and 12.0 give no, yes, no, and the third
	// starts a new pair. This holds even if the conditions below refuse the selection.
	m_fLastTap = bSecond ? -1 : fNow;
	// The menu changes the family: not a neighbour's, and not in the midst of something else.
	return bSecond && !QMR::AwayFromHome() && !Tutorial::Instance()->Running() && MayNow(Want::Control) &&
		   !GameMain::Instance()->OwnerIsLocked() && !CarryBaby(false) && !m_bSwimming;
}

bool Character::TapOnStaff()
{
	if (QMR::m_bVisitingMode)
		return false;
	const int iID = m_Person->GetPersonID();
	// Both ends of the range count. Other staff, or a bad moment, still use up the tap, but no
	// dialog comes.
	if (iID >= FunctionalObjectManager::NPC_BELLBOY && iID <= FunctionalObjectManager::NPC_BUTLER &&
		!GameMain::Instance()->OwnerIsLocked() && MayNow(Want::Question))
		HudManager::Instance()->QueueDialog(New<HouseSitterDialog>(this));
	return true;
}

bool Character::MouseClickTestNeedsIcon(double x, double y)
{
	if (!PlayIsFree() || !m_bIsActive || !m_pNeedsIcon->NeedIsAt(x, y))
		return false;
	m_pNeedsIcon->NeedsIconClicked();
	return true;
}

bool Character::MouseClickTestRandomQuest(double x, double y)
{
	if (!PlayIsFree() || !m_bHasTask || m_Person->GetLocation() == TheHouse().GetPhotoRoom() ||
		!(TapAreaHolds(x, y) || m_pNeedsIcon->TaskIsAt(x, y)))
		return false;
	TaskIconClicked();
	return true;
}

// ---- The selection

void Character::Select()
{
	Room* pRoom = m_Person->GetLocation();
	if (m_CharacterMenu || !pRoom)
		return;
	m_pNameLabel->SetHeld(true);
	m_AIController->LockPosition();
	m_CharacterMenu = New<CharacterMenu>(*m_Person);
	const double fMiddle = x() + kfBodyMiddle;
	// The room's own x is added to compare with the screen. With x() = 300 in a room at 0 the menu
	// would reach to 360 + 160 + 85 = 605; if that is too far, its position is 200 instead of 520.
	const bool bFitsRight = fMiddle + pRoom->x() + kfMenuBeside + kfMenuReach < QMR::kiScreenWidth;
	m_CharacterMenu->setPosition(fMiddle + (bFitsRight ? kfMenuBeside : -kfMenuBeside), y() + kfMenuLower);
	pRoom->addChild(m_CharacterMenu);
	TheHouse().SetCurrentRoomInputMode(Room::kiInputModeCharacterMenu);
}

void Character::Deselect()
{
	if (!m_CharacterMenu)
		return;
	// The pointer is emptied before Destroy(), so a call that comes back here meanwhile finds no
	// menu and returns.
	std::exchange(m_CharacterMenu, nullptr)->Destroy();
	m_pNameLabel->SetHeld(false);
	m_AIController->UnlockPosition();
	TheHouse().SetCurrentRoomInputMode(Room::kiInputModeNormal);
}
