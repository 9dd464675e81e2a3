/*
 * Works out the corners of one upright rectangle, and whether a point lies in it.
 */
#include "world/house/room/contents/RoomObstruction.h"

Vec2F RoomObstruction::GetCornerPos(int iCorner) const
{
	switch (iCorner) {
	case kiCornerTL:
		return m_vMin;
	case kiCornerTR:
		return {m_vMax.x, m_vMin.y};
	case kiCornerBR:
		return m_vMax;
	case kiCornerBL:
		return {m_vMin.x, m_vMax.y};
	default:
		return {};
	}
}

std::array<Vec2F, 4> RoomObstruction::GetFourCollisionCorners() const
{
	Vec2F vMin = m_vMin.Add({1, 1}), vMax = m_vMax.Subtract({1, 1});
	return {vMin, Vec2F(vMax.x, vMin.y), vMax, Vec2F(vMin.x, vMax.y)};
}

bool RoomObstruction::IsPointObstructed(const Vec2F& vPoint, Vec2F* pNearest) const
{
	if (vPoint.x < m_vMin.x || vPoint.x > m_vMax.x || vPoint.y < m_vMin.y || vPoint.y > m_vMax.y)
		return false;
	Vec2F vCentre = m_vMin.Add(m_vMax).Scale(0.5);
	// Takes the nearer edge each way, then the closer of the two. From (0, 0) to (100, 40), the
	// point (90, 25) is 10 from x = 100 and 15 from y = 40, so it goes to (100, 25).
	Vec2F vEdge(vPoint.x >= vCentre.x ? m_vMax.x : m_vMin.x, vPoint.y >= vCentre.y ? m_vMax.y : m_vMin.y);
	if (pNearest)
		*pNearest = std::abs(vEdge.y - vPoint.y) < std::abs(vEdge.x - vPoint.x) ? Vec2F(vPoint.x, vEdge.y)
																				: Vec2F(vEdge.x, vPoint.y);
	return true;
}
