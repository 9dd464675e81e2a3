/*
 * Puts people to bed, for a nap or an illness, and gets them up. TryToSleep, PlayerSleep and
 * SendToBed reserve a bed and share HeadFor; LieDown takes over at the bedside, and EndSleep
 * undoes it all. The goal's position is where they stand up again, so it has to remain that of the
 * bed until then.
 */
#include "world/character/ai/behaviours/Sleeping.h"

#include "engine/utility/MathsHelper.h"
#include "world/character/AnimFsm.h"
#include "world/character/Character.h"
#include "world/character/FacialAnimator.h"
#include "world/character/ai/Mind.h"
#include "world/character/ai/PathFinding.h"
#include "world/family/Person.h"
#include "world/furniture/Bed.h"
#include "world/house/room/Room.h"

// For a bed at (100, 50) whose picture is 200 high, this is (400, 270).
static Vec2F Bedside(const Bed& bed) { return bed.GetPosition().Add({300, bed.GetFlashSpriteSize().y + 20}); }

Bed* Sleeping::OwnBed() const { return Self().GetRoom() ? Self().GetRoom()->GetBed() : nullptr; }

bool Sleeping::TryToSleep(int iDraw, int iThreshold)
{
	// The reservation is the last test, so that a refusal for another reason leaves no bed
	// reserved.
	if (iDraw > iThreshold || !MaySettleDown() || Body().GetIsBaby() || Body().GetIsNPC() || !OwnBed() ||
		!OwnBed()->ReserveBed(&Self()))
		return false;
	HeadFor(*OwnBed(), kiActionSleep);
	return true;
}

bool Sleeping::PlayerSleep(Bed* pBed)
{
	if (!IsPlayer() || m_Mind.Does(kiActionSleep) || !pBed || !pBed->ReserveBed(&Self(), true))
		return false;
	HeadFor(*pBed, kiActionSleep);
	return true;
}

bool Sleeping::SendToBed()
{
	if (!OwnBed())
		return false;
	m_Mind.m_Actions.Leave(); // it may be a nap in this very bed
	OwnBed()->ReserveBed(&Self(), true);
	HeadFor(*OwnBed(), kiActionIll);
	return true;
}

void Sleeping::SetNotIll()
{
	if (!m_Mind.Does(kiActionIll))
		return;
	// Changes the action but keeps the goal, because EndSleep still needs its position. They get
	// up after 3 more seconds.
	Goal().m_iAction = kiActionEndSleep;
	m_Mind.m_Actions.RunFor(3);
}

void Sleeping::HeadFor(Bed& bed, int iAction)
{
	m_Mind.ForceGoal({.m_Room = bed.GetRoom(),
					  .m_vRoomPos = Bedside(bed),
					  .m_iAction = iAction,
					  .m_fActionTime = MathsHelper::RandomFloat(6, 12)});
	// Set after the goal, as an earlier sleep that ends with it would empty m_Bed.
	m_Bed = &bed;
}

void Sleeping::LieDown()
{
	if (!m_Bed)
		return m_Mind.CancelCurrentAction(false);
	m_Bed->SetOccupiedSprite(true);
	Body().SetIsSleeping(true, CalculcateSleepHeadPosition(), m_Bed);
}

Vec2F Sleeping::CalculcateSleepHeadPosition() const
{
	const double fShorter = Self().GetIsChild() ? 75 : Self().GetIsToddler() ? 125 : 0;
	// A canopy or a mast makes the picture higher, but not the mattress.
	const double fDown = std::max(250.0, m_Bed->GetHeight() + 60.0);
	// The head of a flipped bed is on the left, where shorter people lie further in: 40 for a
	// child, 90 for a toddler, -35 for the rest. Downwards, a height of 150 gives 250, and one of
	// 300 gives 360.
	return m_Bed->GetPosition().Add({m_Bed->isFlipped() ? fShorter - 35 : 380, fDown});
}

void Sleeping::RefreshBedPos()
{
	if (!m_Bed)
		return;
	Goal().m_vRoomPos = Bedside(*m_Bed);
	// The position was written straight into the goal, so it is made a valid destination here.
	PathFinding::MakePositionValidDestForCharacter(Goal().m_vRoomPos, Goal().m_Room);
	if (Body().GetIsSleeping()) {
		// Woken and laid down again, so that the sleeper takes up the new head position.
		Body().SetIsSleeping(false);
		Body().SetIsSleeping(true, CalculcateSleepHeadPosition(), m_Bed);
	}
}

bool Sleeping::EndSleep(bool bRelease)
{
	// Somebody who never lay down has nothing to get up from, and only gives up the bed.
	if (Body().GetIsSleeping()) {
		Body().SetIsSleeping(false);
		Body().SetPosition(Goal().m_vRoomPos);
		Animate(AnimFsm::kiAnimInputStand);
		// Whose bed it is has it back.
		if (Mind* pHost = Self().GetIsHouseOwner() ? Mind::Of(Here()->GetOwner()) : nullptr;
			pHost && pHost != &m_Mind)
			pHost->m_Character.GetFacialAnimator()->SetBaseEmotion(FacialAnimator::kiEmotionNeutral);
	}
	// Forgotten before the reservation is cancelled, as with seats, so an answer from the bed
	// finds nothing left to end.
	Bed* pBed = std::exchange(m_Bed, nullptr);
	if (pBed && bRelease)
		pBed->CancelBedReservation(&Self());
	return pBed != nullptr;
}
