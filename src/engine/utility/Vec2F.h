#pragma once

#include <cmath>

#include "engine/utility/Vec2I.h"

// A position, an offset, a size, a scale or a speed.
class Vec2F
{
public:
	double x, y;

	Vec2F(double fX = 0, double fY = 0) : x(fX), y(fY) {}

	void Set(double fX, double fY) { x = fX, y = fY; }
	// Takes over the other's values. It compares nothing.
	void Equals(const Vec2F& other) { *this = other; }

	Vec2F Add(const Vec2F& other) const { return {x + other.x, y + other.y}; }
	Vec2F Subtract(const Vec2F& other) const { return {x - other.x, y - other.y}; }
	Vec2F Scale(double fFactor) const { return {x * fFactor, y * fFactor}; }
	Vec2F Multiply(const Vec2F& other) const { return {x * other.x, y * other.y}; }
	// Dividing by 0 gives 0 here, and leaves the value alone in DivideEquals.
	Vec2F Divide(const Vec2F& other) const
	{
		return {other.x != 0 ? x / other.x : 0, other.y != 0 ? y / other.y : 0};
	}

	void AddEquals(const Vec2F& other) { *this = Add(other); }
	void SubtractEquals(const Vec2F& other) { *this = Subtract(other); }
	void ScaleEquals(double fFactor) { *this = Scale(fFactor); }
	void MultiplyEquals(const Vec2F& other) { *this = Multiply(other); }
	void DivideEquals(const Vec2F& other)
	{
		x = other.x != 0 ? x / other.x : x;
		y = other.y != 0 ? y / other.y : y;
	}

	double Magnitude() const;
	// To length 1; a vector without length points down.
	void Normalise();
	double DistanceFrom(const Vec2F& other) const { return Subtract(other).Magnitude(); }
	Vec2I ToInt() const { return {x, y}; }
	Vec2F clone() const { return *this; }

	template <class V> void Fields(V& v)
	{
		v("x", x);
		v("y", y);
	}
};
