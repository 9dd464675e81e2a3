/*
 * Remembers a new piece of furniture and for how long it excites its owner.
 * PlacedNewFurnitureInRoom starts the time and has a new behaviour picked; Celebrate then sends
 * them home or lets them dance.
 */
#include "world/character/ai/behaviours/FurnitureExcitement.h"

#include "platform/motion/Timer.h"
#include "world/character/Character.h"
#include "world/character/FacialAnimator.h"
#include "world/character/ai/AIController.h"
#include "world/character/ai/Mind.h"
#include "world/family/Person.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/room/Room.h"

FurnitureExcitement::FurnitureExcitement(Mind& mind) : Behaviour(mind) {}
// The header only declares Timer, so the Ref to it is destroyed here, where the type is complete.
FurnitureExcitement::~FurnitureExcitement() = default;

void FurnitureExcitement::PlacedNewFurnitureInRoom(FurnitureObject* pPiece, uint32_t uiMilliseconds)
{
	if (Body().GetIsIll())
		return;
	m_NewFurnitureInRoom = pPiece;
	m_fSeconds = uiMilliseconds / 1000.0;
	m_CelebrateTimer = Timer::After(m_fSeconds, [] {});
	Body().SetNeedsIconTempInvisible(uiMilliseconds);
	m_Mind.m_iAIMode = kiAIModeWandering;
	m_Mind.m_Choosing.PickAIBehaviour();
}

bool FurnitureExcitement::Celebrate()
{
	Room* pHome = Self().GetRoom();
	// The timer exists once a piece has been set, hence the order of the tests.
	if (!m_NewFurnitureInRoom || !m_CelebrateTimer->running() || !pHome)
		return false;
	if (Here() != pHome) {
		StrollTo(pHome, PickPositionCloseTo(m_NewFurnitureInRoom->m_vFloorPos));
		Face().SetTemporaryEmotion(FacialAnimator::kiEmotionHappy);
	} else if (IsHouseOwnerIn(pHome) && !m_Mind.Does(kiActionDance)) {
		m_Mind.m_Commands.Dance(m_fSeconds - 1, {.bRewards = false});
		m_NewFurnitureInRoom->PerformScaleAnimation();
	}
	// Also true while they wait at home for the house owner.
	return true;
}
