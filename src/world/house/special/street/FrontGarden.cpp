/*
 * Puts up the stall with its order board and the bird table when their conditions are met, and
 * takes them down again. It also holds back the ghost's introduction of the stall until the player
 * stands idle. PutUp may be called repeatedly, as the weak references show what already stands.
 */
#include "world/house/special/street/FrontGarden.h"

#include "data/player/PlayerStats.h"
#include "game/play/InPlay.h"
#include "goals/grocer/ChallengeManager.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/house/House.h"
#include "world/house/special/grounds/Garden.h"
#include "world/object/street/BirdTable.h"
#include "world/object/street/Stall.h"

FrontGarden::FrontGarden(Room& exterior)
	: m_Room(exterior),
	  m_Board(exterior, {.iList = ChallengeManager::CHALLENGE_GROCER,
						 .x = 600,
						 .y = 300,
						 .pSheet = "exterior",
						 .pImage = "NOTICE"})
{}

void FrontGarden::PutUp()
{
	constexpr int kiLevelForStall = 10; // as the player sees it, when the level-up announces it
	// The board goes up together with the stall, so the check for the stall guards both.
	if (!m_pStall && PlayerStats::Instance()->CheckLevel(kiLevelForStall) &&
		TheHouse().GetGarden()->IsUnlocked())
	{
		m_Board.PutUp();
		m_pStall = m_Room.AddGameObject(New<Stall>(), Room::kiRoomLayerFore);
	}
	if (!m_pBirdTable && BirdTable::GetAwards() > 0)
		m_pBirdTable = m_Room.AddGameObject(New<BirdTable>(), Room::kiRoomLayerRear);
}

void FrontGarden::TakeDown()
{
	m_fMessageDelay.reset();
	m_Board.TakeDown();
	// Each reference is emptied as it is read, so a later PutUp builds the prop anew.
	for (Weak<GameObject>* pProp : {&m_pStall, &m_pBirdTable})
		if (GameObject* pObject = std::exchange(*pProp, nullptr))
			m_Room.RemoveGameObject(pObject);
}

void FrontGarden::Update(double fSeconds)
{
	// An introduction armed before the stall is up waits here without losing time.
	if (!m_pStall)
		return;
	UpdateIntroduction(fSeconds);
	m_Board.Update(fSeconds);
}

// He speaks to somebody who stands before him, and not to a back.
static bool PlayerStandsIn(const Room& room)
{
	const Character* pPlayer = room.GetPlayerCharacter();
	return pPlayer && !pPlayer->GetAIController()->IsMoving();
}

void FrontGarden::UpdateIntroduction(double fSeconds)
{
	// The delay is the last condition, so it runs down only while the others hold; walking pauses
	// it but does not restart it.
	if (!m_fMessageDelay || !PlayerStandsIn(m_Room) || !MayNow(Want::TipFirst) ||
		(*m_fMessageDelay -= fSeconds) > 0)
		return;
	m_fMessageDelay.reset();
	Ghost::Instance()->ShowMessage(Ghost::kiMessageStall, {.bRememberNow = true, .fDelay = 0});
}
