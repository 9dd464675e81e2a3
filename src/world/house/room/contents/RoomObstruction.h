#pragma once

#include "engine/utility/Vec2F.h"

// A rectangle of floor that people walk round.
class RoomObstruction
{
public:
	static constexpr int kiCornerTL = 0, kiCornerTR = 1, kiCornerBR = 2, kiCornerBL = 3;
	// A side runs from the corner of its number to the next.
	static constexpr int kiSideNone = -1, kiSideTop = 0, kiSideRight = 1, kiSideBottom = 2, kiSideLeft = 3;

	RoomObstruction(const Vec2F& vMin, const Vec2F& vMax) : m_vMin(vMin), m_vMax(vMax) {}

	Vec2F GetCornerPos(int iCorner) const;
	// One pixel inside the corners, so that a path from corner to corner crosses no side.
	std::array<Vec2F, 4> GetFourCollisionCorners() const;
	// The edges count. An obstructed point's nearest place on an edge is put into pNearest.
	bool IsPointObstructed(const Vec2F& vPoint, Vec2F* pNearest = nullptr) const;

private:
	Vec2F m_vMin, m_vMax;
};
