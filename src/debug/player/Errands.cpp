/*
 * Matches the kind of an open quest task to a deed and carries it out through the player's other
 * helpers. Run() looks the deed up in a table, calls it within Plan::Try() and hands the outcome
 * to the diary. A deed that can't go on throws a Hindrance, which comes back as the reason; an
 * empty reason means that the step was taken. A deed may be just one step, so a task can need
 * several runs. SkipWhatPays() stands apart and buys pages whose jewel reward exceeds their price.
 */
#include "debug/player/Errands.h"

#include "data/tables/GoodsKinds.h"
#include "debug/player/Attention.h"
#include "debug/player/Decorator.h"
#include "debug/player/Diary.h"
#include "debug/player/Gardener.h"
#include "debug/player/Hand.h"
#include "debug/player/Housekeeper.h"
#include "debug/player/Maker.h"
#include "debug/player/Neighbourly.h"
#include "debug/player/Plan.h"
#include "debug/player/Relatives.h"
#include "game/play/InPlay.h"
#include "goals/minigames/Camera.h"
#include "goals/quest/QuestGroup.h"
#include "goals/quest/QuestManager.h"
#include "goals/quest/tasks/QuestTask.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/house/House.h"
#include "world/house/special/grounds/Garden.h"

#include <map>

namespace honest {

using Task = QuestTask;
using Item = InventoryItem;

// A counter below zero counts as nothing done: a target of 5 with a counter of -1 leaves 5.
int Remaining(const Task& task) { return task.m_iTargetVariable - std::max(task.m_iCurrentCounter, 0); }

// The task gives its item's place within a kind, and the offset makes an inventory number of it.
// As a template argument the offset leaves a plain function that fits the table of deeds. One
// piece is asked for, whatever the target.
template <int iFirstItem> void Make(Plan& plan, Task& task)
{
	Maker(plan).Produce(iFirstItem + task.m_iTargetItem, 1);
}

void Craft(Plan& plan, Task& task)
{
	// The offset depends on the type of the object the task points at, so the task must have one.
	const GoodsKind& goods = GoodsKind::MadeBy(task.m_pTargetFunctionalObject->GetType());
	Maker(plan).Produce(goods.iFirstItem + task.m_iTargetItem, 1);
}

void Grow(Plan& plan, Task& task)
{
	const std::map<uint32_t, int> firstItems = {{House::m_iGardenID, Item::kiCropOffset},
												{House::m_iOrchardID, Item::kiTreeCropOffset},
												{House::m_iPressingRoomID, Item::kiWoodOffset},
												{House::m_iCavesRoomID, Item::kiMetalOffset}};
	// What was sown before doesn't count as sown.
	const int iSown =
		task.m_iTaskType == Task::kiQuestTaskTypePlant && task.m_pTargetRoom == TheHouse().GetGarden()
			? TheHouse().GetGarden()->GetCurrentNumCropGrowingOrGrown(task.m_iTargetItem)
			: 0;
	// With three left to plant and two of that crop already in the garden, this asks for five. A
	// room that isn't in the map makes at() throw.
	Maker(plan).Produce(firstItems.at(task.m_pTargetRoom->GetRoomID()) + task.m_iTargetItem,
						Remaining(task) + iSown);
}

void Sell(Plan& plan, Task& task)
{
	// Here the target is the inventory number itself, without an offset. The goods have to be in
	// hand before the stall opens, as its tiles are found by the number held.
	Maker(plan).Obtain(task.m_iTargetItem, Remaining(task));
	Gardener::Sell(task.m_iTargetItem, Remaining(task));
}

template <int iFirstItem> void Give(Plan& plan, Task& task)
{
	// Without neighbours there is nobody to give to, and the task is skipped instead.
	Neighbourly::HasNeighbours() ? Make<iFirstItem>(plan, task) : Neighbourly(plan).Skip(task);
}

void TakePhoto(Plan&, Task&)
{
	Camera::Instance()->Show();
	Hand::Wait(), Hand::Wait();
	Hand::Tap("cameraActivate");
	for (int iFrame = 0; iFrame < 20; ++iFrame)
		Hand::Wait(0.25);
	Hand::Press("CloseButton");
	Hand::Tap("cameraExit");
}

// The throw gives the diary its reason and leaves the task open.
void AwaitTheBuilders(Plan&, Task&) { throw Hindrance{"the room isn't built yet"}; }

using Deed = void (*)(Plan&, Task&);

// clang-format off
const std::map<Task::Kind, Deed> kaDeeds = {
	{Task::kiQuestTaskTypeBuildRoom,             AwaitTheBuilders},
	{Task::kiQuestTaskTypeAddFamilyRoom,         AwaitTheBuilders},
	{Task::kiQuestTaskTypeUpgradeRoom,           [](Plan& p, Task& t) { Decorator(p).UpgradeARoom(t.m_iTargetVariable); }},
	{Task::kiQuestTaskTypeRoomValue,             [](Plan& p, Task&)   { Decorator(p).RaiseRent(); }},
	{Task::kiQuestTaskTypeTidyRoom,              [](Plan&, Task& t)   { Housekeeper::Clean(*t.m_pTargetRoom); }},
	{Task::kiQuestTaskTypeTidy,                  [](Plan&, Task&)     { Housekeeper::CleanSomewhere(); }},
	{Task::kiQuestTaskTypeRenameHouse,           [](Plan& p, Task&)   { Relatives(p).NameTheHouse(); }},
	{Task::kiQuestTaskTypeBuyFurniture,          [](Plan& p, Task& t) { Decorator(p).Furnish(t); }},
	{Task::kiQuestTaskTypeOwnXFurniture,         [](Plan& p, Task&)   { Decorator(p).AddAnyPiece(); }},
	{Task::kiQuestTaskTypePlaceFurniture,        [](Plan& p, Task& t) { Decorator(p).PlaceNamedPiece(t); }},
	{Task::kiQuestTaskTypeInteractFurniture,     [](Plan& p, Task& t) { Decorator(p).UseFurniture(t); }},
	{Task::kiQuestTaskTypeChangeWallpaper,       [](Plan& p, Task& t) { Decorator(p).Redecorate(t); }},
	{Task::kiQuestTaskTypeChangeFloor,           [](Plan& p, Task& t) { Decorator(p).Redecorate(t); }},
	{Task::kiQuestTaskTypeAddFamilyMember,       [](Plan& p, Task&)   { Relatives(p).Invite(); }},
	{Task::kiQuestTaskTypeBirthdayData,          [](Plan& p, Task&)   { Relatives(p).EnterBirthday(); }},
	{Task::kiQuestTaskTypeCompleteProfile,       [](Plan& p, Task&)   { Relatives(p).EnterBirthday(); }},
	{Task::kiQuestTaskTypeMemberEra,             [](Plan& p, Task&)   { Relatives(p).EnterBirthday(); }},
	{Task::kiQuestTaskTypeChangeClothes,         [](Plan& p, Task& t) { Relatives(p).Dress(t); }},
	{Task::kiQuestTaskTypeUpgradeFunctionalItem, [](Plan& p, Task& t) { Housekeeper(p).Upgrade(*t.m_pTargetFunctionalObject); }},
	{Task::kiQuestTaskTypeStock,                 [](Plan& p, Task& t) { Housekeeper(p).Stock(t); }},
	{Task::kiQuestTaskTypeCook,                  Make<Item::kiMealOffset>},
	{Task::kiQuestTaskTypeServeOven,             [](Plan& p, Task& t) { Maker(p).Serve(Item::kiMealOffset + t.m_iTargetItem); }},
	{Task::kiQuestTaskTypePress,                 Make<Item::kiPressOffset>},
	{Task::kiQuestTaskTypeHive,                  Make<Item::kiHiveOffset>},
	{Task::kiQuestTaskTypeCraft,                 Craft},
	{Task::kiQuestTaskTypePlant,                 Grow},
	{Task::kiQuestTaskTypeHarvest,               Grow},
	{Task::kiQuestTaskTypeStallSale,             Sell},
	{Task::kiQuestTaskTypeCraftGift,             Give<Item::kiCraftingOffset>},
	{Task::kiQuestTaskTypeCraftGiftSewing,       Give<Item::kiSewingOffset>},
	{Task::kiQuestTaskTypeInventory,             [](Plan&, Task&)     { Housekeeper::HuntPests(); }},
	{Task::kiQuestTaskTypeRequest,               [](Plan& p, Task& t) { Neighbourly(p).AskFor(t); }},
	{Task::kiQuestTaskTypeVisitNeighbour,        [](Plan&, Task& t)   { Neighbourly::Visit(t.m_sTargetString); }},
	{Task::kiQuestTaskTypeTakePicture,           TakePhoto},
};
// clang-format on

} // namespace honest

std::vector<Ref<QuestTask>> Errands::OpenTasks()
{
	// A list of its own, since deeds may finish tasks and change the active quests while Run()
	// goes through it.
	std::vector<Ref<QuestTask>> aTasks;
	for (const QuestGroup* pQuest : Quests().GetActiveQuests())
		for (QuestTask* pTask : pQuest->GetCurrentQuest()->GetTasks())
			if (!pTask->IsDone())
				aTasks.push_back(pTask);
	return aTasks;
}

// Run() looks the kind up with at(), which throws for one that isn't in the table.
bool Errands::KnowsDeedFor(const QuestTask& task) { return honest::kaDeeds.contains(task.m_iTaskType); }

bool Errands::Run(Plan& plan)
{
	// Kept to tell whether a deed has replaced the house; the tasks still in the list are then
	// left for the next call.
	const Weak<House> house = &TheHouse();
	bool bAny = false;
	for (const Ref<QuestTask>& task : OpenTasks()) {
		// The deed for an earlier task may have finished this one as well.
		if (task->IsDone())
			continue;
		const std::string sWhyNot = Plan::Try([&] { honest::kaDeeds.at(task->m_iTaskType)(plan, *task); });
		plan.m_Diary.NoteObstacle(*task, sWhyNot);
		bAny |= sWhyNot.empty();
		if (house.get() != &TheHouse()) // after a visit all is loaded anew
			break;
	}
	return bAny;
}

void Errands::SkipWhatPays(Plan& plan)
{
	// A copy, because skipping the last task of a page can change the list of active quests.
	for (const Ref<QuestGroup>& quest : std::vector(Quests().GetActiveQuests())) {
		std::vector<Ref<QuestTask>> aLeft;
		for (QuestTask* pTask : quest->GetCurrentQuest()->GetTasks())
			if (!pTask->IsDone())
				aLeft.push_back(pTask);
		int iFee = 0;
		// One task without a price rules out the page; the sum is cut short there and isn't used.
		const bool bForSale = std::ranges::all_of(aLeft, [&](QuestTask* pTask) {
			const bool bHasPrice = pTask->CalculateQuestSkipFee() > 0;
			iFee += pTask->m_iSkipFee;
			return bHasPrice;
		});
		// Fees of 4 and 5 are paid for a reward of 10 jewels but not for one of 9. Each skip has
		// its own Try, so that one that fails doesn't stop the others.
		if (bForSale && iFee < quest->GetCurrentQuest()->questReward().jewelAmount)
			for (QuestTask* pTask : aLeft)
				Plan::Try([&] { Neighbourly(plan).Skip(*pTask); });
	}
}
