/*
 * Collects the rectangles that block walking, tests points against them in the order they were
 * added, and can draw them for debugging.
 */
#include "world/house/room/contents/RoomObstructions.h"

#include "game/QMR.h"
#include "world/house/room/Room.h"

void RoomObstructions::AddObstruction(double x, double y, double fWidth, double fHeight)
{
	m_aRoomObstructions.emplace_back(Vec2F(x, y), Vec2F(x + fWidth, y + fHeight));
}

bool RoomObstructions::CheckPointObstructions(const Vec2F& vPoint, Vec2F* pFree) const
{
	// Where rectangles overlap, the one added first decides pFree.
	for (const RoomObstruction& obstruction : m_aRoomObstructions)
		if (obstruction.IsPointObstructed(vPoint, pFree))
			return true;
	if (pFree)
		*pFree = vPoint;
	return false;
}

void RoomObstructions::DrawObstructions()
{
	if (!QMR::kbDEBUG_DrawObstructions)
		return;
	Graphics& graphics = m_Room.GetLayer(Room::kiRoomLayerFore)->graphics;
	// This wipes all that was drawn into the fore layer's own graphics, so that repeated calls do
	// not pile up.
	graphics.clear();
	graphics.beginFill(0xFF0000, 0.5);
	for (const RoomObstruction& obstruction : m_aRoomObstructions) {
		Vec2F vMin = obstruction.GetCornerPos(RoomObstruction::kiCornerTL);
		Vec2F vSize = obstruction.GetCornerPos(RoomObstruction::kiCornerBR).Subtract(vMin);
		graphics.drawRect(vMin.x, vMin.y, vSize.x, vSize.y);
	}
	graphics.endFill();
}
