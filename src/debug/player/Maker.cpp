/*
 * Gets hold of goods by reserving what is in stock and starting work on the rest. Obtain and
 * Produce call each other through StartRecipe, so a missing ingredient sets off its own
 * production, down to crops, trees and metal, which go to others. Goods seldom come at once, so
 * Obtain throws a Hindrance after starting them and the player asks again in a later round.
 * CollectAll brings finished goods in, and reservations in the plan keep two tasks from counting
 * on the same item.
 */
#include "debug/player/Maker.h"

#include "data/player/inventory/Inventory.h"
#include "data/tables/ConsumableSettings.h"
#include "data/tables/GoodsKinds.h"
#include "data/tables/Recipe.h"
#include "data/tables/RecipeIngredient.h"
#include "data/tables/RecipeManager.h"
#include "debug/player/Attention.h"
#include "debug/player/Diary.h"
#include "debug/player/Errands.h"
#include "debug/player/Gardener.h"
#include "debug/player/Hand.h"
#include "debug/player/Housekeeper.h"
#include "debug/player/Miner.h"
#include "debug/player/Neighbourly.h"
#include "debug/player/Plan.h"
#include "engine/widgets/TouchButton.h"
#include "game/play/InPlay.h"
#include "goals/quest/tasks/QuestTask.h"
#include "screens/ghost/Ghost.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/producers/JobPanel.h"
#include "world/functionalObject/producers/Press.h"
#include "world/functionalObject/producers/Producer.h"
#include "world/functionalObject/producers/bees/Flowers.h"
#include "world/functionalObject/producers/menus/RecipeMenu.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"

#include <algorithm>
#include <map>

namespace honest {

using Objects = FunctionalObjectManager;

// Turns an item id into its kind and makes sure that the kind's table has a row for it. With a
// first item of 100 and 20 rows, 119 is the last that passes. An id below the first becomes a huge
// unsigned number and fails as well.
const GoodsKind& GoodsWith(int iItem)
{
	const GoodsKind* pGoods = GoodsKind::Of(iItem);
	if (!pGoods || StockSlots::TableOf(pGoods->pCategory).size() <= size_t(iItem - pGoods->iFirstItem))
		throw Hindrance{"there are no goods with the id " + std::to_string(iItem)};
	return *pGoods;
}

// The item that counts is the one the producer holds now, so this must be asked before it is
// collected.
bool IsWantedAsGift(const Producer& producer)
{
	const auto eKind = producer.GetType() == Objects::kiFunctionalObjectWorkshop
						   ? QuestTask::kiQuestTaskTypeCraftGift
						   : QuestTask::kiQuestTaskTypeCraftGiftSewing;
	return std::ranges::any_of(Errands::OpenTasks(), [&](const QuestTask* pTask) {
		return pTask->m_iTaskType == eKind && pTask->m_iTargetItem == producer.GetStockIndex();
	});
}

} // namespace honest

const ConsumableSettings& Maker::RowOf(int iItem)
{
	const GoodsKind& goods = honest::GoodsWith(iItem);
	return StockSlots::TableOf(goods.pCategory)[iItem - goods.iFirstItem];
}

// Null when nobody makes the item, or when its maker isn't a Producer.
Producer* Maker::ProducerOf(int iItem)
{
	return dynamic_cast<Producer*>(honest::Objects::Instance()->GetMakerOf(iItem));
}

// Returns only when the full count is reserved. If 3 are wanted and Reserve answers that 1 is
// missing, 1 is produced and a Hindrance is thrown, even when the work began without trouble.
void Maker::Obtain(int iItem, int iCount)
{
	if (const int iMissing = m_Plan.Reserve(iItem, iCount)) {
		Produce(iItem, iMissing);
		throw Hindrance{RowOf(iItem).m_NameString + " is being made"};
	}
}

void Maker::Produce(int iItem, int iCount)
{
	const ConsumableSettings& row = RowOf(iItem);
	// The table decides the way. Trees and metal go to their own helpers before the level is
	// checked here. Garden crops are just noted in the plan, for the gardener to sow. The count
	// matters for crops alone, as the other ways start one job.
	const std::string_view sTable = honest::GoodsWith(iItem).pCategory;
	if (sTable == "Tree")
		return Gardener(m_Plan).Water(row.m_iType);
	if (sTable == "Metal")
		return Miner(m_Plan).Mine(row.m_iType);
	Plan::NeedLevel(row.m_iLevelUnlocked + 1, row.m_NameString);
	if (sTable == "Garden") {
		m_Plan.m_CropsWanted[row.m_iType] += iCount;
		throw Hindrance{row.m_NameString + " has to grow"};
	}
	Producer* pProducer = ProducerOf(iItem);
	if (!pProducer)
		throw Hindrance{"nobody makes " + row.m_NameString};
	// Recipes prepare the producer themselves, after their ingredients are there. Hives and wood
	// need none, so their menu is opened at once.
	if (sTable != "Hive" && sTable != "Wood")
		return StartRecipe(*pProducer, iItem);
	Prepare(*pProducer, row);
	if (sTable == "Hive")
		return StartHive(row.m_iType);
	Hand::TapAt(Hand::LeafTo(row.m_NameString));
}

// Up to its menu.
void Maker::Prepare(Producer& producer, const ConsumableSettings& row)
{
	if (producer.GetUpgradeLevel() < row.m_iUpgradeLevel) {
		// Even when the upgrade begins without a hitch the row can't be made yet, hence the throw
		// after it.
		Housekeeper(m_Plan).Upgrade(producer);
		throw Hindrance{row.m_NameString + " needs a better " + producer.GetID()};
	}
	if (!producer.IsIdle())
		throw Hindrance{"the " + producer.GetID() + " is busy"};
	Attention::GoTo(*producer.GetRoom());
	if (!producer.visible())
		throw Hindrance{"the " + producer.GetID() + " isn't there"};
	producer.MouseClick({});
	Hand::WaitForWindow();
	// The first tap may bring an introduction.
	while (Ghost::Instance()->Active())
		Hand::Press("OK");
}

void Maker::StartRecipe(Producer& producer, int iItem)
{
	const ConsumableSettings& row = RowOf(iItem);
	// Rows are compared by address, since both come from the same table. Without this the second
	// request would be told that the producer is busy.
	if (producer.IsCookedOrCooking() && producer.GetRow(producer.GetStockIndex()) == &row)
		throw Hindrance{row.m_NameString + " is being made"};
	Recipe& recipe = *Recipes().GetRecipeFromType(honest::GoodsWith(iItem).pCategory, row.m_iType);
	int iToBuy = 0;
	std::string sMissing;
	// The loop goes on after a missing ingredient, so the production of the others is started in
	// the same pass. The last reason found is the one reported.
	for (int i = 0; i < recipe.GetNumIngredients(); ++i) {
		const RecipeIngredient& part = *recipe.GetIngredient(i);
		if (part.m_bMustPurchase)
			iToBuy += m_Plan.Reserve(part.m_iIngredientIndex, part.m_iNumIngredients);
		else if (std::string sWhy =
					 Plan::Try([&] { Obtain(part.m_iIngredientIndex, part.m_iNumIngredients); });
				 !sWhy.empty())
			sMissing = sWhy;
	}
	if (!sMissing.empty())
		throw Hindrance{"for " + row.m_NameString + ": " + sMissing};
	// The coins are checked before the menu opens, so that a recipe isn't left half bought.
	m_Plan.NeedCoins(iToBuy * RecipeMenu::PriceOfIngredient(recipe, TheHouse().GetHouseValue()));

	Prepare(producer, row);
	Hand::TapAt(Hand::LeafTo("recipe_" + std::to_string(row.m_iType)));
	// A button is tapped until it vanishes or no longer says "Buy", at most as often as there are
	// ingredients to buy.
	for (TouchButton* pButton : Hand::FindAll<TouchButton>(*GetMenu<RecipeMenu>()))
		for (int i = 0; i < iToBuy && pButton->visible() && Hand::TextOf(*pButton).starts_with("Buy"); ++i)
			Hand::Tap(*pButton);
	Hand::Press(producer.GetID() == "Oven" ? "COOK" : "START");
	// The work has begun and used the ingredients, so their reservations are given back. Otherwise
	// the plan would go on holding items that are gone.
	for (int i = 0; i < recipe.GetNumIngredients(); ++i)
		m_Plan.Reserve(recipe.GetIngredient(i)->m_iIngredientIndex,
					   -recipe.GetIngredient(i)->m_iNumIngredients);
}

void Maker::StartHive(int iRow)
{
	// The row gives a pair of flowers. The first is tapped on the side whose names end in _1, the
	// second on the side with _2.
	for (int i : {0, 1})
		Hand::Tap(Flowers::kaNames[Flowers::kaPairs.at(iRow)[i]] + ("_" + std::to_string(i + 1)));
	Hand::Press("GROW");
}

void Maker::Serve(int iMeal)
{
	// Throws unless the meal is in stock, so the rest can count on having one.
	Obtain(iMeal, 1);
	Producer& oven = *ProducerOf(iMeal);
	// An oven that still holds a finished dish can't be used for serving until that has been
	// collected.
	if (oven.IsUpgrading() || oven.m_bInStock)
		throw Hindrance{"the oven doesn't open"};
	Attention::GoTo(*oven.GetRoom());
	oven.MouseClick({});
	Hand::WaitForWindow();
	Hand::Tap("iconMeal");
	// The menu's label includes the number held, such as "Soup (2)", so it is read just before
	// looking for the page.
	const int iHeld = Inventory::Instance()->GetNumItem(iMeal);
	Hand::TapAt(Hand::LeafTo(RowOf(iMeal).m_NameString + " (" + std::to_string(iHeld) + ")"));
	Hand::Press("YES");
	m_Plan.Reserve(iMeal, -1);
}

// ---- Collecting

void Maker::CollectAll()
{
	// The rooms are copied because collecting moves about the house. Each producer has its own
	// Try, so one that can't be emptied doesn't keep the others from it.
	for (Room* pRoom : std::vector(TheHouse().GetRooms()))
		for (FunctionalObject* pObject : pRoom->GetFunctionalObjects())
			if (auto* pProducer = dynamic_cast<Producer*>(pObject); pProducer && pProducer->m_bInStock)
				m_Plan.m_Diary.NoteObstacle("collecting from the " + pProducer->GetID(),
											Plan::Try([&] { Collect(*pProducer); }));
}

void Maker::Collect(Producer& producer)
{
	Attention::GoTo(*producer.GetRoom());
	// Its panel is the one that stands by its bar.
	const std::vector<JobPanel*> aPanels = Hand::FindAll<JobPanel>(*producer.GetRoom());
	// The panel nearest to 100 right of the producer is taken. For a producer at 300, panels at
	// 390 and 700 are 10 and 300 off, so the first wins. The room must have at least one panel.
	JobPanel* pPanel = std::ranges::min(
		aPanels, {}, [&](const JobPanel* p) { return std::abs(p->x() - producer.m_vPosition.x - 100); });
	Hand::FindAll<TouchButton>(*pPanel).at(0)->TriggerCallback();
	Hand::Wait();
	if (!producer.m_bInStock) // wood is felled at once
		return;
	// A gift needs the button, an open task for this very item and a neighbour to give it to. If
	// one is lacking, the goods go to the inventory.
	if (!Hand::FindButton("GIFT TO FRIENDS") || !honest::IsWantedAsGift(producer) ||
		!Neighbourly::HasNeighbours())
		return Hand::Press("MOVE TO INVENTORY");
	Hand::Press("GIFT TO FRIENDS");
	Neighbourly::ChooseOne();
}
