/*
 * Reserves a seat, walks the person to it, sits them down and gets them up again. PlayerSit and
 * TryToSit reserve and pass on to HeadFor; SitDown places them, and EndSit undoes whichever part
 * has been reached. m_vSeatOffset and m_iSeatReservationStatus carry the place and the facing from
 * the reservation to the sitting down.
 */
#include "world/character/ai/behaviours/Sitting.h"

#include "engine/utility/MathsHelper.h"
#include "world/character/AnimFsm.h"
#include "world/character/Character.h"
#include "world/character/FacialAnimator.h"
#include "world/character/ai/Mind.h"
#include "world/family/Person.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/furniture/Sofa.h"
#include "world/house/House.h"

static constexpr double kfRestAfterTV = 120;

// Seats are measured from the lower left corner of the picture.
static Vec2F FootOfSeat(const Sofa& seat) { return seat.GetPosition().Add({0, seat.GetFlashSpriteSize().y}); }

bool Sitting::PlayerSit(Sofa* pSeat)
{
	if (!IsPlayer() || m_Mind.Does(kiActionSit) || !pSeat)
		return false;
	// bForce is what sets the house owner apart here; m_WatchedTVTimer and MaySettleDown are not
	// asked either.
	m_iSeatReservationStatus = pSeat->ReserveSeat(&Self(), m_vSeatOffset, {.bForce = true});
	if (m_iSeatReservationStatus == Sofa::kiSeatNotReserved)
		return false;
	HeadFor(*pSeat, {m_vSeatOffset.x, 5}, 1);
	return true;
}

bool Sitting::TryToSit()
{
	Sofa* pSeat = Here()->GetSofa();
	if (m_WatchedTVTimer > 0 || !MaySettleDown() || !pSeat)
		return false;
	m_iSeatReservationStatus = pSeat->ReserveSeat(&Self(), m_vSeatOffset);
	if (m_iSeatReservationStatus == Sofa::kiSeatNotReserved)
		return false;
	HeadFor(*pSeat, {m_vSeatOffset.x - 50, 5}, MathsHelper::RandomFloat(6, 12));
	return true;
}

bool Sitting::ShouldWatchTV()
{
	FunctionalObject* pPlayer = FunctionalObjectManager::Instance()->GetFunctionalObject(
		FunctionalObjectManager::kiFunctionalObjectDVD);
	// TryToSit comes last because it reserves a seat and sets a goal, which must not happen unless
	// there is a film to watch.
	if (Here()->GetRoomID() != House::m_iLivingRoomID || !pPlayer || !pPlayer->HasConsumables() ||
		!TryToSit())
		return false;
	// Lengthens the goal TryToSit has just set, from 6 to 12 seconds to nearly a minute.
	Goal().m_fActionTime = MathsHelper::RandomFloat(50, 60);
	Goal().m_iSecondaryAction = kiSecondaryActionWatchTV;
	Face().SetTemporaryEmotion(FacialAnimator::kiEmotionHappy);
	return true;
}

void Sitting::HeadFor(Sofa& seat, const Vec2F& vFromFoot, double fSeconds)
{
	m_Mind.SetGoal({.m_Room = Here(),
					.m_vRoomPos = FootOfSeat(seat).Add(vFromFoot),
					.m_iAction = kiActionSit,
					.m_fActionTime = fSeconds});
	// Set after the goal: if that ends an earlier sit, EndSit empties m_Sofa and would take the
	// new seat with it.
	m_Sofa = &seat;
}

void Sitting::SitDown()
{
	// The seat may have disappeared during the walk, as m_Sofa doesn't keep it alive.
	if (!m_Sofa || Body().isMovementLocked())
		return m_Mind.CancelCurrentAction(false);
	Body().SetIsSitting(true);
	PlaceOnSeat();
	AnimateAtOnce(m_iSeatReservationStatus == Sofa::kiSeatReservedFaceLeft ? AnimFsm::kiAnimInputSitLeft
																		   : AnimFsm::kiAnimInputSitRight);
	// Counted from sitting down to the film. Until it runs out TryToSit refuses any seat, while
	// PlayerSit does not.
	if (Goal().m_iSecondaryAction == kiSecondaryActionWatchTV)
		m_WatchedTVTimer = kfRestAfterTV;
	else if (Chance(500))
		Body().SetProp(Character::kiPropNewspaper);
	m_Mind.m_Wandering.HasSat();
}

void Sitting::PlaceOnSeat()
{
	const Vec2F vOnSeat(-50, 50);
	// With the foot of the seat at (300, 400) and an offset of (40, 0), they sit at (290, 450), on
	// the layer of the seat.
	Body().SetPosition(FootOfSeat(*m_Sofa).Add(m_vSeatOffset).Add(vOnSeat),
					   {.iForcedLayer = m_Sofa->roomLayer()});
	Body().SetSittingOffset(m_Sofa);
}

void Sitting::RefreshSit()
{
	if (!m_Sofa)
		return;
	m_Sofa->ReserveSeat(&Self(), m_vSeatOffset, {.bLookupOnly = true});
	// Somebody still walking only gets the new offset; SitDown will place them by it.
	if (Body().GetIsSitting())
		PlaceOnSeat();
}

bool Sitting::EndSit(bool bRelease)
{
	if (Body().GetIsSitting()) {
		Body().SetIsSitting(false);
		// Back to where they stood before sitting, so the goal must still be that of the seat.
		Body().SetPosition(Goal().m_vRoomPos);
		Body().SetProp(Character::kiPropNone);
		Animate(AnimFsm::kiAnimInputStand);
	}
	// Forgotten first, because the seat answers that the reservation is cancelled.
	Sofa* pSeat = std::exchange(m_Sofa, nullptr);
	// Without bRelease the person forgets the seat, but doesn't cancel the reservation.
	if (pSeat && bRelease)
		pSeat->CancelSeatReservation(&Self());
	return pSeat != nullptr;
}
