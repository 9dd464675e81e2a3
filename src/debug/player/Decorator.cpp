/*
 * Chooses furniture, wallpaper and flooring, and buys them in the shop by the taps of a player.
 * The methods for quests and Improve settle on a room and a row of the catalogue and pass both to
 * Buy. Buy checks the coins, walks there, clears a place if the room is full, finds the tile and
 * puts the piece down. Where a larger room is needed they call Builder::Upgrade instead, which in
 * turn calls CoverBareSurfaces. Whatever can't be done is thrown as a Hindrance.
 */
#include "debug/player/Decorator.h"

#include "data/player/PlayerStats.h"
#include "data/tables/catalogues/FurnitureSettings.h"
#include "debug/player/Attention.h"
#include "debug/player/Builder.h"
#include "debug/player/Hand.h"
#include "debug/player/Plan.h"
#include "engine/utility/MathsHelper.h"
#include "engine/utility/Vec2F.h"
#include "game/play/InPlay.h"
#include "goals/quest/tasks/QuestTask.h"
#include "screens/shop/browser/HudAssetBrowserTile.h"
#include "screens/shop/furniture/FurnitureShop.h"
#include "screens/shop/furniture/ShopHudAssetBrowser.h"
#include "screens/shop/furniture/TypedTileStats.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/functionalObject/producers/Press.h"
#include "world/furniture/Bed.h"
#include "world/furniture/FurnitureManager.h"
#include "world/furniture/FurnitureObject.h"
#include "world/furniture/RoomEditor.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"

#include <algorithm>

namespace honest {

// Upgrade levels count from 0, and a room that has reached this one isn't enlarged any more.
constexpr int kiLargestRoom = 2;

// Without a category it returns pieces of every kind. Stored pieces are left out, although the
// room's list still holds them.
std::vector<FurnitureObject*> Standing(const Room& room, const std::string& sCategory = "")
{
	std::vector<FurnitureObject*> aPieces;
	for (FurnitureObject* pPiece : room.GetFurniture())
		if (!pPiece->m_bStored && (sCategory.empty() || pPiece->GetCategory() == sCategory))
			aPieces.push_back(pPiece);
	return aPieces;
}

// The piece that brings least, of those that the shop sells and that aren't of that category.
static bool IsSleptIn(const FurnitureObject* pPiece)
{
	const auto* pBed = dynamic_cast<const Bed*>(pPiece);
	return pBed && pBed->Occupied();
}

FurnitureObject* PoorestPiece(const Room& room, const std::string& sSpared)
{
	const std::vector<std::string> aSold = FurnitureManager::GetFurnitureCategoryListForShop();
	std::vector<FurnitureObject*> aPieces = Standing(room);
	// Besides the spared category this keeps what the shop doesn't sell, a bed with somebody in it
	// and the room's only bed. The beds are counted in the room, not in the list that is being
	// thinned out.
	std::erase_if(aPieces, [&](const FurnitureObject* p) {
		return p->GetCategory() == sSpared || !std::ranges::count(aSold, p->GetCategory()) || IsSleptIn(p) ||
			   (p->GetCategory() == "Beds" && Standing(room, "Beds").size() == 1);
	});
	// An iterator is asked for, as the list may be empty by now, and the result is then null.
	const auto poorest = std::ranges::min_element(
		aPieces, {}, [](const FurnitureObject* p) { return p->m_Settings.m_rentalValue; });
	return poorest == aPieces.end() ? nullptr : *poorest;
}

} // namespace honest

Decorator::Rooms Decorator::FamilyRooms()
{
	Rooms aRooms = TheHouse().GetFamilyRoomsList();
	std::erase_if(aRooms, [](const Room* pRoom) { return !pRoom->IsBuilt(); });
	return aRooms;
}

int Decorator::FreePlaces(const Room& room)
{
	// Four places at level 0, eight at level 1 and twelve at level 2. Zero or less means full,
	// which is why callers compare with 0 instead of testing for equality.
	return 4 * (room.m_iUpgradeLevel + 1) - room.GetNumFurnitureInRoom();
}

Room& Decorator::RoomiestRoom()
{
	// Needs at least one built family room, since there is no largest element of an empty list.
	return *std::ranges::max(FamilyRooms(), {}, [](const Room* pRoom) { return FreePlaces(*pRoom); });
}

std::vector<const FurnitureSettings*> Decorator::OnSale(const std::string& sCategory)
{
	std::vector<const FurnitureSettings*> aRows;
	const TypedTileStats category = TypedTileStats::OfCategory(sCategory);
	// A category without subtypes is treated as its own single range. Rows above the player's
	// level or without a price in coins are passed over. The settings are fetched from the manager
	// by index, because the ranges end with this function and pointers into them would too.
	for (const TypedTileStats& range : category.subtypes.empty() ? std::vector{category} : category.subtypes)
		for (const FurnitureSettings& row : range.aRows)
			if (row.m_iLevelUnlocked <= honest::Level() && row.m_iCost > 0)
				aRows.push_back(FurnitureManager::Instance()->GetSettings(row.m_index, sCategory));
	return aRows;
}

const FurnitureSettings& Decorator::Cheapest(const std::string& sCategory, const Wish& wish)
{
	std::vector<const FurnitureSettings*> aRows = OnSale(sCategory);
	// An empty wish lets everything through.
	std::erase_if(aRows, [&](const FurnitureSettings* pRow) { return wish && !wish(*pRow); });
	if (aRows.empty())
		throw Hindrance{"at this level the shop sells no such " + sCategory + " for coins"};
	return *std::ranges::min(aRows, {}, &FurnitureSettings::m_iCost);
}

// ---- For quests

void Decorator::Furnish(const QuestTask& task)
{
	const std::string& sCategory = task.m_sTargetString;
	// The task's target item serves as the lowest price that counts.
	const FurnitureSettings& row =
		Cheapest(sCategory, [&](const FurnitureSettings& r) { return r.m_iCost >= task.m_iTargetItem; });
	Room* pRoom = task.m_pTargetRoom;
	if (!pRoom && sCategory == "Fireplaces")
		pRoom = std::ranges::max(FamilyRooms(), {}, [](const Room* p) {
			// Rooms with a fireplace score -1. Of the others the largest wins, and at the same
			// level one that is being upgraded: an idle room scores 2 at level 1 and 0 at level 0,
			// a level 0 room under upgrade 1.
			return honest::Standing(*p, "Fireplaces").empty() ? 2 * p->m_iUpgradeLevel + p->m_bUpgrading : -1;
		});
	if (!pRoom)
		pRoom = std::ranges::max(FamilyRooms(), {}, [&](const Room* p) {
			// Pairs compare their first half first, so any room with a free place beats a full
			// one. Among equals the fewest pieces of the category win, -1 being more than -3. The
			// signed size is needed for the minus.
			return std::pair(FreePlaces(*p) > 0, -std::ssize(honest::Standing(*p, sCategory)));
		});
	// A fireplace needs a larger room, so this call only starts the upgrade and leaves the
	// purchase to a later one. If the upgrade is already under way, Upgrade throws.
	if (sCategory == "Fireplaces" && pRoom->m_iUpgradeLevel == 0)
		return Builder(m_Plan).Upgrade(*pRoom);
	Buy(row, *pRoom);
}

void Decorator::PlaceNamedPiece(const QuestTask& task)
{
	const auto isIt = [&](const FurnitureSettings& row) { return row.m_index == task.m_iTargetFurnitureID; };
	// The wish leaves a single row, but level and price still count, so a piece that isn't on sale
	// ends in a Hindrance.
	Buy(Cheapest(task.m_sTargetString, isIt), *task.m_pTargetRoom);
}

void Decorator::Redecorate(const QuestTask& task)
{
	const bool bWalls = task.m_iTaskType == QuestTask::kiQuestTaskTypeChangeWallpaper;
	const int iBare = bWalls ? Room::kiDefaultWallpaper : Room::kiDefaultFlooring;
	for (Room* pRoom : task.m_pTargetRoom ? Rooms{task.m_pTargetRoom} : FamilyRooms()) {
		const int iNow = bWalls ? pRoom->GetWallpaper() : pRoom->GetFlooring();
		const auto isNew = [=](const FurnitureSettings& row) {
			return row.m_index != iNow && row.m_index != iBare;
		};
		// A named room is redecorated whatever it has now. Otherwise the first room that is still
		// bare is taken, and one purchase ends the call.
		if (task.m_pTargetRoom || iNow == iBare)
			return Buy(Cheapest(bWalls ? "Wallpaper" : "Flooring", isNew), *pRoom);
	}
	// Reached only without a named room, when no built family room is bare any more.
	throw Hindrance{"too few family rooms are built"};
}

void Decorator::CoverBareSurfaces(Room& room)
{
	// The wall comes first and is a complete purchase, so it stays done if the floor then can't be
	// paid for.
	if (room.GetWallpaper() == Room::kiDefaultWallpaper)
		Buy(Cheapest("Wallpaper", [](auto& row) { return row.m_index != Room::kiDefaultWallpaper; }), room);
	if (room.GetFlooring() == Room::kiDefaultFlooring)
		Buy(Cheapest("Flooring", [](auto& row) { return row.m_index != Room::kiDefaultFlooring; }), room);
}

void Decorator::AddAnyPiece()
{
	if (Room& room = RoomiestRoom(); FreePlaces(room) > 0)
		return Buy(Cheapest("Chairs"), room);
	// Not even the roomiest room has a free place, so the least upgraded one is enlarged instead
	// of buying.
	Builder(m_Plan).Upgrade(*std::ranges::min(FamilyRooms(), {}, &Room::m_iUpgradeLevel));
}

void Decorator::UpgradeARoom(int iLevel)
{
	Builder(m_Plan).Upgrade(*std::ranges::max(FamilyRooms(), {}, [=](const Room* p) {
		// Prefers the room nearest to the goal. For level 2, a level 1 room under upgrade scores
		// 3, an idle one 2, and rooms that have reached the goal -1. Upgrade refuses a room that
		// is already being upgraded, so the plan waits for that one instead of paying for a
		// second.
		return p->m_iUpgradeLevel < iLevel ? 2 * p->m_iUpgradeLevel + p->m_bUpgrading : -1;
	}));
}

void Decorator::RaiseRent()
{
	Room& best = *std::ranges::max(FamilyRooms(), {}, [](const Room* p) { return p->GetRentalValue(true); });
	CoverBareSurfaces(best);
	// The 7 repeats the level that Builder::Upgrade asks for, and the two have to change together.
	// Below it a full room gets a better piece instead of a refusal.
	if (FreePlaces(best) <= 0 && best.m_iUpgradeLevel < honest::kiLargestRoom && honest::Level() >= 7)
		return Builder(m_Plan).Upgrade(best);
	// The purse is read only now, after the surfaces have been paid for.
	ImproveOnce(best, honest::Purse().GetNumCoins() / 2);
}

void Decorator::UseFurniture(const QuestTask& task)
{
	const std::string& sCategory = task.m_sTargetString;
	for (Room* pRoom : FamilyRooms())
		for (FurnitureObject* pPiece : honest::Standing(*pRoom, sCategory)) {
			auto* pBed = dynamic_cast<Bed*>(pPiece);
			// A bed with somebody ill in it is passed over, and the search goes on with the next
			// piece.
			if (pBed && pBed->ContainsIllPerson())
				continue;
			Attention::GoTo(*pRoom);
			AIController* pOwner = OwnersBody()->GetAIController();
			// Anything but a bed is used directly. With a bed the owner has to agree to sleep
			// before the ceremony follows.
			if (!pBed)
				pPiece->Interact();
			else if (pOwner->PlayerSleep(pBed))
				pBed->SleepCeremony();
			// 80 waits of 0.25 add up to 20, which gives the use time to take effect before the
			// call returns.
			for (int iFrame = 0; iFrame < 80; ++iFrame)
				Hand::Wait(0.25);
			return;
		}
	// Nothing usable stands anywhere, so a piece is bought now and used on a later call.
	Buy(Cheapest(sCategory), RoomiestRoom());
}

// ---- For its own sake

void Decorator::Improve()
{

	// Empty places come first, then a larger room, and only then the exchange of a piece. Each
	// call makes at most one of these steps and keeps part of the spare coins back.
	if (FreePlaces(RoomiestRoom()) > 0)
		return ImproveOnce(RoomiestRoom(), m_Plan.SpareCoins() / 2);
	for (Room* pRoom : FamilyRooms())
		if (pRoom->m_iUpgradeLevel < honest::kiLargestRoom && !pRoom->m_bUpgrading &&
			pRoom->GetUpgradeCost(pRoom->m_iUpgradeLevel) < m_Plan.SpareCoins())
			return Builder(m_Plan).Upgrade(*pRoom);
	// The list is taken once, so that the random index fits the list it was drawn for.
	const Rooms aRooms = FamilyRooms();
	ImproveOnce(*aRooms[MathsHelper::RandomInt(0, int(aRooms.size()) - 1)], m_Plan.SpareCoins() / 3);
}

// With the best piece within the budget, of a kind that the room has least of.
void Decorator::ImproveOnce(Room& room, int iBudget)
{
	constexpr double kfWorthAChange = 1.5;
	constexpr size_t kiOfAKind = 2;
	// With a free place nothing has to go, and any piece that brings rent will do. In a full room
	// the new one must bring more than 1.5 times the poorest: over 60 against 40. If nothing there
	// may go, the bar is 0 as well, but then MakeRoom throws during the purchase.
	const FurnitureObject* pPoorest = FreePlaces(room) > 0 ? nullptr : honest::PoorestPiece(room, "");
	const double fToBeat = pPoorest ? kfWorthAChange * pPoorest->m_Settings.m_rentalValue : 0;
	const FurnitureSettings* pBest = nullptr;
	auto worth = [&](const FurnitureSettings* p) {
		// The rent is divided by one more than the pieces of that kind in the room. A second piece
		// worth 60 counts as 30 and loses to a first of another kind worth 40.
		return p->m_rentalValue / (1.0 + honest::Standing(room, p->m_category).size());
	};
	for (const char* sCategory : {"Beds", "Sofas", "Armchairs", "Chairs", "Coffee_Tables", "Side_Tables",
								  "Toys", "Bookcases", "Dressers", "Clocks", "Paintings"})
		for (const FurnitureSettings* pRow : OnSale(sCategory))
			if (pRow->m_iCost <= iBudget && honest::Standing(room, sCategory).size() < kiOfAKind &&
				pRow->m_rentalValue > fToBeat && (!pBest || worth(pRow) > worth(pBest)))
				pBest = pRow;
	if (!pBest)
		throw Hindrance{"nothing better can be afforded"};
	Buy(*pBest, room);
}

// ---- In the shop

void Decorator::MakeRoom(Room& room, const std::string& sCategory)
{
	// Spares the category that is about to be bought, so the exchange doesn't take away a piece of
	// the same kind.
	FurnitureObject* pPiece = honest::PoorestPiece(room, sCategory);
	if (!pPiece)
		throw Hindrance{"the room is full"};
	RoomEditor* pEditor = RoomEditor::Instance();
	pEditor->EnableStoreMode();
	pEditor->PickObject(pPiece);
	pEditor->Exit();
	Attention::Settle();
}

void Decorator::Buy(const FurnitureSettings& row, Room& room)
{
	// Asked first, so that no piece is put into store for a purchase that can't be paid for.
	m_Plan.NeedCoins(row.m_iCost);
	Attention::GoTo(room);
	// Wallpaper and flooring take up no place, so they skip both this step and PutDown.
	if (!row.IsDecor() && FreePlaces(room) <= 0)
		MakeRoom(room, row.m_category);
	TapInShop(row);
	if (!row.IsDecor())
		PutDown(room);
	Hand::Press("YES");
	Attention::Settle();
}

void Decorator::TapInShop(const FurnitureSettings& row)
{
	const std::vector<std::string> aCategories = FurnitureManager::GetFurnitureCategoryListForShop();
	FurnitureShop* pShop = FurnitureShop::Instance();
	// The shop is entered by the category's position in its list, so the row's category has to be
	// in that list.
	pShop->Enter(int(std::ranges::find(aCategories, row.m_category) - aCategories.begin()));
	Hand::Wait();
	const std::vector<TypedTileStats> aRanges = TypedTileStats::OfCategory(row.m_category).subtypes;
	if (!aRanges.empty()) {
		// A category with subtypes opens on a tile for each of them. The tile is picked by the
		// subtype's position, which relies on both lists having the same order.
		const auto iRange =
			std::ranges::find(aRanges, row.m_type, &TypedTileStats::tileName) - aRanges.begin();
		Hand::Tap(*pShop->GetShopFront()->GetTiles().at(iRange)->getSprite());
	}
	// Turns the page after each one that lacks the tile, and only finding it ends the loop. The
	// tiles are copied because a tap may change the shop's own list while this one is still being
	// read.
	for (;; Hand::Press("next_1"))
		for (const Ref<HudAssetBrowserTile>& tile : std::vector(pShop->GetShopFront()->GetTiles()))
			if (tile->id == row.m_index) {
				const display::Point middle = Hand::MiddleOf(*tile->getSprite());
				Hand::TapAt(middle);
				// The second tap goes a quarter of the width to the left: on a tile 200 wide, 50
				// from its middle.
				if (tile->IsPickerMode()) // coins are on the left
					Hand::TapAt({middle.x - tile->GetSize().x / 4, middle.y});
				return;
			}
}

// On the first free place, from the rear wall forwards.
void Decorator::PutDown(Room& room)
{
	RoomEditor* pEditor = RoomEditor::Instance();
	if (!pEditor->HasPickedObject())
		throw Hindrance{"the shop doesn't hand the piece over"};
	for (int y = 100; y < Room::kiRoomHeight + 100; y += FurnitureObject::GRID_SIZE)
		for (int x = 100; x < room.GetRoomWidth(); x += FurnitureObject::GRID_SIZE) {
			// The room's own x is added because the editor's position isn't relative to the room.
			// The piece has to be moved before the collision checks, which judge it where it now
			// is.
			pEditor->MouseMoveHandler(Vec2F(x + room.x(), y));
			const FurnitureObject* pPiece = pEditor->GetPickedObject();
			if (!pPiece->CollidesWithFurniture() && !pPiece->CollidesWithRoomMarkers())
				return Hand::Press("CONFIRM");
		}
	// The wall is full; next time there will be a gap.
	const int iKind = pEditor->GetPickedObject()->GetObjectType();
	// Kind and category are read before CANCEL, while the editor still holds the piece.
	const std::string sCategory = pEditor->GetPickedObject()->GetCategory();
	Hand::Press("CANCEL");
	Attention::Settle();
	pEditor->EnableStoreMode();
	// Stores one piece of the same object type, which is what competes for the place, but never
	// one of the category just being bought.
	for (FurnitureObject* pOther : honest::Standing(room))
		if (pOther->GetObjectType() == iKind && pOther->GetCategory() != sCategory) {
			pEditor->PickObject(pOther);
			break;
		}
	pEditor->Exit();
	throw Hindrance{"there is no place for it in the room"};
}
