/*
 * Walks the house owner to a point 60 left of the one given, where they lay down the baby they
 * carry or else pick up the remembered one.
 */
#include "world/character/ai/behaviours/FetchingBabies.h"

#include "world/character/Character.h"
#include "world/character/ai/Mind.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/room/Room.h"

void FetchingBabies::PlayerPickUpBaby(Character* pBaby, const Vec2F& vPoint, FurnitureObject* pPiece)
{
	if (!IsPlayer() || m_Mind.Does(kiActionCarryBaby))
		return;
	m_Mind.SetGoal({.m_Room = Here(),
					.m_vRoomPos = vPoint.Add({-60, 0}),
					.m_iAction = kiActionCarryBaby,
					.m_fActionTime = 1});
	m_Baby = pBaby;
	m_LastBabyFurnitureObject = pPiece;
}

void FetchingBabies::ReachedCot()
{
	// Ended first, since PlayerPickUpBaby ignores taps while this action lasts.
	Goal().m_iAction = kiActionNone;
	if (Body().isCarryingBaby())
		Body().PutDownBaby(m_LastBabyFurnitureObject);
	else if (m_Baby)
		Body().PickUpBaby(*m_Baby);
}
