// What a pet is called to do: eat, be bathed, stand for a photo.

#include "engine/skeletal/SkeletalSprite.h"
#include "world/functionalObject/cooldown/FoodBowl.h"
#include "world/functionalObject/cooldown/PetBath.h"
#include "world/house/room/Room.h"
#include "world/pets/Pet.h"
#include "world/pets/face/PetFacialAnimator.h"
#include "world/pets/species/PetSpecies.h"

// A meal or a bath pays so much each second, so many times.
static constexpr int kiTreatXP = 10, kiTreatPickups = 5;
static constexpr double kfBetweenPickups = 1;

void Pet::CallToRoom(Room* pRoom)
{
	m_pBody->SetSnoring(false);
	if (pRoom && pRoom != GetLocation())
		m_Walk.MoveToRoom(*pRoom, pRoom->GetFirstDoor());
	m_pBody->SetFaceState(PetFacialAnimator::kiFaceHappy);
}

void Pet::EatFromBowl(FoodBowl* pBowl)
{
	m_FoodBowl = pBowl;
	ComeTo(pBowl->GetEatingPosition(), kiStateWalkToBowl);
	PromiseTreat();
}

void Pet::GoToBath(PetBath* pBath)
{
	ComeTo(pBath->GetBathingPosition(), kiStateWalkToBath);
	PromiseTreat();
	m_PetBath = pBath;
	pBath->StartBathing();
	m_pBody->SetFaceState(PetFacialAnimator::kiFaceSad);
}

void Pet::BeginLineUp(const Vec2F& vSpot)
{
	ComeTo(vSpot, kiStateWalkToLineUp);
	m_pBody->SetFaceState(PetFacialAnimator::kiFaceHappy);
}

void Pet::ComeTo(const Vec2F& vSpot, int iState)
{
	SetState(iState);
	m_Walk.StartLocalMoveToDest(vSpot);
	m_pBody->GetSkeleton().SetAnimation(m_Species.sWalkAnim);
}

// From now on, since the hours until the next one run from now on, too. One that is bought while the pet is
// still on its way comes on top.
void Pet::PromiseTreat()
{
	m_Treat.Start({.iXP = m_Treat.GetLeft().iXP + kiTreatXP * kiTreatPickups}, {.iXP = kiTreatXP},
				  kfBetweenPickups, kfBetweenPickups);
}

void Pet::Arrive()
{
	const bool bToEat = m_iState == kiStateWalkToBowl;
	m_pBody->GetSkeleton().SetAnimation(bToEat ? m_Species.sEatAnim : m_Species.sIdleAnim);
	m_pBody->SetDirection(1);
	if (bToEat) {
		SetState(kiStateEating);
		m_pBody->SetFaceState(PetFacialAnimator::kiFaceEating);
		if (m_FoodBowl)
			m_FoodBowl->StartEating();
	} else if (m_iState == kiStateWalkToBath) {
		SetState(kiStateBathing);
		m_pBody->SetBathing(true);
	} else
		SetState(kiStateLineUp);
}

void Pet::TickService(double fSeconds)
{
	if (m_iState == kiStateLineUp)
		return;
	if (m_iState != kiStateEating && m_iState != kiStateBathing) {
		if (m_Walk.TickWalkToDest(fSeconds))
			Arrive();
		return;
	}
	m_Treat.Update(fSeconds, OnScreen().Add({m_pBody->x(), m_pBody->y()}));
	// Not when all is paid: a save may have seen to that before the first bite.
	if ((m_fStateTimer += fSeconds) > kiTreatPickups * kfBetweenPickups)
		SetState(kiStateIdle);
}

// However the meal ends, or the way to it.
void Pet::LeaveBowl()
{
	if (m_iState != kiStateWalkToBowl && m_iState != kiStateEating)
		return;
	m_Treat.Flush();
	if (m_FoodBowl)
		m_FoodBowl->FinishedEating();
}

// However the bath ends, or the way to it.
void Pet::LeaveBath()
{
	if (m_iState != kiStateWalkToBath && m_iState != kiStateBathing)
		return;
	m_Treat.Flush();
	if (m_PetBath)
		m_PetBath->FinishedBathing();
	m_pBody->SetBathing(false);
	m_pBody->SetFaceState(PetFacialAnimator::kiFaceHappy);
}
