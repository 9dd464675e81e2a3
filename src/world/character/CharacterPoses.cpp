/*
 * Takes a body into bed, bath, pool and car and out again. Sleeping, bathing and swimming have a
 * flag here, and setting it to the value it has does nothing. Going in changes the figure, its
 * trimmings and its place, and coming out shows the whole body again. SetBodyOffset has to come
 * after SetPosition, since it shifts the picture from where that has put it. Walking and swimming
 * to a place are left to the AIController.
 */
#include "engine/audio/SoundManager.h"
#include "game/play/InPlay.h"
#include "screens/ghost/Ghost.h"
#include "world/character/AnimFsm.h"
#include "world/character/Character.h"
#include "world/character/FacialAnimator.h"
#include "world/character/ai/AIController.h"
#include "world/character/parts/BabyFigure.h"
#include "world/character/parts/Figure.h"
#include "world/character/parts/Trimmings.h"
#include "world/character/parts/Wardrobe.h"
#include "world/family/Person.h"
#include "world/furniture/Bed.h"
#include "world/house/House.h"
#include "world/house/special/street/Garage.h"
#include "world/object/car/Car.h"

// The body's side of bed, bath, pool and car. When it comes to them is the AIController's affair.

// This bed is so high that its sleeper would be sorted behind it.
static constexpr int kiHighBed = 46;
static constexpr double kfHighBedLift = 50;
static constexpr double kfPoolEntryX = 600, kfPoolExitX = 550, kfPoolSideY = 500;

bool Character::IsBusy(const BusyOptions& options) const
{
	// Each option excuses its own state and no other: with bAllowSitting a sitter is free, but a
	// sleeper is still busy. Swimming and illness don't count.
	return (m_bIsSleeping && !options.bAllowSleeping) || (m_bIsSitting && !options.bAllowSitting) ||
		   (m_bIsBathing && !options.bAllowBathing);
}

void Character::SetProp(int iProp) { m_pTrimmings->SetProp(iProp); }

void Character::StartRomanticHug() { m_pTrimmings->StartHearts(); }

void Character::EndRomanticHug() { m_pTrimmings->EndHearts(); }

// ---- Bed and bath

void Character::SetSkeletonSleeping(bool bAsleep, const HeadOnlyOptions& options)
{
	m_pWardrobe->SetBareheaded(bAsleep);
	if (bAsleep)
		m_pFigure->LieDown(options.bTiltHead);
	else
		m_pFigure->ShowWholeBody();
}

void Character::SetIsSleeping(bool bAsleep, const Vec2F& vHead, Bed* pBed)
{
	// Without a bed even the flag stays as it was. Waking up needs none.
	if (bAsleep == m_bIsSleeping || (bAsleep && !pBed))
		return;
	m_bIsSleeping = bAsleep;
	m_FacialAnimator->SetIsSleeping(bAsleep, m_bIll);
	SetNeedsIconVisibility(!bAsleep, {.bTemporary = true});
	SetSkeletonSleeping(bAsleep);
	if (Room* pRoom = m_Person ? m_Person->GetLocation() : nullptr)
		pRoom->SetBedInUse(bAsleep);
	if (bAsleep)
		return LieIn(*pBed, vHead);
	m_pTrimmings->EndZs();
	// The layer is worked out anew from the feet, as the one used in bed no longer fits.
	MoveToLayer(Room::GetPersonRoomLayer(m_vPos));
}

void Character::LieIn(Bed& bed, const Vec2F& vHead)
{
	if (!m_bIll)
		m_pTrimmings->StartZs(bed.isFlipped());
	m_pFigure->SetDirection(bed.isFlipped() ? -1 : 1);
	// For the high bed, 50 is added to y in SetPosition, for the sorting, and taken off the
	// picture again by SetBodyOffset. The sleeper is thus sorted further forward but seen at the
	// same height as without the lift.
	const Vec2F vLift(0, bed.GetIndex() == kiHighBed ? kfHighBedLift : 0);
	SetPosition(vHead.Add(vLift));
	SetBodyOffset(bed.GetBodyOffset().Add(vLift));
	if (IsOwner())
		bed.Interact();
}

void Character::SetIsBathing(bool bBathing, const Vec2F& vInBath)
{
	if (std::exchange(m_bIsBathing, bBathing) == bBathing)
		return;
	SetNeedsIconVisibility(!bBathing, {.bTemporary = true});
	SetSkeletonSleeping(bBathing, {.bTiltHead = false});
	if (!bBathing)
		return MoveToLayer(Room::GetPersonRoomLayer(m_vPos));
	// Every chin is to be in the foam.
	static const Vec2F kaIntoFoam[Anatomy::kiNumBuilds] = {{0, 4}, {38, 20}, {64, 17}};
	m_pFigure->SetDirection(1);
	SetPosition(vInBath, {.iForcedLayer = Room::kiRoomLayerRear});
	// SetBodyOffset subtracts, so the sign is turned here: the second build gets 38 added to its x
	// and 20 to its y.
	SetBodyOffset(kaIntoFoam[Anatomy::BuildOf(m_Appearance)].Scale(-1));
}

// ---- Illness

void Character::SetIsIll(bool bIll)
{
	// The flag is set before SendToBed but cleared after SetNotIll, so the body still counts as
	// ill during both calls. Keep that order if either of them comes to ask GetIsIll.
	m_pFigure->ShowIll(bIll);
	if (bIll) {
		m_bIll = true;
		m_AIController->SendToBed();
	} else {
		m_AIController->SetNotIll();
		m_bIll = false;
		Ghost::Instance()->ShowTextIllPerson("Ah! That’s better. I feel well again! Thank you!",
											 m_Person->GetPersonID(), true);
	}
	m_pWardrobe->Changed();
}

void Character::ShowIllPersonEditor(bool bShow)
{
	if (!m_bIll)
		return;
	m_pWardrobe->SetOutOfBed(bShow);
	// This changes the figure alone. m_bIsSleeping is left as it is, so a sleeper still counts as
	// asleep while in the editor.
	if (bShow)
		SetSkeletonSleeping(false);
	else
		m_AIController->RefreshBedPos();
}

// ---- The pool

void Character::ClickedPool(const Vec2F& vPool, const Vec2F& vTap)
{
	if (!m_bSwimming)
		return m_AIController->EnterPool(vPool);
	// A tap in the water calls off an exit under way. The swimmer takes the x of the tap but the y
	// of the pool, so a tap higher or lower doesn't change the height they are sent to.
	m_bExitingPool = false;
	m_AIController->SwimTo({vTap.x, vPool.y});
}

void Character::ExitPool()
{
	// Stays set until SetSwimming changes the state or another tap in ClickedPool gives a new
	// goal.
	m_bExitingPool = true;
	m_AIController->SwimTo({kfPoolExitX, 0});
}

void Character::SetSwimming(bool bSwim)
{
	// Every head is to be at the water line.
	constexpr double kaDepths[Anatomy::kiNumBuilds] = {700, 680, 640};
	if (std::exchange(m_bSwimming, bSwim) == bSwim)
		return;
	m_bExitingPool = false;
	m_pTrimmings->ShowSplash(bSwim);
	m_pWardrobe->SetBareheaded(bSwim);
	// A baby swims without its pram and gets it back afterwards.
	if (GetIsBaby())
		m_pBabyFigure->ShowPram(!bSwim);
	if (!bSwim) {
		m_pFigure->ShowWholeBody();
		SetCurrentAnimation(AnimFsm::kiAnimStand);
		// The new place is 50 left of the picture: whoever has swum to kfPoolExitX, 550, stands at
		// 500. A baby has to be allowed explicitly, or it would stay where it is.
		SetPosition({x() - 50, kfPoolSideY}, {.bUpdateLayer = false, .bAllowBaby = true});
		// Ownership is asked first, so an owner who is a baby goes back to the player too.
		m_AIController->SetAIControl(IsOwner()	   ? AIController::kiAIControlPlayerControl
									 : GetIsBaby() ? AIController::kiAIControlStayInRoom
												   : AIController::kiAIControlAIControl);
		return;
	}
	m_pFigure->ShowHeadOnly();
	SetPosition({kfPoolEntryX, kaDepths[Anatomy::BuildOf(m_Appearance)]},
				{.bUpdateLayer = false, .bAllowBaby = true});
	m_AIController->SetAIControl(AIController::kiAIControlSwimming, false);
	m_FacialAnimator->SetBaseEmotion(FacialAnimator::kiEmotionNeutral);
	GetSkeleton()->SetAnimation("SWIM");
	SoundManager::PlayOneOfThree("PoolDive");
}

// ---- The car

void Character::ClickedCar(const Vec2F& vDoor) { m_AIController->EnterCar(vDoor); }

void Character::SetInCar()
{
	Garage* pGarage = TheHouse().GetGarage();
	Car* pCar = pGarage->GetCar();
	// With no car there, the AIController is told to get out again, and the person is not taken
	// from the garage.
	if (!pCar)
		return m_AIController->ExitCar();
	// The garage gives the person up before the car takes them. ExitCar puts them back into it, at
	// m_vPos.
	pGarage->RemovePersonFromRoom(m_Person, true);
	m_pFigure->StandStill();
	m_pFigure->SetDirection(-1);
	GetSkeleton()->PauseAnim(true);
	pCar->SetPerson(m_Person);
}

void Character::ExitCar()
{
	m_AIController->ExitCar();
	m_pFigure->ShowWholeBody();
	TheHouse().GetGarage()->AddPersonToRoom(m_Person, nullptr, m_vPos);
}
