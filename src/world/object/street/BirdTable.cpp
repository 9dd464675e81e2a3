/*
 * Chooses between table and bath once, while it is built, so a later award shows only on a new
 * table; the bird gets its time through Update().
 */
#include "world/object/street/BirdTable.h"

#include "data/player/inventory/Inventory.h"
#include "engine/sprite/SSSprite.h"
#include "world/object/street/Bird.h"

int BirdTable::GetAwards() { return Inventory::Instance()->GetNumHouseItem(InventoryItem::kiBirdBath); }

BirdTable::BirdTable() : GameObject(0, 0), m_pBird(New<Bird>(Vec2F(110, -20)))
{
	constexpr int kiAwardsForBath = 4;
	const char* pImage = GetAwards() >= kiAwardsForBath ? "BIRD_TABLE_BATH" : "BIRD_TABLE";
	m_HitTestBox->setPosition(740, 350);
	m_HitTestBox->addChild(New<SSSprite>("exterior", pImage))->setName(pImage);
	// The perch counts from the hit box, so (110, -20) lies at (850, 330) beside its (740, 350).
	m_HitTestBox->addChild(m_pBird);
}

BirdTable::~BirdTable() = default;

void BirdTable::Update(double fSeconds) { m_pBird->Update(fSeconds); }
