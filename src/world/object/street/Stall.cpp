/*
 * Hangs one picture from the exterior's sheet on the hit box, and answers each click it is given
 * by running the sale menu.
 */
#include "world/object/street/Stall.h"

#include "engine/sprite/SSSprite.h"
#include "game/play/InPlay.h"
#include "goals/grocer/StallSaleMenu.h"
#include "world/house/room/Room.h"

Stall::Stall() : GameObject(600, 300)
{
	Ref<Sprite> picture = New<SSSprite>("exterior", "STALL");
	picture->setName("STALL");
	picture->setY(Room::kiRoomHeight - picture->height());
	m_HitTestBox->addChild(picture);
}

void Stall::MouseClick(const Vec2F&) { RunMenu<StallSaleMenu>(); }
