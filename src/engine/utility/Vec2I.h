/*
 * Holds pairs of int32 but does its sums in double, so a result beyond the int32 range goes
 * through ToInt32 in the constructor and never overflows as a signed integer on the way.
 */
#pragma once

#include "platform/base/Number.h"

// A pair of whole numbers. Whatever is worked out with it is cut toward 0.
class Vec2I
{
public:
	int32_t x, y;

	Vec2I(double fX = 0, double fY = 0) : x(ToInt32(fX)), y(ToInt32(fY)) {}

	void Set(double fX, double fY) { *this = Vec2I(fX, fY); }
	void Equals(const Vec2I& other) { *this = other; }

	Vec2I Add(const Vec2I& other) const { return {double(x) + other.x, double(y) + other.y}; }
	Vec2I Subtract(const Vec2I& other) const { return {double(x) - other.x, double(y) - other.y}; }
	Vec2I Multiply(const Vec2I& other) const { return {double(x) * other.x, double(y) * other.y}; }
	// A divisor of 0 gives 0 here, while DivideEquals keeps the old value. (7, -7) by (2, 2) gives
	// (3, -3).
	Vec2I Divide(const Vec2I& other) const
	{
		return {other.x ? double(x) / other.x : 0, other.y ? double(y) / other.y : 0};
	}

	void AddEquals(const Vec2I& other) { *this = Add(other); }
	void SubtractEquals(const Vec2I& other) { *this = Subtract(other); }
	void MultiplyEquals(const Vec2I& other) { *this = Multiply(other); }
	void DivideEquals(const Vec2I& other)
	{
		*this = {other.x ? double(x) / other.x : x, other.y ? double(y) / other.y : y};
	}
};
