/*
 * Keeps people standing, waving or stepping aside. Idling and the waves on the spot share
 * OnTheSpot, which makes a goal of the present position, and StayPut spares them the walk where
 * they must not move. TryToWaveToPlayer instead walks up to the house owner, and WaveAtPlayer
 * checks on the spot whether the wave still makes sense.
 */
#include "world/character/ai/behaviours/Idling.h"

#include <numbers>

#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "world/character/AnimFsm.h"
#include "world/character/Character.h"
#include "world/character/FacialAnimator.h"
#include "world/character/ai/Mind.h"
#include "world/family/Person.h"
#include "world/house/room/Room.h"

double Idling::AWhile() { return MathsHelper::RandomFloat(2, 4); }

// An editor has no floor to keep to, and a baby's cot stands off it.
AIGoal Idling::OnTheSpot(int iAction, double fSeconds) const
{
	return {.m_Room = m_Mind.m_iAIControl == kiAIControlAvatarEditor ? nullptr : Here(),
			.m_vRoomPos = Body().GetPosition(),
			.m_bOffWalkBand = Body().GetIsBaby(),
			.m_iAction = iAction,
			.m_fActionTime = fSeconds};
}

void Idling::StartIdleBehaviour(bool bWave)
{
	if (m_Mind.Does(kiActionIll))
		return;
	m_Mind.m_Actions.Leave(); // they idle where they stand up
	m_Mind.SetGoal(OnTheSpot(bWave ? kiActionIdleWithWave : kiActionIdle, AWhile()));
	Face().SetTemporaryEmotion(FacialAnimator::kiTempEmotionNone);
	// Neither a cot nor the water is a place from which people walk to the nearest floor.
	if (Body().isMovementLocked() || Body().GetIsSwimming())
		m_Mind.m_Walking.StayPut();
}

bool Idling::DontStandTooCloseToOthers()
{
	for (Person* pOther : Here()->GetPeoplePresent()) {
		// Only idlers count, since others will move on or have a reason to be there.
		if (pOther == &Self() || !Mind::Of(pOther) || !Mind::Of(pOther)->IsIdle())
			continue;
		const Vec2F vOther = pOther->GetCharacter()->GetPosition();
		Vec2F vPast = vOther.Subtract(Body().GetPosition());
		if (vPast.Magnitude() >= 30)
			continue;
		// On exactly the same point there is no direction to normalise, so a random one is taken.
		if (vPast.Magnitude() == 0) {
			const double fAngle = MathsHelper::RandomFloat(0, 2 * std::numbers::pi);
			vPast.Set(std::sin(fAngle), std::cos(fAngle));
		}
		vPast.Normalise();
		// The way leads past the other person, not back. From x = 100 with somebody at 120, the
		// aim is between 155 and 165, which is beyond the 30 that counts as too close.
		StrollTo(Here(), vOther.Add(vPast.Scale(MathsHelper::RandomFloat(35, 45))));
		return true;
	}
	return false;
}

void Idling::StandAbout()
{
	if (!DontStandTooCloseToOthers())
		StartIdleBehaviour(false);
}

void Idling::StartWelcomeWaveBehaviour()
{
	// The wait belongs to the wave, so a goal that was refused leaves the present one untouched.
	if (m_Mind.SetGoal(OnTheSpot(kiActionWelcomeWave, 4)))
		Goal().m_fWaitTime = 1.5;
}

void Idling::EndWelcomeWave() { Face().SetBaseEmotion(FacialAnimator::kiEmotionNeutral); }

void Idling::JustWave(int iSeconds)
{
	// The editor only shows a picture of somebody who is ill: they keep their bed.
	if (m_Mind.Does(kiActionIll) && m_Mind.m_iAIControl == kiAIControlAvatarEditor)
		return;
	m_Mind.ForceGoal(OnTheSpot(kiActionJustWave, iSeconds));
	// The wave happens where they are, even in a cot or off the floor.
	m_Mind.m_Walking.StayPut();
}

bool Idling::TryToWaveToPlayer()
{
	using std::numbers::pi;
	if (!RoamsFreely() || !IsHouseOwnerIn(Here()))
		return false;
	// Around a quarter turn the sine is at least 0.81 and the cosine at most 0.59 either way. So
	// they aim at least 89 to the side but no more than about 72 up or down; adding pi puts them
	// on the other side.
	double fAngle = MathsHelper::RandomFloat(0.3 * pi, 0.7 * pi);
	if (Chance(500))
		fAngle += pi;
	const Vec2F vBeside{std::sin(fAngle) * MathsHelper::RandomFloat(110, 190),
						std::cos(fAngle) * MathsHelper::RandomFloat(70, 120) - 1};
	return m_Mind.SetGoal({.m_Room = Here(),
						   .m_vRoomPos = HouseOwner()->GetCharacter()->GetPosition().Add(vBeside),
						   .m_iAction = kiWaveToPlayer,
						   .m_fActionTime = AWhile()});
}

void Idling::WaveAtPlayer()
{
	// The house owner may have left, or gone 200 or more away, during the walk. Then there is no
	// wave, and HasWaved isn't told of one.
	if (!IsHouseOwnerIn(Here()))
		return;
	const Vec2F vToOwner = HouseOwner()->GetCharacter()->GetPosition().Subtract(Body().GetPosition());
	if (vToOwner.Magnitude() >= 200)
		return;
	Animate(vToOwner.x > 0 ? AnimFsm::kiAnimInputWaveRight : AnimFsm::kiAnimInputWaveLeft);
	m_Mind.m_Wandering.HasWaved();
}
