/*
 * Runs the shed where furniture is crafted, from the first talk to the collecting. The picture,
 * the figures on a tile and the storing all look the recipe up by name in the furniture catalogue,
 * and each has an answer for a recipe without a piece: the usual picture, a plain tile, or a
 * product that stays where it is.
 */
#include "world/functionalObject/producers/crafts/Workshop.h"

#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/server/LocalPushManager.h"
#include "online/server/ServerManager.h"
#include "screens/ghost/Ghost.h"
#include "screens/shop/browser/HudAssetBrowser.h"
#include "screens/shop/browser/HudAssetBrowserTile.h"
#include "world/furniture/FurnitureManager.h"

ProducerSettings Workshop::Settings()
{
	ProducerSettings settings = UsualSettings();
	settings.skip.fee = SkipFees::ByTheDay;
	settings.skip.sLabel = "Skip Crafting";
	settings.skip.sQuestion = "Are you sure you want to skip this crafting time?";
	settings.look = {
		.sSheet = "pressroom", .vFoot = {250, 413}, .vPanel = {250, 290}, .vSmoke = Vec2F(400, 50)};
	// This replaces the whole struct, so a sound chosen by UsualSettings is dropped; for the skip
	// above, just the named fields change.
	settings.sounds = {.sStart = "", .sWork = "CraftingHut.mp3", .iWorkTimes = 2};
	settings.ready = {LocalPushManager::NOTIFICATION_HUT_READY, "Furniture Ready", "Your {name} is ready."};
	settings.started = {"Crafting: {row}", ServerManager::kiLogTypeFuncObjCrafting};
	settings.stored = {"Collected Craft: {row}", ServerManager::kiLogTypeFuncObjCraftStored};
	return settings;
}

Workshop::Workshop(int x, int y, int iType)
	: CraftingDevice(x, y, iType, Settings(),
					 {.sTitle = "Crafting",
					  .sProcess = "Crafting",
					  .aLarder = {"Garden", "Tree", "Hive", "Press", "Metal", "Wood"},
					  .bFootLine = true})
{
	StandPicture("CRAFTING_SHED");
}

const FurnitureSettings* Workshop::PieceOf(const ConsumableSettings& row)
{
	return FurnitureManager::Instance()->GetSettingsFromName(row.m_NameString, "CraftingItems");
}

std::string Workshop::GetProductPicture(const ConsumableSettings& row) const
{
	const FurnitureSettings* pPiece = PieceOf(row);
	return pPiece ? pPiece->m_imageName : CraftingDevice::GetProductPicture(row);
}

// ---- Choosing

void Workshop::MouseClick(const Vec2F& vTap)
{
	// The message is remembered as it is shown, so it comes once. When it ends, the callback calls
	// the base class's MouseClick directly, with an empty point in place of the tap, and so gets
	// past this test.
	if (Ghost::Instance()->MessageShown(Ghost::kiMessageWorkshop))
		CraftingDevice::MouseClick(vTap);
	else if (CanOpen())
		Ghost::Instance()->ShowMessage(
			Ghost::kiMessageWorkshop,
			{.bRememberNow = true, .fDelay = 0, .onEnded = Bind(this, &Workshop::craftsmanMessageCallback)});
}

// While he works he has no time to talk.
void Workshop::InitBrowser()
{
	CraftingDevice::InitBrowser();
	if (IsIdle())
		GetWindow().addCraftMan();
}

void Workshop::tabSelect()
{
	if (!m_pConsumablesBrowser)
		return;
	// Any tab other than Recipes counts as the inventory.
	const bool bRecipes = GetWindow().GetContentView()->GetActiveTab() == GetWindow().GetTab("Recipes");
	GetWindow().setCraftManText(bRecipes ? "What can I make for you today?" : "Your Inventory.");
}

void Workshop::DecorateTile(HudAssetBrowserTile& tile, const ConsumableSettings& row)
{
	CraftingDevice::DecorateTile(tile, row);
	const FurnitureSettings* pPiece = PieceOf(row);
	if (!pPiece)
		return;
	const TilePictureOptions icon{.fWidth = 20, .fHeight = 20};
	// Rent stands on the left, its icon at 12 and its number at 33, and XP on the right at 82 and
	// 100. At 48 wide the rent ends at 33 + 48 = 81, just before the star.
	const TileTextOptions amount{.sAlign = "left", .iWidth = 48};
	tile.AddImageSpriteSheet("hud", "PiggyBank_2_Small", 12, kfFootLine, icon);
	tile.AddText("+" + std::to_string(pPiece->m_rentalValue), 14, 33, kfFootLine, amount);
	tile.AddImageSpriteSheet("hud", "stats/goldStarSmall", 82, kfFootLine, icon);
	tile.AddText(" +" + std::to_string(pPiece->CalculateXpGiven()), 14, 100, kfFootLine, amount);
}

// ---- Collecting

void Workshop::StoreFood()
{
	// The test comes before anything changes: ReturnToIdle without a piece made would lose the
	// product.
	if (!PieceOf(GetProduct()))
		return Trace(Worded("Workshop: the catalogue has no {name}; it stays in the shed"));
	FurnitureManager::Instance()->CreateCraftingItem(GetProduct().m_NameString);
	ReturnToIdle(m_Settings.stored);
}

void Workshop::GiftToFriend()
{
	// False stands for furniture, where the sewing machine passes true. As there, the stock index
	// is read while the product is still held.
	Quests().ReportCraftGift(m_iStockIndex, false);
	ReportHarvest();
	AnalyticsManager::Instance()->TrackEvent("Gift Craft Object");
	ReturnToIdle({"Gifted Craft: {row}", ServerManager::kiLogTypeFuncObjCraftGift});
}
