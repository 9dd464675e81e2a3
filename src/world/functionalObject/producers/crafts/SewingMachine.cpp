/*
 * Describes the sewing machine to OldMachine and takes its finished clothes to the wardrobe or to
 * a friend. It is visible from the yarn quest on, but stays rusty until the sewing quest is done.
 * Storing and giving both end in ReturnToIdle, each with its own log entry.
 */
#include "world/functionalObject/producers/crafts/SewingMachine.h"

#include "data/player/inventory/InventoryItem.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestGroup.h"
#include "goals/quest/QuestManager.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/server/LocalPushManager.h"
#include "online/server/ServerManager.h"
#include "screens/ghost/Ghost.h"
#include "world/clothing/ClothingManager.h"

SewingMachine::SewingMachine(int x, int y, int iType)
	: OldMachine(x, y, iType,
				 {.pWork = "Sewing",
				  .pRusty = "SEWING_MACHINE_old",
				  .pRepaired = "SEWING_MACHINE",
				  .uiQuest = QuestGroup::kiQuestSewingDIY,
				  .iIntroduction = Ghost::kiMessageSewingMachine,
				  .pSound = "SewingMachine.mp3",
				  .ready = {LocalPushManager::NOTIFICATION_SEWING_READY, "Clothing Ready",
							"Your finely crafted clothing is ready for collection now."}})
{}

void SewingMachine::EnterBeforeFade()
{
	setVisible(IsQuestDone(QuestGroup::kiQuestYarnDIY));
	OldMachine::EnterBeforeFade();
}

bool SewingMachine::IsQuestLocked(const ConsumableSettings& row) const
{
	return Quests().IsQuestUnlocked(row.m_QuestUnlocked);
}

std::string SewingMachine::GetProductPicture(const ConsumableSettings& row) const
{
	return ClothingManager::Instance()->GetCraftClothingIconThumbNameFromName(row.m_NameString);
}

void SewingMachine::StoreFood()
{
	ClothingManager* pClothing = ClothingManager::Instance();
	// Leaving here, before ReturnToIdle, is what keeps the product in the machine when the
	// wardrobe has no item for it.
	if (pClothing->GetCraftingItemInventoryIndex(m_iStockIndex) == -1)
		return Trace(Worded("SewingMachine: the wardrobe has no {name}; it stays in the machine"));
	pClothing->CreateCraftingClothingItem(m_iStockIndex);
	ReportHarvest();
	ReturnToIdle({m_Settings.stored.sText, ServerManager::kiLogTypeFuncObjSewingStored});
}

std::optional<int> SewingMachine::GetGiftID() const
{
	// The workshop gives its bare stock index as the number, so the offset is what tells a garment
	// from a piece of furniture of the same index.
	return InventoryItem::kiGiftClothingOffset + m_iStockIndex;
}

void SewingMachine::GiftToFriend()
{
	// True stands for clothing; the workshop passes false. The stock index is read before
	// ReturnToIdle, which has to come last.
	Quests().ReportCraftGift(m_iStockIndex, true);
	AnalyticsManager::Instance()->TrackEvent("Gift Clothing");
	ReturnToIdle({GetID() + " Gift: {row}", ServerManager::kiLogTypeFuncObjCraftGift});
}
