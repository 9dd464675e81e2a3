/*
 * Finds ways on two levels: through the house, as rooms joined by doors, and across one room, in
 * straight lines from corner to corner of what stands there. The questions about rooms share one
 * search, ExploreRooms. Within a room the straight line to the destination is tested, a detour
 * round the first obstruction on it is added, and the test is repeated from the last corner of the
 * detour. Nothing is kept between calls; the walker holds the route.
 */
#include "world/character/ai/PathFinding.h"

#include "engine/utility/MathsHelper.h"
#include "world/house/door/Door.h"
#include "world/house/room/Room.h"

namespace {
struct PathListEntry
{
	Room* m_Room;
	// An index and not a pointer, as the entries move in memory when the list grows.
	size_t m_iParent; // the entry from which it was first reached
};

// Breadth first, until the goal is reached or no room is left.
std::vector<PathListEntry> ExploreRooms(Room* pStart, const Room* pGoal, const Room* pLeftOut)
{
	// The start stands at index 0, which is where SearchRooms stops on its way back.
	std::vector<PathListEntry> aReached{{pStart, 0}};
	// What is in here from the outset is never entered: the room left out, and null, so that a
	// door with nothing behind it is not followed.
	std::unordered_set<const Room*> aSeen{pStart, pLeftOut, nullptr};
	// The list grows while it is gone through, hence the index. Without a goal every room within
	// reach is listed; pGoal has to be tested first, because null counts as seen and would end the
	// search at once.
	for (size_t i = 0; i < aReached.size() && !(pGoal && aSeen.contains(pGoal)); ++i)
		for (const Door* pDoor : aReached[i].m_Room->GetAllDoors())
			for (Room* pBehind : pDoor->GetConnectedRooms())
				if (aSeen.insert(pBehind).second)
					aReached.push_back({pBehind, i});
	return aReached;
}

// Empty when the goal cannot be reached.
std::vector<Room*> SearchRooms(Room* pStart, const Room* pGoal, const Room* pLeftOut)
{
	const std::vector<PathListEntry> aReached = ExploreRooms(pStart, pGoal, pLeftOut);
	// Goes back from the goal by the parents and puts each room in front. With A at parent 0, B at
	// 0 and C at 1, a search for C takes i through 2, 1 and 0 and gives B, C, without the start. A
	// goal that was not found gives the size of the list, and the loop does not run.
	size_t i = std::ranges::find(aReached, pGoal, &PathListEntry::m_Room) - aReached.begin();
	std::vector<Room*> aRoute;
	for (; i > 0 && i < aReached.size(); i = aReached[i].m_iParent)
		aRoute.insert(aRoute.begin(), aReached[i].m_Room);
	return aRoute;
}

struct IntersectionResult
{
	// Infinite without a crossing, so that any real crossing is nearer.
	double m_fIntersectionDistance = INFINITY;
	int m_iObstructionSide = RoomObstruction::kiSideNone;

	bool Crosses() const { return m_iObstructionSide != RoomObstruction::kiSideNone; }
};

// Where the way from a to b first meets the obstruction.
IntersectionResult GetIntersection(const RoomObstruction& obstruction, const Vec2F& a, const Vec2F& b)
{
	const std::array<Vec2F, 4> aCorners = obstruction.GetFourCollisionCorners();
	IntersectionResult nearest;
	// Side 0 runs from corner 0 to corner 1, and side 3 from corner 3 back to 0. At equal
	// distances, as at a shared corner, the lower side stays.
	for (int iSide = 0; iSide < 4; ++iSide) {
		Vec2F vCrossing;
		if (MathsHelper::LineSegmentIntersection(a, b, aCorners[iSide], aCorners[(iSide + 1) % 4],
												 &vCrossing) &&
			a.DistanceFrom(vCrossing) < nearest.m_fIntersectionDistance)
			nearest = {a.DistanceFrom(vCrossing), iSide};
	}
	return nearest;
}

const RoomObstruction* GetFirstObstructionOnPath(const std::vector<RoomObstruction>& aObstructions,
												 const Vec2F& a, const Vec2F& b)
{
	auto first = std::ranges::min_element(aObstructions, {}, [&](const RoomObstruction& obstruction) {
		return GetIntersection(obstruction, a, b).m_fIntersectionDistance;
	});
	// Some element is the smallest even when all distances are infinite, so it must be asked
	// whether it is crossed at all. The pointer leads into the caller's list and lasts no longer
	// than that.
	return first != aObstructions.end() && GetIntersection(*first, a, b).Crosses() ? &*first : nullptr;
}

// From that end of the side in the way which is nearer to b, corner by corner until b is in sight.
void DetermineRouteAroundObstruction(const RoomObstruction& obstruction, const Vec2F& a, const Vec2F& b,
									 std::vector<Vec2F>& aRoute, size_t iCornersMax)
{
	constexpr int kiDirCounterClockwise = -1, kiDirClockwise = 1;
	// The crossing is found with the collision corners, but the walker is sent to GetCornerPos, so
	// both must number the corners alike.
	const int iSide = GetIntersection(obstruction, a, b).m_iObstructionSide, iNext = (iSide + 1) % 4;
	const bool bBack =
		obstruction.GetCornerPos(iSide).DistanceFrom(b) < obstruction.GetCornerPos(iNext).DistanceFrom(b);
	// Side 1 lies between corners 1 and 2. If 1 is nearer to b, the way goes 1, 0, 3, otherwise 2,
	// 3, 0.
	int iCorner = bBack ? iSide : iNext;
	// At least one corner is added, so the caller's loop always gets on. The limit counts the
	// whole route, with the corners of earlier obstructions.
	do {
		aRoute.push_back(obstruction.GetCornerPos(iCorner));
		// Adding 4 keeps the remainder from going negative: back from corner 0 is (0 + 4 - 1) % 4
		// = 3.
		iCorner = (iCorner + 4 + (bBack ? kiDirCounterClockwise : kiDirClockwise)) % 4;
	} while (aRoute.size() < iCornersMax && GetIntersection(obstruction, aRoute.back(), b).Crosses());
}
} // namespace

std::vector<Room*> PathFinding::FindRouteToRoom(Room* pStart, Room* pGoal)
{
	if (!pStart || pStart == pGoal)
		return {};
	std::vector<Room*> aRoute = SearchRooms(pStart, pGoal, nullptr);
	if (aRoute.empty())
		Trace("Pathfinding.FindRouteToRoom() : Unable to find a path!");
	return aRoute;
}

std::unordered_set<const Room*> PathFinding::RoomsLeftIfRoomWasDeleted(Room* pStart, const Room* pRemoved)
{
	std::unordered_set<const Room*> aRooms;
	// The removed room is not passed through, so what lies behind it is listed only if another way
	// leads there.
	for (const PathListEntry& entry : ExploreRooms(pStart, nullptr, pRemoved))
		aRooms.insert(entry.m_Room);
	return aRooms;
}

bool PathFinding::WouldRouteExistIfRoomWasDeleted(Room* pStart, Room* pGoal, Room* pRemoved)
{
	// The same room as start and goal is asked for separately, since SearchRooms answers it with
	// an empty route, which here would mean no way.
	return pStart && pStart != pRemoved && (pStart == pGoal || !SearchRooms(pStart, pGoal, pRemoved).empty());
}

std::vector<Vec2F> PathFinding::GetRouteToRoomPosition(const Room* pRoom, const Vec2F& vStart, Vec2F& vDest,
													   bool bClamp, std::vector<Vec2F> aRoute)
{
	MakePositionValidDestForCharacter(vDest, pRoom, bClamp);
	return pRoom ? GetRouteAround(pRoom->GetObstructions(), vStart, vDest, std::move(aRoute))
				 : std::vector{vDest};
}

std::vector<Vec2F> PathFinding::GetRouteAround(const std::vector<RoomObstruction>& aObstructions,
											   Vec2F vStart, const Vec2F& vDest, std::vector<Vec2F> aRoute)
{
	// Obstructions that overlap can hide the destination from every corner.
	const size_t iCornersMax = 4 * aObstructions.size();
	// Clearing keeps the memory that was handed in. With 3 obstructions there is room for 12
	// corners and the destination, 13 points, so nothing is allocated further down.
	aRoute.clear();
	aRoute.reserve(iCornersMax + 1);
	// In an empty room the limit is 0, and the route is the destination alone. When the limit is
	// reached, the last stretch goes straight there, whatever is in the way.
	while (aRoute.size() < iCornersMax) {
		const RoomObstruction* pInTheWay = GetFirstObstructionOnPath(aObstructions, vStart, vDest);
		if (!pInTheWay)
			break;
		DetermineRouteAroundObstruction(*pInTheWay, vStart, vDest, aRoute, iCornersMax);
		vStart = aRoute.back();
	}
	// The destination is always added, so a route is never empty and the walker can take its first
	// point unasked.
	aRoute.push_back(vDest);
	return aRoute;
}

void PathFinding::MakePositionValidDestForCharacter(Vec2F& vPoint, const Room* pRoom, bool bClamp)
{
	if (!pRoom)
		return;
	// Clamping comes before the obstructions, as it could push a point back into one.
	if (bClamp)
		pRoom->ConstrainPositionForRoom(vPoint);
	// The point to test is a copy, because the result is written into vPoint itself.
	pRoom->CheckPointObstructions(Vec2F(vPoint), &vPoint);
}

void PathFinding::ConstrainPositionForRoom(Vec2F& vPoint, const Room* pRoom)
{
	if (pRoom)
		pRoom->ConstrainPositionForRoom(vPoint);
}
