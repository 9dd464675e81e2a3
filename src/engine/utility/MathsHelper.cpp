/*
 * Draws random numbers, blends between values and intersects lines. The vector versions apply the
 * scalar ones to x and y separately, and both line tests share Intersect, differing only in
 * whether the crossing must lie within the segments.
 */
#include "engine/utility/MathsHelper.h"

#include <numbers>

#include "platform/base/Random.h"

int32_t MathsHelper::RandomInt(int32_t iMin, int32_t iMax)
{
	// The 1 is added as a double, so the largest int32_t can't overflow. Floor gives negative
	// numbers their fair share: -0.5 goes to -1, not to 0.
	return ToInt32(std::floor(RandomFloat(iMin, double(iMax) + 1)));
}

double MathsHelper::RandomFloat(double fMin, double fMax) { return fMin + Random::Next() * (fMax - fMin); }

double MathsHelper::Lerp(double a, double b, double t)
{
	if (t <= 0)
		return a;
	if (t >= 1)
		return b;
	return a + (b - a) * t;
}

void MathsHelper::LerpVec2F(const Vec2F& from, const Vec2F& to, Vec2F& out, double t)
{
	out.Set(Lerp(from.x, to.x, t), Lerp(from.y, to.y, t));
}

// From 0 to 1, level at both ends.
static double SmoothLerp2(double t) { return std::sin((t - 0.5) * std::numbers::pi) * 0.5 + 0.5; }

double MathsHelper::SmoothLerp(double a, double b, double t)
{
	if (t <= 0)
		return a;
	if (t >= 1)
		return b;
	return a + (b - a) * SmoothLerp2(t);
}

void MathsHelper::SmoothLerpVec2F(const Vec2F& from, const Vec2F& to, Vec2F& out, double t)
{
	out.Set(SmoothLerp(from.x, to.x, t), SmoothLerp(from.y, to.y, t));
}

double MathsHelper::Clamp(double fValue, double fMin, double fMax)
{
	if (fValue >= fMax)
		return fMax;
	return fValue <= fMin ? fMin : fValue;
}

static double Cross(const Vec2F& a, const Vec2F& b) { return a.x * b.y - a.y * b.x; }

static bool Intersect(const Vec2F& a1, const Vec2F& a2, const Vec2F& b1, const Vec2F& b2, Vec2F* pOut,
					  bool bSegments)
{
	Vec2F r = a2.Subtract(a1), s = b2.Subtract(b1), q = b1.Subtract(a1);
	double fCross = Cross(r, s);
	// Zero for parallel lines and also when two points of a pair coincide; it would be divided by
	// below.
	if (fCross == 0)
		return false;
	// Places along a and b as fractions. For (0,0)-(2,2) and (0,2)-(2,0) both are -4 / -8 = 0.5,
	// which gives (1,1).
	double t = Cross(q, s) / fCross, u = Cross(q, r) / fCross;
	if (bSegments && (t < 0 || t > 1 || u < 0 || u > 1))
		return false;
	if (pOut)
		*pOut = a1.Add(r.Scale(t));
	return true;
}

bool MathsHelper::LineIntersection(const Vec2F& a1, const Vec2F& a2, const Vec2F& b1, const Vec2F& b2,
								   Vec2F* pOut)
{
	return Intersect(a1, a2, b1, b2, pOut, false);
}

bool MathsHelper::LineSegmentIntersection(const Vec2F& a1, const Vec2F& a2, const Vec2F& b1, const Vec2F& b2,
										  Vec2F* pOut)
{
	return Intersect(a1, a2, b1, b2, pOut, true);
}
