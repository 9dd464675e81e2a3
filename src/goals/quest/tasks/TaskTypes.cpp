/*
 * Turns a row of the tasks' table into the targets of a QuestTask. TaskType::Named finds the row's
 * word in kaTypes, and Aim fills the task with the general values before it calls that entry's own
 * function, which may replace them. Those functions look up rooms, objects, people and items in
 * the running game, and return false when something needed is missing. Some also note how things
 * stand at that moment, for progress to be compared with. The order matters in several of them,
 * since a later step reads or overwrites what an earlier one stored.
 */
#include "goals/quest/tasks/TaskTypes.h"

#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GoodsKinds.h"
#include "data/tables/SharedQuestItem.h"
#include "data/tables/catalogues/AssetCatalogues.h"
#include "data/tables/catalogues/FurnitureSettings.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestData.h"
#include "goals/quest/tasks/TaskProgress.h"
#include "screens/shop/furniture/TypedTileStats.h"
#include "world/character/Character.h"
#include "world/clothing/CostumeManager.h"
#include "world/family/Person.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/furniture/FurnitureManager.h"
#include "world/house/House.h"
#include "world/object/RubbishManager.h"

namespace task_types {

using Task = QuestTask;
using Row = const TaskRow&;
using Item = InventoryItem;

// ---- Rooms and furniture

bool NamedRoom(Task& task, Row row) { return (task.m_pTargetRoom = TheHouse().GetRoomByName(row.sObject)); }

// An absent owner is tested before it is used, and an owner without a room makes the assignment
// itself come out false.
bool OwnersRoom(Task& task, Row row) { return row.pOwner && (task.m_pTargetRoom = row.pOwner->GetRoom()); }

bool OwnersMess(Task& task, Row row)
{
	if (!OwnersRoom(task, row))
		return false;
	// A task that is being restored had its rubbish spawned when it was first set; doing it again
	// would add more on each load.
	if (!row.bRestoring)
		task.m_pTargetRoom->SpawnInitialRubbish();
	return true;
}

bool DirtFromNowOn(Task& task, Row)
{
	// The count as it stands now, so that dirt cleaned before the task can be told from dirt
	// cleaned after it.
	task.m_iOriginalVariable = RubbishManager::Instance()->GetNumDirtCleaned();
	return true;
}

// The parameter is the Room getter to read, for wallpaper or for flooring. Its present value
// replaces the 0 that Aim stored, so that a change can be noticed later.
template <auto pDecor> bool OwnersDecor(Task& task, Row row)
{
	if (!OwnersRoom(task, row))
		return false;
	task.m_iTargetVariable = (task.m_pTargetRoom.get()->*pDecor)();
	return true;
}

bool Category(Task& task, Row row)
{
	// The category is the task's target string, which TaskSkipFee also uses to find the cheapest
	// piece or the right rest timer.
	task.m_sTargetString = row.sVariable2;
	task.m_sQuestIcon = TypedTileStats::IconOf(row.sVariable2) + Task::ksCustomIcon;
	return true;
}

bool CategoryForOwner(Task& task, Row row) { return Category(task, row) && OwnersRoom(task, row); }

bool CategoryAndPrice(Task& task, Row row)
{
	// Variable1 is a price here, not a number of pieces. Its type is marked Other, so Aim leaves
	// m_iTargetVariable at 0 and the price travels in m_iTargetItem.
	task.m_iTargetItem = row.iVariable1;
	return Category(task, row);
}

bool PieceForOwner(Task& task, Row row)
{
	// Variable2 names the piece and Variable1 its category. An unknown piece is refused before the
	// targets are written.
	const FurnitureSettings* pPiece =
		FurnitureManager::Instance()->GetSettingsFromName(row.sVariable2, row.sVariable1);
	if (!pPiece)
		return false;
	task.m_sTargetString = row.sVariable1;
	task.m_iTargetFurnitureID = pPiece->m_index;
	task.m_sQuestIcon = pPiece->m_thumbName + Task::ksCustomIcon;
	return OwnersRoom(task, row);
}

// ---- Goods, and what makes them

// The task is about an item of the table that begins at that inventory id.
template <int32_t iOffset> bool Goods(Task& task, Row row)
{
	// Taking off the offset turns an inventory id into a row of its own table: with an offset of
	// 100, id 103 becomes row 3. An offset of 0 keeps the full id for callers that still need it.
	task.m_iTargetItem = Inventory::Instance()->GetItemIndex(row.sVariable2) - iOffset;
	task.m_sQuestIcon = Inventory::Instance()->GetItemImageIcon(row.sVariable2) + Task::ksCustomIcon;
	return true;
}

// Makes the inventory id of the task's item its row. None for what isn't goods.
const GoodsKind* CountInItsTable(Task& task)
{
	// The kind must be found from the full id, before the subtraction. When there is none, the id
	// stays as it was.
	const GoodsKind* pGoods = GoodsKind::Of(task.m_iTargetItem);
	if (pGoods)
		task.m_iTargetItem -= pGoods->iFirstItem;
	return pGoods;
}

// Where they grow or are made.
Room* PlaceOf(const GoodsKind& goods)
{
	// Crops, tree crops and metals belong to fixed rooms. Other goods are traced to the object
	// that makes them, and to the room where it stands.
	constexpr std::pair<int32_t, int> kaGrounds[] = {{Item::kiCropOffset, House::m_iGardenID},
													 {Item::kiTreeCropOffset, House::m_iOrchardID},
													 {Item::kiMetalOffset, House::m_iCavesRoomID}};
	for (auto [iFirstItem, iRoom] : kaGrounds)
		if (iFirstItem == goods.iFirstItem)
			return TheHouse().GetRoomByID(iRoom);
	const FunctionalObject* pMaker = FunctionalObjectManager::Instance()->GetMakerOf(goods.iFirstItem);
	return pMaker ? pMaker->GetRoom() : nullptr;
}

bool Produce(Task& task, Row row)
{
	// The full inventory id is needed to find the kind of goods, so the offset comes off in the
	// next step and not here.
	Goods<0>(task, row);
	const GoodsKind* pGoods = CountInItsTable(task);
	return pGoods && (task.m_pTargetRoom = PlaceOf(*pGoods));
}

bool Crop(Task& task, Row row)
{
	// Planting is possible in the garden and the orchard, so goods from the caves or from a maker
	// are refused. Produce has to succeed first, or there would be no room to ask for its id.
	return Produce(task, row) && (task.m_pTargetRoom->GetRoomID() == House::m_iGardenID ||
								  task.m_pTargetRoom->GetRoomID() == House::m_iOrchardID);
}

bool Handiwork(Task& task, Row row)
{
	Goods<0>(task, row);
	// The maker is looked up by the full inventory id; CountInItsTable must come after it, since
	// it changes m_iTargetItem to a row.
	task.m_pTargetFunctionalObject = FunctionalObjectManager::Instance()->GetMakerOf(task.m_iTargetItem);
	return task.m_pTargetFunctionalObject && CountInItsTable(task);
}

bool NamedObject(Task& task, Row row)
{
	return (task.m_pTargetFunctionalObject =
				FunctionalObjectManager::Instance()->GetFunctionalObjectFromID(row.sObject));
}

// Appliances and critters have icons by their own names.
void ShowIconOf(Task& task, const std::string& sName) { task.m_sQuestIcon = "quest_" + sName + ".png"; }

bool ObjectToUpgrade(Task& task, Row row)
{
	// The icon comes from the object's id in the row, so no object is needed to choose it.
	ShowIconOf(task, row.sObject);
	return NamedObject(task, row);
}

bool Critter(Task& task, Row row)
{
	// Goods sets an icon of its own, so ShowIconOf has to follow it to have the last word.
	Goods<Item::kiMiscOffset>(task, row);
	ShowIconOf(task, row.sVariable2);
	return true;
}

// The object is the one that cooks, and the item is stored as a row of the meals, which the skip
// fee passes on as a recipe.
bool Meal(Task& task, Row row) { return NamedObject(task, row) && Goods<Item::kiMealOffset>(task, row); }

bool Supply(Task& task, Row row)
{
	task.m_iTargetItem = Task::kiAnyItem;
	if (!NamedObject(task, row))
		return false;
	// "-1" in the table accepts whatever is stocked, so the target stays kiAnyItem. Any other name
	// must be known to the object, or the row fails.
	if (row.sVariable2 == "-1")
		return true;
	task.m_iTargetItem = task.m_pTargetFunctionalObject->GetStockIndexFromID(row.sVariable2);
	if (task.m_iTargetItem < 0)
		return false;
	task.m_sQuestIcon = task.m_pTargetFunctionalObject->GetStockItemIconFromIndex(task.m_iTargetItem);
	return true;
}

bool SalesFromNowOn(Task& task, Row row)
{
	// The item keeps its full inventory id. It is stored first because the starting figure for
	// sales is read for that very item.
	task.m_iTargetItem = Inventory::Instance()->GetItemIndex(row.sVariable2);
	task.m_iOriginalVariable = TaskProgress::SoldAtStall(task.m_iTargetItem);
	return true;
}

bool SharedItem(Task& task, Row row)
{
	const SharedQuestItem* pItem = Inventory::Instance()->GetSharedQuestItemByName(row.sObject);
	if (!pItem)
		return false;
	// With 3 wanted the text reads "Acquire 3" and the plural name; with 1 or less it has the
	// singular and no number. It replaces the text that Aim took from the row.
	const std::string sWanted =
		row.iVariable1 > 1 ? std::to_string(row.iVariable1) + " " + pItem->itemNamePlural : pItem->itemName;
	task.SetText("Acquire " + sWanted, nullptr);
	task.m_iTargetItem = pItem->editorIndex;
	task.m_sTargetString = pItem->itemName;
	task.m_sQuestIcon = pItem->imageString;
	return true;
}

// ---- Clothes

struct Slot
{
	// A bone or kiFullCostume; Look searches by it. Left and right limbs have entries of their own
	// that lead to the same category, so a row may name either side.
	int iSlot;
	const char* sCategory;
	bool bIsFolder; // of several pictures
	const char* sAnythingNew;
};

constexpr Slot kaSlots[] = {
	{Character::kiBoneBody, "Upper", true, "quest_clothes.png"},
	{Character::kiBoneLeftThigh, "Lower", true, "quest_trousers.png"},
	{Character::kiBoneRightThigh, "Lower", true, "quest_trousers.png"},
	{CostumeManager::kiFullCostume, "Costumes", true, "quest_clothes.png"},
	{Character::kiBoneLeftFoot, "Shoes", false, "quest_shoes.png"},
	{Character::kiBoneRightFoot, "Shoes", false, "quest_shoes.png"},
	{Character::kiBoneHair, "Hair", false, "quest_hair.png"},
	{Character::kiBoneHeadWear, "HeadWear", false, "quest_hat.png"},
};

// Empty for a piece that does not exist.
std::string ThumbOfClothing(const Slot& slot, int iRow, int iGender)
{
	// The catalogue's categories are named by gender and kind together, such as "MaleUpper" or
	// "FemaleShoes".
	const std::string sGender = iGender == Person::kiGenderMale ? "Male" : "Female";
	const AssetCategory* pClothes = AssetCatalogues::Instance()->GetCategory(sGender + slot.sCategory);
	// Just the upper end is checked here; Look raises a negative row to 0 before it calls.
	if (!pClothes || iRow >= pClothes->GetNumAssets())
		return "";
	std::string sPath = pClothes->GetAssetByIndex2(iRow, !slot.bIsFolder);
	// A folder "a/shirt" gives "a/shirt/thumbs/thumb.png", while a single picture "a/b.png" gives
	// "a/thumbs/b.png". Without a slash, rfind returns npos, and adding 1 wraps it to 0, so
	// "thumbs/" goes in front.
	return slot.bIsFolder ? sPath + "/thumbs/thumb.png" : sPath.insert(sPath.rfind('/') + 1, "thumbs/");
}

bool Look(Task& task, Person* pPerson, int iRow)
{
	// Aim has already put Variable1 here, which holds the slot. That works because both clothing
	// types are marked Threshold; marked Other, they would find 0.
	const int iSlot = task.m_iTargetVariable;
	const Slot* pSlot = std::ranges::find(kaSlots, iSlot, &Slot::iSlot);
	if (!pPerson || pSlot == std::end(kaSlots))
		return false;
	// For any new look there is no row to show, so the first one stands in, and its thumb just
	// proves that the category has something to wear.
	const std::string sThumb = ThumbOfClothing(*pSlot, std::max(iRow, 0), pPerson->GetGender());
	task.m_pTargetPerson = pPerson;
	task.m_iTargetItem = iRow;
	if (iRow == Task::kiAnyItem) {
		// What the person wears now, so that a different choice can be recognised.
		task.m_iOriginalVariable = TaskProgress::WornBy(*pPerson, iSlot);
		task.m_sQuestIcon = pSlot->sAnythingNew;
	} else {
		// The comparison adds 1 for a full costume and 0 for other slots: costume row 0 is stored
		// as 1. ToDress in TaskSkipFee.cpp takes it off again, so the two must change together.
		task.m_iTargetItem += iSlot == CostumeManager::kiFullCostume; // these are worn counting from 1
		task.m_sQuestIcon = sThumb + Task::ksCustomIcon;
	}
	// An empty thumb means that the piece is not in the catalogue, and the task fails although its
	// fields are already filled.
	return !sThumb.empty();
}

bool PlayersLook(Task& task, Row) { return Look(task, HouseOwner(), Task::kiAnyItem); }

bool SomebodysLook(Task& task, Row row)
{
	// A person is found for the quest's owner or a random relative. Any other word, or a quest
	// without an owner, leaves none, and the house owner is dressed instead.
	Person* pPerson = row.sObject == "QuestOwner" ? row.pOwner : nullptr;
	if (row.sObject == "RandomFemale" || row.sObject == "RandomMale") {
		const int iGender = row.sObject == "RandomMale" ? Person::kiGenderMale : Person::kiGenderFemale;
		// Without a relative of that gender the row fails, rather than falling back on the house
		// owner.
		if (!(pPerson = row.page.GetRandomRelative(iGender, row.pOwner)))
			return false;
	}
	// Sets the text again, as Aim used the quest's owner for it and the person chosen here may be
	// another.
	task.SetText(row.sText, pPerson);
	return Look(task, pPerson ? pPerson : HouseOwner(), row.iVariable2);
}

// ---- The friends bar, which a small screen keeps folded away

bool FriendsBarIsFolded() { return GameConfig::SCREEN_H < 768; }

bool Neighbour(Task& task, Row row)
{
	task.m_sTargetString = row.sVariable1;
	// This hint is a default: a HelpText in the row replaces it when Aim finishes.
	if (FriendsBarIsFolded())
		task.m_sHelpTextString = "Touch the expand button on the bottom left of your screen to bring up the "
								 "Friends bar, then touch Nessa's icon.";
	return true;
}

bool Photo(Task& task, Row)
{
	if (FriendsBarIsFolded())
		task.m_sHelpTextString =
			"To take a photo, touch the expand button on the bottom left of your screen to "
			"bring up the Friends bar, then touch the camera icon.";
	return true;
}

using enum TaskType::Target;

// clang-format off
constexpr TaskType kaTypes[] = {
//	 "TaskType"                  kind                                        target     aimed at
	{"BuildRoom",                Task::kiQuestTaskTypeBuildRoom,             Other,     NamedRoom, "quest_door.png"},
	{"ConstructRoom",            Task::kiQuestTaskTypeAddFamilyRoom,         Threshold, nullptr, "quest_door.png"},
	{"UpgradeRoom",              Task::kiQuestTaskTypeUpgradeRoom,           Threshold, nullptr, "quest_door.png"},
	{"RoomValue",                Task::kiQuestTaskTypeRoomValue,             Threshold, nullptr, "hud/stats/pig.pngIS_CUSTOM"},
	{"Tidy",                     Task::kiQuestTaskTypeTidyRoom,              Other,     OwnersMess, "quest_dirt.png"},
	{"GeneralTidy",              Task::kiQuestTaskTypeTidy,                  Count,     DirtFromNowOn, "quest_dirt.png"},
	{"RenameHouse",              Task::kiQuestTaskTypeRenameHouse,           Other,     nullptr, "hud/houseIcon.pngIS_CUSTOM"},

	{"BuyFurniture",             Task::kiQuestTaskTypeBuyFurniture,          Count,     Category},
	{"BuyFurnitureForPerson",    Task::kiQuestTaskTypeBuyFurniture,          Count,     CategoryForOwner},
	{"PurchaseFurnitureOfValue", Task::kiQuestTaskTypeBuyFurniture,          Other,     CategoryAndPrice},
	{"NumFurniture",             Task::kiQuestTaskTypeOwnXFurniture,         Count,     nullptr, "quest_furniture.png"},
	{"PlaceFurniture",           Task::kiQuestTaskTypePlaceFurniture,        Other,     PieceForOwner},
	{"FurnitureInteraction",     Task::kiQuestTaskTypeInteractFurniture,     Other,     Category},
	{"ChangeWallPaper",          Task::kiQuestTaskTypeChangeWallpaper,       Count,     nullptr, "quest_wallpaper.png"},
	{"ChangeWallPaperWithRoom",  Task::kiQuestTaskTypeChangeWallpaper,       Other,     OwnersDecor<&Room::GetWallpaper>, "quest_wallpaper.png"},
	{"ChangeFloor",              Task::kiQuestTaskTypeChangeFloor,           Count,     nullptr, "quest_floor.png"},
	{"ChangeFlooringWithRoom",   Task::kiQuestTaskTypeChangeFloor,           Other,     OwnersDecor<&Room::GetFlooring>, "quest_floor.png"},

	{"FamilyMember",             Task::kiQuestTaskTypeAddFamilyMember,       Threshold, nullptr, "quest_family.png"},
	{"BirthdayData",             Task::kiQuestTaskTypeBirthdayData,          Other,     nullptr, "birthday_cake.png"},
	{"CompleteProfile",          Task::kiQuestTaskTypeCompleteProfile,       Count,     nullptr, "birthday_cake.png"},
	{"MemberEra",                Task::kiQuestTaskTypeMemberEra,             Threshold, nullptr, "birthday_cake.png"},
	{"ChangeYourAppearance",     Task::kiQuestTaskTypeChangeClothes,         Threshold, PlayersLook},
	{"ChangeAppearance",         Task::kiQuestTaskTypeChangeClothes,         Threshold, SomebodysLook},

	{"UpgradeFunctionalItem",    Task::kiQuestTaskTypeUpgradeFunctionalItem, Threshold, ObjectToUpgrade},
	{"Stock",                    Task::kiQuestTaskTypeStock,                 Count,     Supply},
	{"Cook",                     Task::kiQuestTaskTypeCook,                  Count,     Meal},
	{"ServeCook",                Task::kiQuestTaskTypeServeOven,             Count,     Meal},
	{"Press",                    Task::kiQuestTaskTypePress,                 Count,     Goods<Item::kiPressOffset>},
	{"Hive",                     Task::kiQuestTaskTypeHive,                  Count,     Goods<Item::kiHiveOffset>},
	{"Craft",                    Task::kiQuestTaskTypeCraft,                 Count,     Handiwork},

	{"Plant",                    Task::kiQuestTaskTypePlant,                 Count,     Crop},
	{"Harvest",                  Task::kiQuestTaskTypeHarvest,               Count,     Produce},
	{"StallSale",                Task::kiQuestTaskTypeStallSale,             Count,     SalesFromNowOn, "quest_item_stall.png"},
	{"Gift",                     Task::kiQuestTaskTypeCraftGift,             Count,     Goods<Item::kiCraftingOffset>},
	{"GiftSewing",               Task::kiQuestTaskTypeCraftGiftSewing,       Count,     Goods<Item::kiSewingOffset>},
	{"Inventory",                Task::kiQuestTaskTypeInventory,             Count,     Critter},
	{"Request",                  Task::kiQuestTaskTypeRequest,               Count,     SharedItem},
	{"WallRequest",              Task::kiQuestTaskTypeRequest,               Count,     SharedItem},

	{"VisitFriend",              Task::kiQuestTaskTypeVisitNeighbour,        Other,     Neighbour, "quest_door.png"},
	{"TakePhoto",                Task::kiQuestTaskTypeTakePicture,           Other,     Photo, "hud/camera_icon.pngIS_CUSTOM"},
};
// clang-format on

} // namespace task_types

// A missing cell reads as an empty string, since that is what pugixml's child_value returns. The
// page is kept by reference, so it must outlive the row.
TaskRow::TaskRow(pugi::xml_node row, QuestData& page, Person* pOwner, bool bRestoring)
	: sText(row.child_value("Text")),
	  sObject(row.child_value("Object")),
	  sVariable1(row.child_value("Variable1")),
	  sVariable2(row.child_value("Variable2")),
	  sHelpText(row.child_value("HelpText")),
	  iVariable1(Xml::Int(row, "Variable1")),
	  iVariable2(Xml::Int(row, "Variable2")),
	  page(page),
	  pOwner(pOwner),
	  bRestoring(bRestoring)
{}

const TaskType* TaskType::Named(std::string_view sName)
{
	// Compares whole words with regard to case. The result points into the constant table, so it
	// stays valid and must not be deleted.
	const TaskType* pType = std::ranges::find(task_types::kaTypes, sName, &TaskType::sName);
	return pType == std::end(task_types::kaTypes) ? nullptr : pType;
}

bool TaskType::Aim(QuestTask& task, const TaskRow& row) const
{
	// General values go in first, because the aim function may replace the text, the icon and the
	// target variable.
	task.SetText(row.sText, row.pOwner);
	task.m_sQuestIcon = sIcon;
	// For Other, Variable1 has a meaning of its own or none, so it is kept out of the target and
	// left to the aim function.
	task.m_iTargetVariable = eTarget == Other ? 0 : row.iVariable1;
	task.m_bCounterDisabled = eTarget != Count;
	// A failure can leave the task partly filled, so the caller has to heed the result. A type
	// without a function needs nothing from the house.
	if (aim && !aim(task, row)) {
		Trace(std::string("TaskType.Aim() : the house lacks what is needed for ") + sName + " " + row.sText);
		return false;
	}
	// Comes last so that the row's own help wins over a hint set by the aim function.
	if (!row.sHelpText.empty())
		task.m_sHelpTextString = row.sHelpText;
	return true;
}
