/*
 * Runs a baby's moods on a timer and moves its figure between furniture, arms and the editor.
 * UpdateBaby counts the mood down and SetBabyState starts the next one; PickUp and PutDown hide
 * and show the face and tell the piece of furniture whether it holds the baby. m_BabyFurniture is
 * a weak reference, so each use checks that the piece is still there.
 */
#include "world/character/baby/Infant.h"

#include "screens/ghost/Ghost.h"
#include "world/character/Character.h"
#include "world/character/parts/BabyFigure.h"
#include "world/family/HouseholdEvents.h"
#include "world/family/Person.h"
#include "world/furniture/FurnitureManager.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/room/Room.h"

// ---- Moods

void Infant::SetBabyState(int iMood)
{
	// The mood is the index, so the order must match the kiBabyState values.
	constexpr double kaSecondsInMood[] = {0, 60, 15, 10}; // none, sleeping, crying, happy
	// The same mood again must not restart the timer: UpdateBaby asks for the happy one in each
	// frame while the baby is taken out.
	if (std::exchange(m_iBabyState, iMood) == iMood || iMood == Character::kiBabyStateNone)
		return;
	m_fBabyTimer = kaSecondsInMood[iMood];
	if (BabyFigure* pFigure = m_Baby.GetBabyFigure())
		pFigure->ShowMood(iMood);
}

void Infant::UpdateBaby(double fSeconds)
{
	if (!m_Baby.isMovementLocked()) // it is being taken out
		return SetBabyState(Character::kiBabyStateHappy);
	if (m_iBabyState == Character::kiBabyStateNone || (m_fBabyTimer -= fSeconds) >= 0)
		return;
	// Sleep lasts 60 seconds, then come 15 of crying or 10 of smiling, then sleep again: a round
	// of 75 or 70. It wakes crying only when the burping game is available.
	if (m_iBabyState != Character::kiBabyStateSleeping)
		SetBabyState(Character::kiBabyStateSleeping);
	else
		SetBabyState(HouseholdEvents::BabyGameAvailable() ? Character::kiBabyStateCrying
														  : Character::kiBabyStateHappy);
}

bool Infant::WantsBurping() const
{
	return m_iBabyState == Character::kiBabyStateCrying && HouseholdEvents::BabyGameAvailable();
}

// ---- In somebody's arms

void Infant::PickUp()
{
	if (Room* pNursery = m_Baby.GetPerson()->GetRoom(); pNursery && WantsBurping())
		Ghost::Instance()->ShowText("Time to burp baby! Time your pats carefully!",
									{.onDismissed = Bind(pNursery, &RoomBabyGame::StartBabyGame)});
	m_Baby.GetBabyFigure()->ShowFace(false);
	m_Baby.GetBabySkeleton()->SetAnimation("SLEEP", {.bRestart = true});
	// Held still at the start of the sleeping animation while the arms show a picture instead.
	m_Baby.GetBabySkeleton()->PauseAnim(true);
	if (m_BabyFurniture)
		m_BabyFurniture->SetBaby(nullptr);
}

void Infant::PutDown(FurnitureObject* pPiece)
{
	m_Baby.GetBabyFigure()->ShowFace(true);
	m_Baby.GetBabySkeleton()->PauseAnim(false);
	SetBabyState(Character::kiBabyStateHappy);
	if (FurnitureObject* pBed = pPiece ? pPiece : m_BabyFurniture.get())
		pBed->SetBaby(&m_Baby);
}

// ---- Its furniture

void Infant::SetBabyFurniture(FurnitureObject* pPiece) { m_BabyFurniture = pPiece; }

// The piece that it last lay in may have been put into storage since, while it was grown up.
void Infant::CreatePramIfNonExistant()
{
	Room* pNursery = m_Baby.GetPerson()->GetRoom();
	if (!pNursery)
		return;
	// The pram is made, or fetched from storage, even if the baby then goes into another piece.
	FurnitureObject* pBed = pNursery->GetPram();
	if (!pBed)
		pBed = pNursery->CreatePram(m_Baby.GetPram());
	else if (pBed->m_bStored)
		pBed->UnStore({.bReload = true});
	FurnitureObject* pLast = pNursery->GetFurnitureByID(m_Baby.GetBabyFurnitureID());
	// The last piece wins over the pram if it is still in this room, can hold a baby and isn't
	// stored.
	if (pLast && pLast->CanHoldBaby() && !pLast->m_bStored)
		pBed = pLast;
	if (pBed)
		pBed->SetBaby(&m_Baby);
}

void Infant::ShowBabyForEditor(bool bShow, double x, double y)
{
	if (!m_Baby.GetIsBaby())
		return;
	SkeletalSprite* pSkeleton = m_Baby.GetBabySkeleton();
	m_Baby.GetBabyFigure()->ShowPram(bShow);
	if (bShow) {
		m_Baby.addChildAt(pSkeleton, 0);
		// A mirrored skeleton reaches to the other side of its origin, which the 120 makes up for.
		pSkeleton->setPosition(pSkeleton->scaleX() < 0 ? x + 120 : x, y);
		return;
	}
	// Taken off the body before the furniture gets the baby back.
	pSkeleton->removeFromParent();
	if (m_BabyFurniture)
		m_BabyFurniture->SetBaby(&m_Baby);
}
