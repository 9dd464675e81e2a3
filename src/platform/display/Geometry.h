/*
 * Gives the display code its points, upright rectangles and affine matrices. All are plain values,
 * and every operation but include returns a new one. A rectangle without width or height counts as
 * empty, which include and intersection rely on.
 */
#pragma once

#include <algorithm>
#include <cmath>

namespace display {
struct Point
{
	double x = 0, y = 0;
};

struct Rectangle
{
	double x = 0, y = 0, width = 0, height = 0;

	double right() const { return x + width; }
	double bottom() const { return y + height; }
	bool isEmpty() const { return width <= 0 || height <= 0; }
	// The right and bottom edges are outside, so a point on the border of two neighbours belongs
	// to one.
	bool contains(double px, double py) const { return px >= x && py >= y && px < right() && py < bottom(); }
	void include(const Rectangle& other)
	{
		if (other.isEmpty())
			return;
		// An empty rectangle is replaced, or its position would stretch the result.
		if (isEmpty()) {
			*this = other;
			return;
		}
		double r = std::max(right(), other.right()), b = std::max(bottom(), other.bottom());
		x = std::min(x, other.x), y = std::min(y, other.y), width = r - x, height = b - y;
	}
	Rectangle intersection(const Rectangle& other) const
	{
		double l = std::max(x, other.x), t = std::max(y, other.y);
		// Rectangles that do not meet give a width or height of 0, never a negative one.
		return {l, t, std::max(0.0, std::min(right(), other.right()) - l),
				std::max(0.0, std::min(bottom(), other.bottom()) - t)};
	}
};

// Maps (x, y) to (a x + c y + tx, b x + d y + ty).
struct Matrix
{
	double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

	static Matrix translation(double x, double y) { return {1, 0, 0, 1, x, y}; }
	static Matrix scaling(double x, double y) { return {x, 0, 0, y, 0, 0}; }
	static Matrix rotation(double fRadians)
	{
		double s = std::sin(fRadians), c = std::cos(fRadians);
		return {c, s, -s, c, 0, 0};
	}

	Point apply(double x, double y) const { return {a * x + c * y + tx, b * x + d * y + ty}; }
	// This transformation first, then the other.
	Matrix then(const Matrix& m) const
	{
		// Order matters: a shift by 5 and then a scaling by 2 shifts by 10, the other way round by
		// 5.
		return {a * m.a + b * m.c, a * m.b + b * m.d,		   c * m.a + d * m.c,
				c * m.b + d * m.d, tx * m.a + ty * m.c + m.tx, tx * m.b + ty * m.d + m.ty};
	}
	// A transformation that squashes everything flat has no way back; it answers the identity.
	Matrix inverted() const
	{
		double det = a * d - b * c;
		if (det == 0)
			return {};
		return {d / det, -b / det, -c / det, a / det, (c * ty - d * tx) / det, (b * tx - a * ty) / det};
	}
	Rectangle bounds(const Rectangle& r) const
	{
		// The result is the upright box around the turned corners: 2 by 1 at the origin, turned a
		// quarter, gives x -1, y 0, width 1, height 2.
		Point p[4] = {apply(r.x, r.y), apply(r.right(), r.y), apply(r.x, r.bottom()),
					  apply(r.right(), r.bottom())};
		double l = p[0].x, t = p[0].y, right = l, bottom = t;
		for (const Point& q : p)
			l = std::min(l, q.x), t = std::min(t, q.y), right = std::max(right, q.x),
			bottom = std::max(bottom, q.y);
		return {l, t, right - l, bottom - t};
	}
};
} // namespace display
