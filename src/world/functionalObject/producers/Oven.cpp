#include "world/functionalObject/producers/Oven.h"

#include "data/player/inventory/Inventory.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "engine/utility/Bitset.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "online/server/LocalPushManager.h"
#include "online/server/ServerManager.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/widgets/ProgressBar.h"
#include "screens/shop/browser/HudAssetBrowserTile.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/producers/menus/CollectObjectMenu.h"
#include "world/functionalObject/stock/ConsumableObject.h"
#include "world/functionalObject/stock/StockBrowser.h"

static ProducerSettings OvenSettings()
{
	return {
		.sCaption = "Cooking: {name}",
		.record = {.bSavesEnd = true},
		.skip = {.sLabel = "Skip Cooking",
				 .sQuestion = "Are you sure you want to skip this cooking time?",
				 .sReason = "Skip Cooking Time"},
		.look = {.vPanel = {20, 330}},
		.sounds = {.sStart = "KitchenStock.mp3", .sWork = "OvenCooking.mp3", .iWorkTimes = INT32_MAX},
		.ready = {LocalPushManager::NOTIFICATION_OVEN_READY, "Meal Ready",
				  "Your {name} needs to come out of the Oven!"},
		.started = {"Cooking: {row}", ServerManager::kiLogTypeFuncObjOvenCooking},
		.finished = {"Oven Finished : {row}", ServerManager::kiLogTypeFuncObjOvenFinished},
		.stored = {"Oven Stored Food: {row}", ServerManager::kiLogTypeFuncObjOvenStore},
	};
}

static KitchenTable& DinnerTable() { return *FunctionalObjectManager::Instance()->m_pKitchenTable; }

static bool HasChef()
{
	const ConsumableObject* pServed = DinnerTable().GetConsumable();
	return pServed && pServed->GetImageString() == ConsumableObject::ksChefImage;
}

Oven::Oven(int x, int y, int iType)
	: RecipeProducer(x, y, iType, OvenSettings(),
					 {.sTimeLabel = "Cook Time: ",
					  .sProcess = "Cooking",
					  .sStartLabel = "COOK",
					  .aLarder = {"Oven", "Garden", "Tree", "Hive", "Press"},
					  .sLarderIcon = "iconMeal",
					  .bFootLine = true})
{
	OfferUpgrades({.pStatName = "Cooker",
				   .aModels = {{{8, "Sirocco Dble"}, {10, "BLZR XS"}}},
				   .vButtons = m_vPosition.Add({75, 52}),
				   .vCrate = m_vPosition.Add({75, 240})});
}

double Oven::GetTimeToCookItem(int iMeal) const
{
	return Producer::GetTimeToCookItem(
		iMeal >= InventoryItem::kiMealOffset ? iMeal - InventoryItem::kiMealOffset : iMeal);
}

// ---- Its look

void Oven::SetupAnimation()
{
	const Figure aModels[] = {
		{"Oven", "kitchen", "OVEN/", {-120, -70}},
		{"OvenStandard", "kitchen", "OvenStandard/", {-100, 50}},
		{"OvenSpace", "kitchen", "OvenSpace/", {-100, 90}},
	};
	ShowFigure(aModels[m_iUpgradeState]);
	ShowState();
}

void Oven::ShowState()
{
	RecipeProducer::ShowState();
	if (m_pFlashSprite)
		m_pFlashSprite->SetAnimation(m_bStocking ? "COOKING" : "STILL_FRAME");
}

void Oven::DecorateTile(HudAssetBrowserTile& tile, const ConsumableSettings& row)
{
	RecipeProducer::DecorateTile(tile, row);
	tile.AddText(StockBrowser::LastsText(row), 14, 10, kfFootLine);
}

// ---- Serving

void Oven::RunStoreMenu()
{
	CollectObjectMenu::Run(
		{.sPicture = "objects/food/" + GetProduct().m_ImageString,
		 .sText = GetProduct().m_sCompletionText,
		 .store = Bind(this, &Oven::StoreFood),
		 .other = {"SERVE", Bind(this, &Oven::OfferToServe, Serving{.iRow = m_iStockIndex})}});
}

void Oven::LarderTapped(int iInventoryID)
{
	if (const int iRow = iInventoryID - InventoryItem::kiMealOffset; GetRow(iRow))
		OfferToServe({.iRow = iRow, .bFromInventory = true});
	else
		Ghost::Instance()->ShowTextWithIntro(
			"You can't serve this item directly, but you can use it as a cooking ingredient.");
}

void Oven::OfferToServe(Serving meal)
{
	auto Ask = [&](const char* pQuestion) {
		Ghost::Instance()->ShowQuestion(pQuestion, Bind(this, &Oven::OnGhostAnswer, meal));
	};
	if (HasChef())
		Ask("You cannot serve food to the table while there is a Chef service. Do you want to apply this "
			"meal to an active quest?");
	else if (DinnerTable().HasConsumables())
		Ask("Serving this will replace whatever is currently on your Kitchen table. Are you sure you want to "
			"serve it now?");
	else if (meal.bFromInventory)
		Ask("Do you want to serve this to the table now?");
	else
		ServeFood(meal);
}

void Oven::OnGhostAnswer(Serving meal, int iAnswer)
{
	Ghost::Instance()->Dismiss();
	if (iAnswer != Ghost::kiArg_Yes)
		return;
	CloseBrowser();
	ServeFood(meal);
}

void Oven::ServeFood(Serving meal)
{
	QuestManager& quests = Quests();
	if (HasChef())
		quests.ReportServeFood(meal.iRow);
	else {
		KitchenTable& table = DinnerTable();
		table.ClearConsumables();
		quests.RefreshTasks(); // so that a second helping of the same dish counts
		table.AddConsumable(meal.iRow, KitchenTable::kiOvenSlot, GetRows());
		table.SetState(kiStateStocked);
		table.SetDirty();
	}
	if (!meal.bFromInventory)
		return ReturnToIdle({"Oven Served Food: {row}", ServerManager::kiLogTypeFuncObjOvenServe});
	Inventory::Instance()->UseItem(GetRow(meal.iRow)->m_iInventoryIndex, 1);
	PerformSave();
	FunctionalObject::Log("Oven Served Food Inv: " + std::to_string(meal.iRow),
						  ServerManager::kiLogTypeFuncObjOvenServeInventory);
}

// ---- Older saves

static constexpr int kiMealWaitsBit = 0, kiMealRowAt = 1, kiMealRowBits = 10, kiMealLeftAt = 11,
					 kiMealLeftBits = 21;

uint32_t Oven::GetFlags() const
{
	Bitset word;
	word.SetBits(m_bInStock, kiMealWaitsBit, 1);
	word.SetBits(m_iStockIndex, kiMealRowAt, kiMealRowBits);
	word.SetBits(uint32_t(GetCookTimeRemaining()), kiMealLeftAt, kiMealLeftBits);
	return word.GetRawData();
}

void Oven::SetFlags(uint32_t uiWord)
{
	const Bitset word(uiWord);
	const int iRow = int(word.GetBits(kiMealRowAt, kiMealRowBits));
	if (!GetRow(iRow))
		return;
	m_iStockIndex = iRow;
	m_bInStock = word.GetBits(kiMealWaitsBit, 1);
	if (const uint32_t uiLeft = word.GetBits(kiMealLeftAt, kiMealLeftBits); uiLeft > 0 && !m_bInStock) {
		StartTimer();
		m_pProgressBar->RestoreTimer(uiLeft);
	}
	ShowState();
}

// A record holds a meal or an upgrade. Where an older save has both, the meal is the player's at once.
void Oven::AdoptLegacyState()
{
	if (HasConsumables() && IsUpgrading()) {
		if (!QMR::m_bVisitingMode)
			Inventory::Instance()->AddItem(GetProduct().m_iInventoryIndex, 1);
		DropJob();
		ShowState();
	} else if (HasConsumables())
		m_iState = m_bStocking ? kiStateActive : kiStateStocked;
	RecipeProducer::AdoptLegacyState();
}
