/*
 * Gives the built-in rooms their shared handling of levels, doors, taps, quests and drawing. A
 * level set through KeepLevel is remembered and applied again in SetupBuilt.
 */
#include "world/house/special/SpecialRoom.h"

#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "screens/ghost/Ghost.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/house/door/Door.h"

SpecialRoom::SpecialRoom(uint32_t uiID, const std::string& sName, int iType) : Room(uiID, sName, iType)
{
	// The derived class is not constructed yet, so virtual calls on the room made from here don't
	// reach its overrides.
	FunctionalObjectManager::Instance()->SetupRoom(this);
}

bool SpecialRoom::IsSearchOn() { return Quests().isRandomQuestActive(); }

void SpecialRoom::StartQuest(uint32_t uiQuest) { Quests().TriggerQuest(uiQuest); }

void SpecialRoom::TellOnce(int iMessage) { Ghost::Instance()->ShowMessage(iMessage, {.bRememberNow = true}); }

bool SpecialRoom::TakeTapOn(GameObject* pObject, const classic::Event& release)
{
	const Vec2F vPoint = ToRoomPoint(release);
	if (!pObject || !m_bMouseDown || m_bMouseIsMove || IsExiting() ||
		GetInputMode() == kiInputModeCharacterMenu || !pObject->IsInside(vPoint.x, vPoint.y))
		return false;
	// With the press cleared, a second call for the same release returns false.
	m_bMouseDown = m_bTouchDown = false;
	return true;
}

void SpecialRoom::SetupBuilt(uint32_t uiFlags3)
{
	Room::SetupBuilt(uiFlags3);
	// Comes after the base setup so that the kept level wins: with 2 kept, the room ends at 2.
	if (m_iKeptLevel)
		SetLevel(*m_iKeptLevel);
}

void SpecialRoom::DrawRoom(bool bLoad)
{
	DrawFunctionalRoomBG(bLoad);
	for (int iLayer : {kiRoomLayerMid, kiRoomLayerFore})
		GetLayer(iLayer)->graphics.clear();
	DrawObstructions();
}

void SpecialRoom::SetLevel(int iLevel)
{
	// Must precede ResizeRoom, as the width depends on the level.
	m_iUpgradeLevel = iLevel;
	ResizeRoom();
}

void SpecialRoom::KeepLevel(int iLevel)
{
	m_iKeptLevel = iLevel;
	SetLevel(iLevel);
}

void SpecialRoom::PlaceDoor(Door* pDoor, int iRearShift)
{
	Room::SetDoorGfxPos(pDoor);
	// A rear door that the base puts at 120 ends at 420 with a shift of 300.
	if (pDoor->GetDoorWall() == kiWallRear)
		pDoor->setX(pDoor->x() + iRearShift);
}
