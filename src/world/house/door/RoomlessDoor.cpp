#include "world/house/door/RoomlessDoor.h"

#include "engine/audio/SoundManager.h"
#include "engine/sprite/ColouredPoly.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/house/door/Door.h"

RoomlessDoor::RoomlessDoor() : m_pOpen(New<Sprite>()), m_pClosed(New<Sprite>())
{
	constexpr double kfX = 928, kfY = 117.5;
	for (Sprite* pPicture : {m_pClosed.get(), m_pOpen.get()}) {
		pPicture->setPosition(kfX, kfY);
		addChild(pPicture);
	}
	Ref<ColouredPoly> pArea =
		New<ColouredPoly>(kfX, int(kfY), Door::kiSideDoorWidth, Door::kiSideDoorHeight, 0, 0);
	pArea->AddTouchEvent(Bind(this, &RoomlessDoor::Tapped));
	addChild(pArea);
	SetLocked(false);
}

void RoomlessDoor::refreshSprite()
{
	m_pOpen->SetBitmapFromSpriteSheet("bathroom", "BOG_SIDE_DOOR_OPEN");
	m_pClosed->SetBitmapFromSpriteSheet("bathroom", "BOG_SIDE_DOOR");
}

void RoomlessDoor::Tapped(display::TouchEvent& event)
{
	event.stopPropagation();
	if (GameMain::Instance()->HudBusy() || CarryBaby())
		return;
	if (m_Locked) {
		ShowPopup("Oops, looks like somebody is already in there!");
		SoundManager::PlaySound("Dud.mp3");
	} else if (Person* pOwner = HouseOwner())
		UseDoor(pOwner->GetCharacter());
}

void RoomlessDoor::UseDoor(Character* pCharacter)
{
	if (!m_Locked)
		pCharacter->GetAIController()->GoToToilet();
}

void RoomlessDoor::EnterDoor(Character* pCharacter)
{
	if (m_Locked || !pCharacter)
		return;
	SetLocked(true);
	m_User = pCharacter;
	m_Flushed = false;
	pCharacter->SetVisible(false);
	pCharacter->GetAIController()->LockPosition();
}

void RoomlessDoor::Update(double fSeconds)
{
	if (!m_Locked)
		return;
	m_Timer += fSeconds;
	if (m_Timer > m_FlushTime && !std::exchange(m_Flushed, true))
		SoundManager::PlaySound("ToiletFlush.mp3");
	if (m_Timer >= m_TotalUseTime)
		LetOut();
}

void RoomlessDoor::LetOut()
{
	SetLocked(false);
	m_Reserved = false;
	m_Timer = 0;
	if (Character* pUser = std::exchange(m_User, nullptr)) {
		pUser->SetVisible(true);
		pUser->GetAIController()->UnlockPosition();
	}
}

void RoomlessDoor::SetLocked(bool bLocked)
{
	m_Locked = bLocked;
	m_pClosed->setVisible(bLocked);
	m_pOpen->setVisible(!bLocked);
}
