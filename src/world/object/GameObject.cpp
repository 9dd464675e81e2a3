/*
 * Joins an object's pictures and its tap area in one sprite, moves that between its room's layers,
 * and sends taps to the owner's or the visitor's handler by the visiting mode.
 */
#include "world/object/GameObject.h"

#include "engine/sprite/SpriteContainer.h"
#include "game/QMR.h"
#include "world/house/room/Room.h"

GameObject::GameObject(int x, int y)
	: m_vPosition(x, y), m_pSpriteContainer(New<SpriteContainer>()), m_HitTestBox(New<Sprite>())
{
	m_pSpriteContainer->SetPosition(m_vPosition);
	addChild(m_pSpriteContainer->getSprite());
	addChild(m_HitTestBox);
}

GameObject::~GameObject() = default;

Vec2F GameObject::GetSize() const { return m_pSpriteContainer->GetSize(); }

void GameObject::Tap(const Vec2F& vTap) { QMR::m_bVisitingMode ? TapByVisitor() : MouseClick(vTap); }

void GameObject::SetRoom(Room* pRoom, bool) { m_Room = pRoom; }

void GameObject::SetRoomRenderLayer(int iLayer)
{
	// Leaving the parent may drop the last reference; this one keeps the object alive until the
	// new layer holds it.
	Ref<GameObject> held = this;
	m_iRoomRenderLayer = iLayer;
	removeFromParent();
	if (iLayer != -1 && m_Room)
		m_Room->GetLayer(iLayer)->addChild(this);
}
