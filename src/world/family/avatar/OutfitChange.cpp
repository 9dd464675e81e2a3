#include "world/family/avatar/OutfitChange.h"

#include "data/tables/catalogues/AssetCategory.h"
#include "goals/achievements/AchievementManager.h"
#include "platform/base/Value.h"
#include "world/family/avatar/OutfitSlot.h"

OutfitBill OutfitChange::DetermineOutfitCost() const
{
	OutfitBill bill;
	for (const OutfitSlot& slot : OutfitSlot::All()) {
		const AssetCategory* pCategory = slot.Category(iGender);
		int iRow = slot.RowIn(after);
		if (!pCategory || iRow < 0 || iRow == slot.RowIn(before) || slot.CountSpares(iGender, iRow) > 0)
			continue;
		int iJewels = pCategory->GetCostPremiumByIndex(iRow);
		bill.iCoins += pCategory->GetCostByIndex(iRow);
		bill.iJewels += iJewels;
		if (iJewels != 0 && slot.eKind != OutfitSlot::Buggy)
			bill.sJewelItems += pCategory->GetAssetShopName(iRow) + " ";
	}
	return bill;
}

void OutfitChange::AddNewClothesToInventory() const
{
	for (const OutfitSlot& slot : OutfitSlot::All()) {
		int iOld = slot.RowIn(before), iNew = slot.RowIn(after);
		if (slot.IsHair() || iOld == iNew)
			continue;
		if (iOld >= 0)
			slot.AddSpare(iGender, iOld);
		if (iNew >= 0 && slot.CountSpares(iGender, iNew) > 0)
			slot.TakeSpare(iGender, iNew);
		if (slot.IsCostume())
			AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_AVATAR_ITEM_BOUGHT,
														 Value{{"category", "costume"}});
	}
}
