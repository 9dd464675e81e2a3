/*
 * Shows one stall and keeps it in step with an inventory count that holds the breed plus one,
 * which leaves 0 for an empty stall. The constructor reads that count and puts up either the horse
 * or the sign. AddHorse writes the count later and swaps the sign for the horse through the same
 * ShowHorse.
 */
#include "world/pets/horses/StableSlot.h"

#include "data/player/inventory/Inventory.h"
#include "data/tables/ConsumableSettings.h"
#include "engine/sprite/SSSprite.h"
#include "world/object/WobblingObject.h"
#include "world/pets/horses/Horse.h"

int StableSlot::BreedIn(int iStall)
{
	const int iSaved = Inventory::Instance()->GetNumItem(InventoryItem::kiStableHorseSlotIndex + iStall);
	// A count of 3 means breed 2. A count of 0, or one whose breed Horse::IsBreed refuses, gives
	// kiNoHorse.
	return iSaved > 0 && Horse::IsBreed(iSaved - 1) ? iSaved - 1 : kiNoHorse;
}

StableSlot::StableSlot(int iStall, std::function<void()> onTap)
	: GameObject(150 + 240 * iStall, 250), m_iStall(iStall), m_OnTap(std::move(onTap))
{
	m_HitTestBox->SetPos(m_vPosition);
	m_HitTestBox->addChild(New<SSSprite>(Horse::ksSheet, "GATE"))->setName("Stall" + std::to_string(iStall));
	if (BreedIn(iStall) != kiNoHorse) {
		ShowHorse(BreedIn(iStall));
		return;
	}
	m_Sign = New<WobblingObject>(Horse::ksSheet, "GATE_SIGN");
	m_Sign->setPosition(75, 40);
	m_Sign->StartAnim();
	m_HitTestBox->addChild(m_Sign);
}

StableSlot::~StableSlot() = default;

void StableSlot::ShowHorse(int iBreed)
{
	m_Horse = New<Horse>(iBreed, m_iStall);
	m_Horse->setPosition(-20, -238);
	m_HitTestBox->addChildAt(m_Horse, 0);
	// Bag and horse both go in at index 0, the bag last, so the order becomes bag, horse, gate.
	m_HitTestBox->addChildAt(New<SSSprite>(Horse::ksSheet, "FEED_BAG"), 0)->setPosition(190, -200);
	// m_Sign is emptied before the sign is disposed of, so Update stops driving it. A stall built
	// with a horse has no sign, and nothing happens here.
	if (Ref<WobblingObject> sign = std::exchange(m_Sign, nullptr))
		sign->dispose();
}

bool StableSlot::AddHorse(int iBreed)
{
	if (m_Horse || !Horse::IsBreed(iBreed))
		return false;
	Inventory::Instance()->SetItem(InventoryItem::kiStableHorseSlotIndex + m_iStall, iBreed + 1);
	ShowHorse(iBreed);
	return true;
}

void StableSlot::FeedHorse(const ConsumableSettings& food)
{
	Inventory* pInventory = Inventory::Instance();
	if (!m_Horse || !Horse::IsFood(food.m_HorseTaste) || !pInventory->HasItem(food.m_iInventoryIndex))
		return;
	pInventory->UseItem(food.m_iInventoryIndex, 1);
	m_Horse->Feed(food.m_HorseTaste);
}

void StableSlot::MouseClick(const Vec2F&) { m_OnTap(); }

void StableSlot::Update(double fSeconds)
{
	if (m_Sign)
		m_Sign->Update(fSeconds);
	if (m_Horse)
		m_Horse->Update(fSeconds);
}

void StableSlot::Exit()
{
	if (m_Horse)
		m_Horse->PayAtOnce();
}
