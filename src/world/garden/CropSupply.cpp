/*
 * Decides whether a supply would help a planting, whether the player has one, and applies it.
 * Fertilizer works once on a growing planting; a supply that ripens works on whatever is still
 * growing.
 */
#include "world/garden/CropSupply.h"

#include "data/player/inventory/Inventory.h"
#include "engine/audio/SoundManager.h"
#include "screens/ghost/Ghost.h"
#include "screens/shop/FunctionalRoomShop.h"
#include "world/garden/Planting.h"

const CropSupply CropSupply::kFertilizer = {InventoryItem::kiItemFertilizer, "fertilizer", "FERTILIZER",
											false};
const CropSupply CropSupply::kGrowSpray = {InventoryItem::kiItemGrowSpray, "grow spray", "INSTANT_GROW",
										   true};

std::string CropSupply::CountText() const
{
	return "x" + std::to_string(Inventory::Instance()->GetNumItem(iItem));
}

bool CropSupply::Helps(const Planting& planting) const
{
	return planting.IsGrowing() && (bRipens || !planting.IsFertilized());
}

bool CropSupply::Enough(const std::string& sFor) const
{
	if (Inventory::Instance()->HasItem(iItem))
		return true;
	SoundManager::PlaySound("Dud.mp3");
	Ghost::Instance()->ShowQuestion("Sorry, you don't have enough " + std::string(pName) + sFor +
										".\nWould you like to get some more?",
									[](int iAnswer) {
										Ghost::Instance()->Dismiss();
										if (iAnswer == Ghost::kiArg_Yes)
											FunctionalRoomShop::Instance()->Show("Spray");
									});
	return false;
}

bool CropSupply::ApplyTo(Planting& planting, const std::string& sSound) const
{
	// The order matters: Enough plays a sound and asks a question when there is none left, which
	// should not happen for a planting that the supply can't help. The item is used up only after
	// both checks.
	if (!Helps(planting) || !Enough(" to perform this task"))
		return false;
	SoundManager::PlaySound(sSound);
	bRipens ? planting.GrowAll() : planting.Fertilize();
	Inventory::Instance()->UseItem(iItem, 1);
	return true;
}
