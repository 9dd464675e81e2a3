/*
 * Works out how a task stands from the house, the family, the objects and the inventory. Evaluate
 * asks IsMet, which picks the test by the task's kind, and stores the answer in m_bComplete. The
 * tests are not mere queries: many set the count shown to the player, and those for fillings,
 * servings and sales also move m_iVarCounter by comparing the present with what they remembered in
 * the task. They therefore depend on being called repeatedly, and CountDeeds runs them for that
 * effect alone.
 */
#include "goals/quest/tasks/TaskProgress.h"

#include "data/player/inventory/Inventory.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/grocer/StallSaleMenu.h"
#include "goals/minigames/Camera.h"
#include "goals/quest/tasks/QuestTask.h"
#include "platform/base/Number.h"
#include "screens/shop/furniture/FurnitureShop.h"
#include "world/character/Character.h"
#include "world/clothing/CostumeManager.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/furniture/FurnitureManager.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/House.h"
#include "world/object/RubbishManager.h"

namespace task_progress {

using Task = QuestTask;

FunctionalObject* Maker(int iType) { return FunctionalObjectManager::Instance()->GetFunctionalObject(iType); }

// Where a caller uses the number as a bool, one matching room is enough.
template <class Test> int CountRooms(Test test) { return std::ranges::count_if(TheHouse().GetRooms(), test); }

template <class Test> int CountPeopleWithBirthday(Test test)
{
	return std::ranges::count_if(FamilyManager::Instance()->GetAllPeople(), [&](const Person* pPerson) {
		// The test runs only for people with a valid date, so it may dereference GetDateOfBirth
		// without checking.
		return pPerson->GetDateOfBirth() && pPerson->GetDateOfBirth()->valid() && test(*pPerson);
	});
}

// The player sees the count beside the target.
bool Reaches(Task& task, int32_t iCount)
{
	// The assignment inside the comparison is what updates the shown count, so this has to run
	// even when the answer no longer matters.
	return (task.m_iCurrentCounter = iCount) >= task.m_iTargetVariable;
}

bool CountReached(Task& task) { return Reaches(task, task.m_iVarCounter); }

void CountOne(Task& task) { task.m_iVarCounter = ClampToInt32(int64_t(task.m_iVarCounter) + 1); }

bool Holds(Task& task, int32_t iItemOffset)
{
	return Reaches(task, Inventory::Instance()->GetNumItem(iItemOffset + task.m_iTargetItem));
}

// What an object holds when the task begins does not count: it has to be empty first.
bool CountFillings(Task& task, FunctionalObject* pObject)
{
	// The object is followed through two states. If it is full at the start, nothing counts; once
	// seen empty, it awaits a filling; when the wanted item is in it, the counter goes up by one
	// and the waiting ends. Later calls add nothing until it has been seen empty again. Without an
	// object the counter is only compared.
	if (pObject && !task.m_bAwaitsFilling)
		task.m_bAwaitsFilling = !pObject->HasConsumables();
	else if (pObject && pObject->HasConsumable(task.m_iTargetItem)) {
		task.m_bAwaitsFilling = false;
		CountOne(task);
	}
	return CountReached(task);
}

bool Stocked(Task& task)
{
	// What never runs out could never be stocked again.
	FunctionalObject* pObject = task.m_pTargetFunctionalObject;
	// The counter is set straight to the target, so CountFillings finds the task met whatever the
	// object holds.
	if (pObject && pObject->IsForeverMode() && !task.m_bComplete)
		task.m_iVarCounter = task.m_iTargetVariable;
	return CountFillings(task, pObject);
}

bool Served(Task& task)
{
	constexpr int kiMealSlot = 1;
	FunctionalObject* pTable = task.m_pTargetFunctionalObject;
	const bool bOnTable = pTable && pTable->HasConsumable(task.m_iTargetItem, kiMealSlot);
	// Only the step from no meal to meal counts: on three calls that find the table empty, laid
	// and still laid, one is added, on the second. The exchange stands first so that the state is
	// remembered even when nothing is counted.
	if (!std::exchange(task.m_bServingCounted, bOnTable) && bOnTable && !task.m_bComplete)
		CountOne(task);
	return CountReached(task);
}

bool Sold(Task& task)
{
	// The stall's own count starts anew now and then.
	const int32_t iSold = TaskProgress::SoldAtStall(task.m_iTargetItem);
	// m_iOriginalVariable serves as the stall's count at the last look. Going from 4 to 6 adds 2;
	// if the stall then starts anew and shows 1, the difference of -5 becomes 0 and 1 is
	// remembered, so a later 3 adds 2 again.
	const int32_t iMore = std::max(iSold - std::exchange(task.m_iOriginalVariable, iSold), 0);
	task.m_iVarCounter = ClampToInt32(int64_t(task.m_iVarCounter) + iMore);
	return CountReached(task);
}

bool Furnished(Task& task)
{
	const int iCount = TaskProgress::CountFurniture(task);
	// The shown count stops at the target, so five pieces for a target of 3 show as 3. The last
	// condition keeps a target of 0 from being met with no piece at all.
	return Reaches(task, std::min(iCount, task.m_iTargetVariable)) && iCount > 0;
}

bool Redecorated(Task& task, int (Room::*pDecor)() const, int iDefault)
{
	// What is being tried out is not bought yet.
	if (FurnitureShop::Instance()->isPlacingNewItem())
		return false;
	// The target of a task that shows no count is its room's old decor.
	if (task.m_bCounterDisabled)
		return task.m_pTargetRoom && (task.m_pTargetRoom.get()->*pDecor)() != task.m_iTargetVariable;
	return Reaches(
		task, CountRooms([&](const Room* p) { return p->IsFamilyRoom() && (p->*pDecor)() != iDefault; }));
}

bool Dressed(Task& task)
{
	const Person* pPerson = task.m_pTargetPerson;
	// WornBy dereferences the character, so a person without one has to be turned away here.
	if (!pPerson || !pPerson->GetCharacter() || GameMain::Instance()->AvatarEditorRunning())
		return false;
	const int32_t iWorn = TaskProgress::WornBy(*pPerson, task.m_iTargetVariable);
	if (task.m_iTargetItem != Task::kiAnyItem)
		return iWorn == task.m_iTargetItem;
	// Any change will do, except to -1, which is what WornBy gives for a headwear value of 0.
	// Taking a hat off is therefore no change of clothes.
	return iWorn != task.m_iOriginalVariable && iWorn != -1;
}

bool IsMet(Task& task)
{
	const int32_t iTarget = task.m_iTargetVariable;
	const Room* pRoom = task.m_pTargetRoom;
	FunctionalObject* pObject = task.m_pTargetFunctionalObject;

	// Conditions that return a count are met when it is not zero. A new kind needs a case here
	// unless its deeds set m_bComplete directly, as the default answers false.
	switch (task.m_iTaskType) {
	// Rooms.
	case Task::kiQuestTaskTypeBuildRoom:
		return pRoom && pRoom->IsBuilt();
	case Task::kiQuestTaskTypeAddFamilyRoom:
		// One is added to the number of built rooms, so a target of 3 is met by two of them.
		return TheHouse().GetNumConstructedFamilyRooms(false) + 1 >= iTarget;
	case Task::kiQuestTaskTypeUpgradeRoom:
		return CountRooms([&](const Room* p) { return p->IsFamilyRoom() && p->m_iUpgradeLevel >= iTarget; });
	case Task::kiQuestTaskTypeRoomValue:
		return CountRooms([&](const Room* p) { return p->GetRentalValue(true) >= iTarget; });
	case Task::kiQuestTaskTypeTidyRoom:
		return pRoom && !pRoom->HasRubbish();
	case Task::kiQuestTaskTypeTidy:
		return Reaches(task, TaskProgress::DirtCleanedFor(task));
	case Task::kiQuestTaskTypeRenameHouse:
		return TheHouse().houseName() != House::ksDefaultHouseName;

	// Furniture.
	case Task::kiQuestTaskTypeBuyFurniture:
		return Furnished(task);
	case Task::kiQuestTaskTypePlaceFurniture: // or its placing was reported
		// The room is checked first because CountFurniture takes a missing target room to mean the
		// whole house.
		return pRoom && TaskProgress::CountFurniture(task) > 0;
	case Task::kiQuestTaskTypeOwnXFurniture:
		return Reaches(task, FurnitureManager::Instance()->GetNumberOfOwnedFurnitureFamilyRooms());
	case Task::kiQuestTaskTypeChangeWallpaper:
		return Redecorated(task, &Room::GetWallpaper, Room::kiDefaultWallpaper);
	case Task::kiQuestTaskTypeChangeFloor:
		return Redecorated(task, &Room::GetFlooring, Room::kiDefaultFlooring);

	// People.
	case Task::kiQuestTaskTypeAddFamilyMember:
		// This kind can lapse, so a plain false while the editor runs would undo a finished task.
		// The last answer is repeated instead.
		return GameMain::Instance()->AvatarEditorRunning()
				   ? task.m_bComplete
				   : FamilyManager::Instance()->GetTotalNumPeople() >= iTarget;
	case Task::kiQuestTaskTypeBirthdayData:
		// One person with a birthday who is not a house owner is enough. The next kind counts
		// owners too and needs as many as its target.
		return CountPeopleWithBirthday([](const Person& person) { return !person.GetIsHouseOwner(); });
	case Task::kiQuestTaskTypeCompleteProfile:
		return Reaches(task, CountPeopleWithBirthday([](const Person&) { return true; }));
	case Task::kiQuestTaskTypeMemberEra:
		return CountPeopleWithBirthday([&](const Person& p) { return p.GetDateOfBirth()->year() < iTarget; });
	case Task::kiQuestTaskTypeChangeClothes:
		return Dressed(task);

	// Working objects.
	case Task::kiQuestTaskTypeUpgradeFunctionalItem:
		return pObject && pObject->GetUpgradeLevel() >= iTarget;
	case Task::kiQuestTaskTypeStock:
		return Stocked(task);
	case Task::kiQuestTaskTypeServeOven:
		return Served(task);
	case Task::kiQuestTaskTypeCook:
	case Task::kiQuestTaskTypeCraft:
		return CountFillings(task, pObject);
	case Task::kiQuestTaskTypePress:
		return CountFillings(task, Maker(FunctionalObjectManager::kiFuncitonalObjectPress));
	case Task::kiQuestTaskTypeHive:
		return CountFillings(task, Maker(FunctionalObjectManager::kiFunctionalObjectBeeHive));

	// Goods.
	case Task::kiQuestTaskTypePlant:
	case Task::kiQuestTaskTypeHarvest:
	// These counters are moved by the reports to QuestTask, so here they are only compared.
	case Task::kiQuestTaskTypeCraftGift:
	case Task::kiQuestTaskTypeCraftGiftSewing:
		return CountReached(task);
	case Task::kiQuestTaskTypeStallSale:
		return Sold(task);
	case Task::kiQuestTaskTypeRequest:
		return Holds(task, InventoryItem::kiRequestItemOffset);
	case Task::kiQuestTaskTypeInventory:
		return Holds(task, InventoryItem::kiMiscOffset);

	// Out and about.
	case Task::kiQuestTaskTypeTakePicture:
		return Camera::Instance()->bPictureTakenThisSession;
	case Task::kiQuestTaskTypeVisitNeighbour:
		return GameMain::Instance()->neighbourVisitID() == task.m_sTargetString;

	default: // using furniture is reported
		return false;
	}
}

} // namespace task_progress

void TaskProgress::Evaluate(QuestTask& task)
{
	// What is done stays done, but people can move out again.
	const bool bCanLapse = task.m_iTaskType == QuestTask::kiQuestTaskTypeMemberEra ||
						   task.m_iTaskType == QuestTask::kiQuestTaskTypeAddFamilyMember;
	// IsMet has to stand first. Behind the stored completion it would be skipped once the task is
	// done, and the counts would stop being updated. For the two kinds that can lapse, its answer
	// alone decides.
	task.m_bComplete = task_progress::IsMet(task) || (task.m_bComplete && !bCanLapse);
}

// The answer is dropped on purpose: only the counters move, and completion waits for the next
// Evaluate.
void TaskProgress::CountDeeds(QuestTask& task) { task_progress::IsMet(task); }

int TaskProgress::CountFurniture(const QuestTask& task)
{
	int iCount = 0;
	for (const Room* pRoom : TheHouse().GetRooms())
		if (!task.m_pTargetRoom || pRoom == task.m_pTargetRoom)
			iCount += std::ranges::count_if(pRoom->GetFurniture(), [&](const FurnitureObject* pPiece) {
				const bool bOnTrial = !pPiece->m_bShouldSave;
				// Pieces in storage and pieces still on trial do not count, so neither can finish
				// a task.
				return !pPiece->m_bStored && !bOnTrial && task.IsAboutPiece(pPiece->m_Settings);
			});
	return iCount;
}

int32_t TaskProgress::DirtCleanedFor(const QuestTask& task)
{
	// With a counter of 4 from before, 10 cleaned by now and 7 at the start, the result is 4 + 10
	// - 7 = 7. The counter itself is not changed, so this can be called any number of times.
	return ClampToInt32(int64_t(task.m_iVarCounter) + RubbishManager::Instance()->GetNumDirtCleaned() -
						task.m_iOriginalVariable);
}

int32_t TaskProgress::SoldAtStall(int32_t iItem)
{
	auto* pStall = dynamic_cast<StallSaleMenu*>(GetMenu(StallSaleMenu::ksName));
	// If the menu is not there or is of another type, the cast gives null and nothing counts as
	// sold.
	return pStall ? pStall->GetNumItemsSoldOfType(iItem) : 0;
}

int32_t TaskProgress::WornBy(const Person& person, int32_t iSlot)
{
	// The person must have a character. Both thighs share one garment and both feet one pair of
	// shoes, so either side gives the same answer, and an unknown slot gives 0.
	const Appearance& looks = person.GetCharacter()->GetAppearance();
	switch (iSlot) {
	case CostumeManager::kiFullCostume:
		return looks.iFullCostume;
	case Character::kiBoneHair:
		return looks.iHairStyle;
	case Character::kiBoneBody:
		return looks.iUpperBody;
	case Character::kiBoneLeftThigh:
	case Character::kiBoneRightThigh:
		return looks.iLowerBody;
	case Character::kiBoneHeadWear:
		// Headwear is stored one higher than the number that tasks compare with: 5 becomes 4, and
		// 0 becomes -1.
		return looks.iHeadWear - 1;
	case Character::kiBoneLeftFoot:
	case Character::kiBoneRightFoot:
		return looks.iShoes;
	}
	return 0;
}
