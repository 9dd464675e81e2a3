#include "world/house/room/contents/RubbishPlaces.h"

#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/RoomPanel.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/object/Rubbish.h"

static constexpr int kiCell = 64, kiTriesMax = 100;

// One of the two would be hard to find.
static bool HidesAnother(const Room& room, const Vec2F& vPlace)
{
	constexpr double kfNear = 50;
	return std::ranges::any_of(room.GetRubbish(), [&](const Rubbish* pPiece) {
		return std::abs(pPiece->x() - vPlace.x) < kfNear && std::abs(pPiece->y() - vPlace.y) < kfNear;
	});
}

// ---- The wall

static int WallColumns(const Room& room)
{
	const FunctionalObject* pTelevision = FunctionalObjectManager::Instance()->m_pDVDPlayer;
	bool bHugeTelevision = pTelevision && pTelevision->GetUpgradeLevel() == 2;
	if (room.GetRoomID() == House::m_iEntranceHallRoomID)
		return 8;
	if (room.GetRoomID() == House::m_iKitchenID ||
		(room.GetRoomID() == House::m_iLivingRoomID && bHugeTelevision))
		return 7;
	return std::max(1, (room.GetRoomWidth() - 2 * Room::kiRoomWallInnerStepX) / kiCell);
}

static bool HidesWall(const FurnitureObject& piece, const Vec2F& vPlace)
{
	return !piece.m_bStored &&
		   piece.CollidesWithRect(Rect(vPlace.x, vPlace.y, Rubbish::getWidth(), Rubbish::getHeight()));
}

static bool WallIsTaken(const Room& room, int iColumn, const Vec2F& vPlace)
{
	return (room.GetRoomID() == House::m_iLivingRoomID && iColumn >= 4 && iColumn <= 7) ||
		   std::ranges::any_of(room.GetFurniture(),
							   [&](const FurnitureObject* pPiece) { return HidesWall(*pPiece, vPlace); });
}

// Dirt doesn't hang in the air: the windows that are painted into a room's wall, with their curtains, and
// doorways that stand open to a staircase.
static bool IsInOpening(const Room& room, const Vec2F& vPlace)
{
	constexpr struct
	{
		uint32_t uiRoom;
		double fLeft, fRight;
	} kaWindows[] = {{House::m_iEntranceHallRoomID, 195, 420},
					 {House::m_iLivingRoomID, 965, 1207},
					 {House::m_iBallRoomID, 195, 824}, // two, and the chandelier between them
					 {House::m_iPetRoomID, 625, 845}};
	auto overlaps = [&](double fLeft, double fRight) {
		return vPlace.x < fRight && vPlace.x + Rubbish::getWidth() > fLeft;
	};
	return std::ranges::any_of(kaWindows,
							   [&](const auto& window) {
								   return window.uiRoom == room.GetRoomID() &&
										  overlaps(window.fLeft, window.fRight);
							   }) ||
		   std::ranges::any_of(room.GetAllDoors(), [&](const Door* pDoor) {
			   return pDoor->GetDoorWall() == Room::kiWallRear &&
					  pDoor->GetLook().m_DoorTextureName == "shared/opendoor" &&
					  overlaps(pDoor->x(), pDoor->x() + Door::kiRearDoorWidth);
		   });
}

// The panel of a family room and the button for free jewels hang over its wall. A wide room is looked at from
// either end.
static bool IsBehindPanel(const Room& room, const Vec2F& vPlace)
{
	const HudManager* pHud = HudManager::Exists() ? HudManager::Instance() : nullptr;
	if (!room.IsFamilyRoom() || !pHud || !pHud->m_pHudBank)
		return false;
	const double fSpare = QMR::kiScreenWidth - room.GetRoomWidth(), fPanel = pHud->m_pHudBank->x();
	return std::ranges::any_of(
		std::array{std::max(0.0, fSpare / 2), std::min(0.0, fSpare)}, [&](double fRoom) {
			const Rect place(fRoom + vPlace.x, vPlace.y, Rubbish::getWidth(), Rubbish::getHeight());
			return (place.x < fPanel + RoomPanel::ROOM_PANEL_WIDTH && place.x + place.x2 > fPanel) ||
				   pHud->CollidesWithOfferButton(place);
		});
}

std::optional<Vec2F> RubbishPlaces::OnWall(const Room& room)
{
	for (int iTry = 0; iTry < kiTriesMax; ++iTry) {
		const int iColumn = MathsHelper::RandomInt(0, WallColumns(room) - 1);
		const double x = Room::kiRoomWallInnerStepX + kiCell * iColumn + MathsHelper::RandomInt(0, 20);
		const Vec2F vHere(x, kiCell + MathsHelper::RandomInt(0, 15));
		if (!IsBehindPanel(room, vHere) && !WallIsTaken(room, iColumn, vHere) && !HidesAnother(room, vHere) &&
			!IsInOpening(room, vHere))
			return vHere;
	}
	return {};
}

// ---- The floor

namespace {
constexpr int kiFirstRow = 6, kiLastRow = 8, kiNoRow = kiLastRow + 1;

// The rows of each column that are still free.
class Floor
{
public:
	explicit Floor(int iColumns) : m_aColumns(iColumns) {}

	// Leaves no more than the rows from iTop to iBottom in these columns, as far as the room has them.
	void Narrow(int iFirstColumn, int iLastColumn, int iTop, int iBottom = kiLastRow)
	{
		for (int i = std::max(iFirstColumn, 0); i <= iLastColumn && i < std::ssize(m_aColumns); ++i) {
			m_aColumns[i].iTop = std::max(m_aColumns[i].iTop, iTop);
			m_aColumns[i].iBottom = std::min(m_aColumns[i].iBottom, iBottom);
		}
	}

	std::optional<Vec2F> AnyFreeCell() const
	{
		std::vector<int> aFree;
		for (int i = 0; i < std::ssize(m_aColumns); ++i)
			if (m_aColumns[i].iTop <= m_aColumns[i].iBottom)
				aFree.push_back(i);
		if (aFree.empty())
			return {};
		int iColumn = MathsHelper::AnyOf(aFree);
		return Vec2F(iColumn, MathsHelper::RandomInt(m_aColumns[iColumn].iTop, m_aColumns[iColumn].iBottom));
	}

private:
	struct Rows
	{
		int iTop = kiFirstRow, iBottom = kiLastRow;
	};
	std::vector<Rows> m_aColumns;
};

// Where the built-in rooms have their appliances, the oven the panel of its job, the corridor its slot
// machine, and the hall for a week its gift.
constexpr struct
{
	uint32_t uiRoom;
	int iFirstColumn, iLastColumn, iTop;
} kaFittings[] = {
	{House::m_iBathroomID, 12, 15, kiNoRow},
	{House::m_iKitchenID, 6, 15, kiNoRow},
	{House::m_iLivingRoomID, 10, 13, 7},
	{House::m_iLivingRoomID, 15, 17, kiNoRow},
	{House::m_iUtilityRoomID, 8, 13, 7},
	{House::m_iHubRoomID, 3, 5, 7},
	{House::m_iEntranceHallRoomID, 9, 11, kiNoRow},
};

// The floor behind a piece: these columns, down to the row that begins before its foot.
struct FloorBehind
{
	explicit FloorBehind(const FurnitureObject& piece)
		: iFirstColumn(int(piece.m_vFloorPos.x) / kiCell),
		  iLastColumn((int(piece.m_vFloorPos.x) + piece.GetWidth() - 1) / kiCell)
	{
		if (piece.m_bStored || piece.GetWidth() == 0)
			return;
		if (piece.GetObjectType() == FurnitureObject::kiObjectFloor)
			iTop = int(piece.m_vFloorPos.y) / kiCell + 1;
		else if (piece.GetObjectType() == FurnitureObject::kiObjectWallFloor)
			iTop = kiFirstRow + 1;
	}
	bool Holds(const Vec2F& vPlace) const
	{
		const int iColumn = int(vPlace.x) / kiCell;
		return iColumn >= iFirstColumn && iColumn <= iLastColumn && int(vPlace.y) / kiCell < iTop;
	}

	int iFirstColumn, iLastColumn, iTop = kiFirstRow;
};
} // namespace

// Stairs that lead down hide the front of the floor.
static void LeaveOutStairs(Floor& floor, const Room& room)
{
	for (const Door* pStairs : room.GetAllDoors())
		if (pStairs->GetDoorWall() == Room::kiWallFront)
			floor.Narrow((int(pStairs->x()) - Rubbish::getWidth()) / kiCell + 1,
						 (int(pStairs->x()) + Door::kiFrontDoorWidth) / kiCell, kiFirstRow, kiLastRow - 1);
}

std::optional<Vec2F> RubbishPlaces::OnFloor(const Room& room)
{
	int iColumns = room.GetRoomWidth() / kiCell;
	int iTop = room.GetRoomID() == House::m_iEntranceHallRoomID ? kiFirstRow + 1 : kiFirstRow;
	Floor floor(iColumns);
	floor.Narrow(0, iColumns, iTop);
	floor.Narrow(0, 0, kiNoRow);
	floor.Narrow(1, 1, iTop + 2);
	floor.Narrow(iColumns - 4, iColumns, kiNoRow);
	LeaveOutStairs(floor, room);
	for (const auto& fitting : kaFittings)
		if (fitting.uiRoom == room.GetRoomID())
			floor.Narrow(fitting.iFirstColumn, fitting.iLastColumn, fitting.iTop);
	for (const FurnitureObject* pPiece : room.GetFurniture()) {
		const FloorBehind behind(*pPiece);
		floor.Narrow(behind.iFirstColumn, behind.iLastColumn, behind.iTop);
	}

	Vec2F vNudge(MathsHelper::RandomInt(0, 10), 0);
	std::optional<Vec2F> vPlace;
	for (int iTry = 0; iTry < kiTriesMax; ++iTry) {
		std::optional<Vec2F> vCell = floor.AnyFreeCell();
		if (!vCell)
			return {};
		vPlace = vCell->Scale(kiCell).Add(vNudge);
		if (!HidesAnother(room, *vPlace))
			break;
	}
	return vPlace;
}

bool RubbishPlaces::IsBehind(const Rubbish& dirt, const FurnitureObject& piece)
{
	const Vec2F vPlace(dirt.x(), dirt.y());
	return dirt.IsOnFloor() ? FloorBehind(piece).Holds(vPlace) : HidesWall(piece, vPlace);
}
