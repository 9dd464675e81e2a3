/*
 * Holds the player's own person, the selected one and the followed one, and turns requests about
 * them into calls on their AIController, their Room and the House. The person and the view move
 * separately: a person is taken out of one room and added to another, while the House is told
 * which room to show. Tracking joins the two, as FollowTrackedPerson lets the view catch up with
 * the person's room. The era functions at the end use none of this state.
 */
#include "game/play/GamePeople.h"

#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "screens/ghost/Ghost.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/house/House.h"

static constexpr double kfOwnerArrivalY = 500;

void GamePeople::ForgetPeople()
{
	m_HouseOwner = m_SelectedPerson = m_TrackedPerson = nullptr;
	m_bTrackingPerson = false;
}

// ---- The owner

void GamePeople::SetHouseOwner(Person* pPerson)
{
	m_HouseOwner = pPerson;
	pPerson->SetIsHouseOwner(true);
}

void GamePeople::MoveOwnerToRoom(Room* pRoom, bool bTraverse, std::optional<Vec2F> vPosition)
{
	if (m_HouseOwner) {
		// What she was walking to stays behind in the other room.
		if (AIController* pMind = AIController::Of(m_HouseOwner);
			pMind && pMind->IsMoving() && m_HouseOwner->GetLocation() != pRoom)
			pMind->CancelCurrentAction();
		// This also runs when pRoom is the room she is already in: she is taken out and put back
		// at the new place, and her walk goes on.
		if (Room* pFrom = m_HouseOwner->GetLocation())
			pFrom->RemovePersonFromRoom(m_HouseOwner);
		// From screen to room coordinates: on a screen 1000 wide with a room offset of -300, x is
		// 500 + 300 = 800.
		const Vec2F vMidScreen(QMR::kiScreenWidth / 2 - pRoom->GetRoomOffsetX(), kfOwnerArrivalY);
		pRoom->AddPersonToRoom(m_HouseOwner, nullptr, vPosition.value_or(vMidScreen));
		m_HouseOwner->SetInRoom(pRoom);
	}
	if (bTraverse)
		m_Game.GetHouse()->TraverseToRoom(pRoom);
}

void GamePeople::TraverseToMyRoom()
{
	if (m_HouseOwner)
		m_Game.GetHouse()->TraverseToRoom(m_HouseOwner->GetRoom(), m_HouseOwner);
}

void GamePeople::LockCharacter(bool bLock, const LockOptions& options)
{
	if (AIController* pMind = AIController::Of(m_HouseOwner))
		bLock ? pMind->LockPosition(-1, options.cancelAction) : pMind->UnlockPosition();
}

bool GamePeople::OwnerIsLocked() const
{
	return AIController::Of(m_HouseOwner) && AIController::Of(m_HouseOwner)->IsLocked();
}

void GamePeople::KeepOwnerInRoom()
{
	const Room* pRoom = m_HouseOwner ? m_HouseOwner->GetLocation() : nullptr;
	if (pRoom && pRoom->GetExitDoor())
		AIController::Of(m_HouseOwner)->CancelCurrentAction();
}

bool GamePeople::CarryBaby(bool bSpeak)
{
	bool bCarrying = AIController::Of(m_HouseOwner) && m_HouseOwner->GetCharacter()->isCarryingBaby();
	if (bCarrying && bSpeak)
		Ghost::Instance()->ShowTextWithIntro("you need to lay down your baby first.");
	return bCarrying;
}

// ---- The others

void GamePeople::PersonClicked(Person* pPerson)
{
	int iControl =
		AIController::Of(pPerson) ? AIController::Of(pPerson)->GetAIControl() : AIController::kiAIControlNone;
	// A tap on somebody who can't be selected leaves the present selection as it is.
	if (iControl == AIController::kiAIControlNone || iControl == AIController::kiAIControlAvatarEditor)
		return;
	// Noted before CancelPersonSelection clears the pointer. Compared afterwards, a second tap
	// would select the person again instead of letting go.
	bool bWasSelected = pPerson == m_SelectedPerson;
	CancelPersonSelection();
	if (bWasSelected)
		return;

	m_SelectedPerson = pPerson;
	pPerson->Select();
	if (AIController* pOwner = AIController::Of(m_HouseOwner); pOwner && pPerson != m_HouseOwner) {
		pOwner->CancelCurrentAction(true);
		pOwner->StartIdleBehaviour(false);
	}
}

void GamePeople::CancelPersonSelection()
{
	if (m_SelectedPerson)
		m_SelectedPerson->Deselect();
	m_SelectedPerson = nullptr;
}

void GamePeople::SetTrackedPerson(Person* pPerson)
{
	m_TrackedPerson = pPerson;
	// Stays on even for a null person; FollowTrackedPerson then finds no room and does nothing.
	m_bTrackingPerson = true;
}

void GamePeople::FollowTrackedPerson()
{
	Room* pRoom = m_bTrackingPerson && m_TrackedPerson ? m_TrackedPerson->GetLocation() : nullptr;
	if (pRoom && pRoom != m_Game.GetHouse()->GetCurrentRoom())
		m_Game.GetHouse()->Enter(pRoom);
}

void GamePeople::HUDGoToRoomClicked()
{
	Person* pPerson = m_Game.GetHouse()->GetCurrentRoom()->GetOwner();
	if (!AIController::Of(pPerson))
		return;
	AIController::Of(pPerson)->SetAIMode(AIController::kiAIModeHome);
	m_Game.AddMessage(pPerson->GetForename() + " is on " +
					  (pPerson->GetGender() == Person::kiGenderMale ? "his" : "her") + " way.");
}

// ---- Eras

int32_t GamePeople::GetEraFromYear(int iYear)
{
	// The year in which each era begins, from the present back.
	constexpr int kaFirstYears[kiEra1700s] = {2000, 1980, 1960, 1940, 1920, 1900, 1800};
	// The number of first years still ahead of iYear is the era's number. 1975 lies before 2000
	// and 1980, which gives 2, kiEra60s70s; a year before 1800 lies before all seven and gives
	// kiEra1700s. The order of the enum must match.
	return std::ranges::count_if(kaFirstYears, [&](int iFirst) { return iYear < iFirst; });
}

int32_t GamePeople::GetEraFromDate(const FamilyDate& date)
{
	return date.valid() ? GetEraFromYear(date.year()) : kiEraContemporary;
}
