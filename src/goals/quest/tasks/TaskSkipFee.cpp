/*
 * Reckons a task's fee in two steps: EffortOf picks an estimate by the kind of task, and
 * TaskSkipFee::Of turns that estimate into jewels. An Effort keeps waiting, coins and jewels
 * apart, because each has its own ratio. An Effort of zeros still costs the least fee of 1, while
 * an empty optional gives 0 and means that the task cannot be skipped. The helpers read the task's
 * targets as the functions in TaskTypes.cpp stored them, so a change in how a target is stored has
 * to be made in both places.
 */
#include "goals/quest/tasks/TaskSkipFee.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "data/tables/RecipeManager.h"
#include "engine/utility/ConversionConstants.h"
#include "game/play/InPlay.h"
#include "goals/quest/tasks/QuestTask.h"
#include "world/clothing/CostumeManager.h"
#include "world/family/Person.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/producers/Oven.h"
#include "world/furniture/FurnitureManager.h"
#include "world/house/House.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/Orchard.h"

namespace skip_fee {

using Task = QuestTask;

// What is left to do. Each part is a whole number.
struct Effort
{
	// An empty pair of braces returned by a helper gives these zeros, which Of lifts to a fee of
	// 1.
	double fMinutes = 0, fCoins = 0, fJewels = 0;
};

// A share that is exactly so many jewels must not come out a hair below.
double Whole(double fAmount) { return std::trunc(fAmount + 1e-9); }
// Full minutes only: 119 seconds count as 1. Times that are converted apart lose their odd seconds
// apart, so 90 s and 90 s make 2 minutes, not 3.
double Minutes(double fSeconds) { return Whole(fSeconds / 60); }
int Remaining(const Task& task) { return task.m_iTargetVariable - task.m_iCurrentCounter; }

Effort ToStock(const Task& task)
{
	// A task for any item has kiAnyItem as its target, and that goes to the object's calls as it
	// is.
	FunctionalObject* pObject = task.m_pTargetFunctionalObject;
	if (!pObject)
		return {};
	// The stock on hand has to run out first, unless the task still waits for filling and the
	// object already holds the wanted item.
	const bool bMustRunOut = pObject->HasConsumables() &&
							 (!task.m_bAwaitsFilling || !pObject->HasConsumable(task.m_iTargetItem, 0));
	return {.fMinutes = bMustRunOut ? Minutes(pObject->GetConsumableTimeRemaining()) : 0,
			.fCoins = double(pObject->GetCostToStock(task.m_iTargetItem, Remaining(task)))};
}

Effort ToCook(const Task& task)
{
	auto* pOven = dynamic_cast<Oven*>(FunctionalObjectManager::Instance()->GetFunctionalObject(
		FunctionalObjectManager::kiFunctionalObjectOven));
	Recipe* pRecipe = Recipes().GetRecipe(task.m_iTargetItem);
	// When the task waits for filling and the oven is already in use, nothing is charged for time
	// or ingredients.
	if (!pOven || !pRecipe || (task.m_bAwaitsFilling && pOven->IsCookedOrCooking()))
		return {};
	// The wanted meal is already in the oven, so just the rest of its cooking time counts.
	if (pOven->IsCookedOrCooking(task.m_iTargetItem))
		return {.fMinutes = Minutes(pOven->GetCookTimeRemaining())};

	// Another meal may be in the way: its remaining time comes first, then the full time of the
	// wanted one. Ingredients that the inventory lacks are added as coins.
	Effort effort{.fMinutes = Minutes(pOven->GetCookTimeRemaining()) + Minutes(pRecipe->GetCookingTime())};
	for (int i = 0; i < pRecipe->GetNumIngredients(); ++i)
		if (const RecipeIngredient* p = pRecipe->GetIngredient(i);
			!Inventory::Instance()->HasItem(p->m_iIngredientIndex))
			effort.fCoins += p->m_iPurchaseCost;
	return effort;
}

Effort InGarden(const Task& task, Garden& garden)
{
	const bool bHarvest = task.m_iTaskType == Task::kiQuestTaskTypeHarvest;
	const int iCrop = task.m_iTargetItem;
	// Crops already in the ground count towards a harvest but not towards planting. With 5 wanted,
	// 1 counted and 2 growing, a harvest needs 2 more and a planting 4.
	const int iNeeded = Remaining(task) - (bHarvest ? garden.GetCurrentNumCropGrowingOrGrown(iCrop) : 0);
	const std::vector<ConsumableSettings>* pCrops = GameStats::Instance()->GetConsumableCategory("Garden");
	// The cast also catches a negative row, which becomes a huge number and fails the comparison.
	if (iNeeded <= 0 || !pCrops || size_t(iCrop) >= pCrops->size())
		return {};

	const ConsumableSettings& crop = (*pCrops)[iCrop];
	Effort effort{.fCoins = Whole(crop.GetCost(false) * iNeeded)};
	// With too few free plots the garden itself says how long it takes. With enough of them
	// planting needs no wait, and a harvest takes one growing time, which is used as minutes
	// without dividing.
	if (garden.GetNumFreePlots() < iNeeded)
		effort.fMinutes = Minutes(garden.GetTimeToGrowCropAmount(iNeeded, iCrop));
	else if (bHarvest)
		effort.fMinutes = Whole(crop.m_fGrowTime);
	return effort;
}

Effort ToGrow(const Task& task)
{
	const House& house = TheHouse();
	if (task.m_pTargetRoom == house.GetGarden())
		return InGarden(task, *house.GetGarden());
	Orchard* pOrchard = house.GetOrchard();
	// Produce can also come from the caves or from a maker's room; those count as one flat day,
	// 1440 minutes.
	if (task.m_pTargetRoom != pOrchard)
		return {.fMinutes = 24 * 60};
	// A new tree can be planted at once, but a harvest, or planting where such a tree already
	// stands, has to wait for the tree.
	if (task.m_iTaskType == Task::kiQuestTaskTypeHarvest || pOrchard->GetIsTreePlanted(task.m_iTargetItem))
		return {.fMinutes = Minutes(pOrchard->GetTimeForTreeToGrow(task.m_iTargetItem))};
	return {};
}

Effort ToBuy(const std::string& sCategory, int iPieces)
{
	return {.fCoins = double(FurnitureManager::Instance()->GetCheapestCostInCategory(sCategory)) * iPieces};
}

Effort ToRaiseRent(const Task& task)
{
	// The best family room is the one nearest the goal, so the fee covers just the gap between its
	// value and the target.
	int iBest = 0;
	for (const Room* pRoom : TheHouse().GetFamilyRoomsList())
		iBest = std::max(iBest, pRoom->GetRentalValue(true));
	return {.fJewels =
				Whole((task.m_iTargetVariable - iBest) * ConversionConstants::ROOM_VALUE_TO_JEWEL_RATIO_A)};
}

Effort ToDress(const Task& task)
{
	if (task.m_iTargetItem == Task::kiAnyItem || !task.m_pTargetPerson)
		return {};
	// Full costumes are stored counting from 1, as Look in TaskTypes.cpp does it, so 1 is taken
	// off to get the catalogue row. Other slots keep their row.
	const int iSlot = task.m_iTargetVariable,
			  iRow = task.m_iTargetItem - (iSlot == CostumeManager::kiFullCostume);
	return {.fCoins = double(
				CostumeManager::Instance()->GetCostOfAsset(task.m_pTargetPerson->GetGender(), iSlot, iRow))};
}

Effort ToRest(const std::string& sCategory)
{
	const PlayerStats& player = *PlayerStats::Instance();
	// A category without a timer here gives no wait, and so the least fee.
	const CoolDown* pWait = sCategory == "Beds"			? player.m_pBedInteractionTimer
							: sCategory == "Sofas"		? player.m_pSofaInteractionTimer
							: sCategory == "Fireplaces" ? player.m_pFireplaceInteractionTimer
														: nullptr;
	return {.fMinutes = pWait ? Minutes(pWait->m_fTimer) : 0};
}

// None for what cannot be skipped.
std::optional<Effort> EffortOf(const Task& task)
{
	constexpr double kfForEachProduct = 8, kfForProductsMax = 20;
	// With a target room, m_iTargetVariable holds the decor the room had when the task was set,
	// not a number of rooms, so it must not be multiplied.
	const int iRoomsToDecorate = task.m_pTargetRoom ? 1 : task.m_iTargetVariable;

	switch (task.m_iTaskType) {
	case Task::kiQuestTaskTypeStock:
		return ToStock(task);
	case Task::kiQuestTaskTypeCook:
	case Task::kiQuestTaskTypeServeOven:
		return ToCook(task);
	case Task::kiQuestTaskTypePlant:
	case Task::kiQuestTaskTypeHarvest:
		return ToGrow(task);
	case Task::kiQuestTaskTypeTidy:
		return Effort{.fJewels = Whole(Remaining(task) * ConversionConstants::RUBBISH_TO_JEWEL_RATIO)};
	case Task::kiQuestTaskTypeTidyRoom:
		return Effort{};
	case Task::kiQuestTaskTypeBuyFurniture:
		return ToBuy(task.m_sTargetString, 1);
	case Task::kiQuestTaskTypeChangeWallpaper:
		return ToBuy("Wallpaper", iRoomsToDecorate);
	case Task::kiQuestTaskTypeChangeFloor:
		return ToBuy("Flooring", iRoomsToDecorate);
	case Task::kiQuestTaskTypeOwnXFurniture:
		return Effort{.fJewels = double(Remaining(task))};
	case Task::kiQuestTaskTypeRoomValue:
		return ToRaiseRent(task);
	case Task::kiQuestTaskTypeChangeClothes:
		return ToDress(task);
	case Task::kiQuestTaskTypeInteractFurniture:
		return ToRest(task.m_sTargetString);
	case Task::kiQuestTaskTypeStallSale:
		return Effort{.fJewels = kfForProductsMax};
	case Task::kiQuestTaskTypeInventory:
	case Task::kiQuestTaskTypeRequest:
		return Effort{.fJewels = double(GameConfig::GetJewelPrice("social_skip"))};
	case Task::kiQuestTaskTypeVisitNeighbour:
	case Task::kiQuestTaskTypePlaceFurniture:
	case Task::kiQuestTaskTypePress:
	case Task::kiQuestTaskTypeHive:
	case Task::kiQuestTaskTypeCraft:
	case Task::kiQuestTaskTypeCraftGift:
	case Task::kiQuestTaskTypeCraftGiftSewing:
		// One missing product costs 8, two cost 16, and three or more cost 20.
		return Effort{.fJewels = std::min(Remaining(task) * kfForEachProduct, kfForProductsMax)};
	default:
		return {};
	}
}

} // namespace skip_fee

int TaskSkipFee::Of(const QuestTask& task)
{
	const std::optional<skip_fee::Effort> effort = skip_fee::EffortOf(task);
	if (!effort)
		return 0;
	// The parts are added before cutting to a whole number, so that fractions of a jewel from time
	// and coins can add up to a full one.
	const double fFee =
		skip_fee::Whole(effort->fMinutes * ConversionConstants::TIME_TO_JEWEL_RATIO +
						effort->fCoins * ConversionConstants::COIN_TO_JEWEL_RATIO + effort->fJewels);
	const int iCap = GameConfig::GetJewelPrice("quest_cap");
	// The cap is compared while the fee is still a double, so a huge sum is never converted to
	// int.
	return fFee > iCap ? iCap : int(std::max(fFee, 1.0));
}
