/*
 * Gives crafting devices their common settings, recipe book and way of collecting. A finished
 * product is offered in a menu that stores it or, if it has a gift ID, also sends it to friends.
 * Giving takes two steps: GiftFriend opens the grid of neighbours, and GiftSent completes the gift
 * when the grid calls back.
 */
#include "world/functionalObject/producers/crafts/CraftingDevice.h"

#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "goals/quest/tasks/QuestTask.h"
#include "online/server/ServerManager.h"
#include "screens/ghost/Ghost.h"
#include "screens/menu/social/FriendsGridMenu.h"
#include "world/functionalObject/producers/menus/CollectObjectMenu.h"

ProducerSettings CraftingDevice::UsualSettings()
{
	return {
		.sCaption = "Crafting: {name}",
		.record = {.bStockedAtEnd = false},
		.skip = {.fee = SkipFees::AsTheServiceSays, .bChargedWhenLate = true},
		.sounds = {.sStart = ""},
		.started = {"{producer} Making: {row}", ServerManager::kiLogTypeFuncObjCraftStock},
		.stored = {"{producer} Stored: {row}", ServerManager::kiLogTypeFuncObjCraftStore},
	};
}

RecipeBookSettings CraftingDevice::UsualBook(const std::string& sProcess)
{
	return {.sProcess = sProcess,
			.aLarder = {"Garden", "Tree", "Hive", "Press", "Metal", "Wood", "Yarning", "FarmAnimals"}};
}

void CraftingDevice::MouseClick(const Vec2F& vTap)
{
	// Only an idle device sounds. The base class gets the tap in any case, so recipes open
	// silently during a job.
	if (CanOpen() && IsIdle())
		PlayCraftingSound(1);
	RecipeProducer::MouseClick(vTap);
}

void CraftingDevice::LarderTapped(int)
{
	Ghost::Instance()->ShowTextWithIntro(
		"These are the items you’ve collected. You can use them to make other "
		"things, or sell them at the stall.");
}

void CraftingDevice::RunStoreMenu()
{
	CollectOffer offer{.sPicture = GetProductPicture(GetProduct()),
					   .sText = GetProduct().m_sCompletionText,
					   .store = Bind(this, &CraftingDevice::StoreFood),
					   .bCraftsman = HasCraftsman()};
	// Without a gift ID the second choice stays unset. GiftFriend relies on this test when it
	// dereferences the ID.
	if (GetGiftID())
		offer.other = {"GIFT TO\nFRIENDS", Bind(this, &CraftingDevice::GiftFriend)};
	CollectObjectMenu::Run(std::move(offer));
}

void CraftingDevice::ReportHarvest() const
{
	Quests().ReportCropAction(m_iStockIndex, GetRoom(), QuestTask::kiQuestTaskTypeHarvest);
}

// ---- Giving

void CraftingDevice::GiftFriend()
{
	// If no grid opens, nothing is given and the product stays where it is.
	if (auto* pGrid = FriendsGridMenu::OpenForNeighbours())
		pGrid->SetupForItemGift(Worded("Gift: {name}"), *GetGiftID(), Bind(this, &CraftingDevice::GiftSent));
}

void CraftingDevice::GiftSent()
{
	// The product may have gone while the grid was open, and then there is nothing left to give;
	// this also stops a second callback from giving it twice.
	if (!m_bInStock)
		return;
	GiftToFriend();
	Ghost::Instance()->ShowText("You've sent your gift! What a nice neighbor you are!");
}
