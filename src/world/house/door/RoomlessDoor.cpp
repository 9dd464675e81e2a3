/*
 * Runs a door that one character at a time can occupy, with its closed picture shown while
 * somebody is inside and its open one otherwise. UseDoor sends a character off, Reserve notes who
 * is coming, and EnterDoor and LeaveDoor begin and end the visit; m_User and m_bInside together
 * decide isLocked.
 */
#include "world/house/door/RoomlessDoor.h"

#include "engine/audio/SoundManager.h"
#include "engine/sprite/ColouredPoly.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "screens/ghost/Ghost.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/house/door/Door.h"

static constexpr double kfX = 928, kfY = 117.5; // the upper left corner of its pictures

RoomlessDoor::RoomlessDoor()
	: GameObject(int(kfX), int(kfY)), m_pOpen(New<Sprite>()), m_pClosed(New<Sprite>())
{
	for (Sprite* pPicture : {m_pClosed.get(), m_pOpen.get()}) {
		pPicture->setPosition(kfX, kfY);
		addChild(pPicture);
	}
	m_HitTestBox->addChild(
		New<ColouredPoly>(kfX, int(kfY), Door::kiSideDoorWidth, Door::kiSideDoorHeight, 0, 0));
	ShowState();
}

void RoomlessDoor::refreshSprite()
{
	m_pOpen->SetBitmapFromSpriteSheet("bathroom", "BOG_SIDE_DOOR_OPEN");
	m_pClosed->SetBitmapFromSpriteSheet("bathroom", "BOG_SIDE_DOOR");
	ShowState();
}

void RoomlessDoor::ShowState()
{
	m_pClosed->setVisible(isLocked());
	m_pOpen->setVisible(!isLocked());
}

void RoomlessDoor::MouseClick(const Vec2F&)
{
	if (GameMain::Instance()->HudBusy() || CarryBaby())
		return;
	if (isLocked()) {
		// At once, since news would wait for an owner who is in there.
		Ghost::Instance()->ShowTextWithIntro("Oops, looks like somebody is already in there!");
		SoundManager::PlaySound("Dud.mp3");
	} else if (Person* pOwner = HouseOwner())
		UseDoor(pOwner->GetCharacter());
}

void RoomlessDoor::UseDoor(Character* pCharacter)
{
	if (!isLocked())
		pCharacter->GetAIController()->GoToToilet();
}

void RoomlessDoor::Reserve(Character* pCharacter) { m_User = pCharacter; }

bool RoomlessDoor::EnterDoor(Character* pCharacter)
{
	// A reservation does not bar others: whoever enters first replaces m_User, and the one who
	// reserved is refused while that visit lasts.
	if (isLocked())
		return false;
	m_User = pCharacter;
	m_Timer = 0;
	return m_bInside = true;
}

void RoomlessDoor::LeaveDoor(const Character* pCharacter)
{
	// A character who was overtaken is no longer m_User, so their leaving cannot open the door on
	// the one inside.
	if (m_User != pCharacter)
		return;
	m_User = nullptr;
	m_bInside = false;
}

void RoomlessDoor::Update(double fSeconds)
{
	constexpr double kfFlush = 3;
	ShowState();
	// The flush belongs to the single update that crosses three seconds: a step from 2.99 to 3.01
	// plays it, and the next one starts above 3 and does not. EnterDoor sets the timer back to 0
	// for the next visit.
	const double fBefore = std::exchange(m_Timer, m_Timer + fSeconds);
	if (isLocked() && fBefore <= kfFlush && m_Timer > kfFlush)
		SoundManager::PlaySound("ToiletFlush.mp3");
}
