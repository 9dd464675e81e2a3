#pragma once

#include <cstdint>
#include <iterator>

#include "engine/utility/Vec2F.h"

// Chance, interpolation and the crossing of lines.
class MathsHelper
{
public:
	// Both ends included.
	static int32_t RandomInt(int32_t iMin, int32_t iMax);
	static double RandomFloat(double fMin, double fMax);
	static bool RandomBool() { return RandomInt(0, 10000) < 5000; }
	// One of a list that is not empty.
	template <class List> static auto AnyOf(const List& aList) { return aList[RandomPlaceIn(aList)]; }
	// Those that are too many are drawn by lot; the rest keep their order.
	template <class List> static void KeepAtMost(List& aList, size_t uiMost)
	{
		while (aList.size() > uiMost)
			aList.erase(aList.begin() + RandomPlaceIn(aList));
	}
	template <class List> static int32_t RandomPlaceIn(const List& aList)
	{
		return RandomInt(0, int32_t(std::size(aList)) - 1);
	}

	// From a at 0 to b at 1, starting and stopping gently; a before that and b after it.
	static double SmoothLerp(double a, double b, double t);
	static void SmoothLerpVec2F(const Vec2F& from, const Vec2F& to, Vec2F& out, double t);
	// The same at an even pace.
	static double Lerp(double a, double b, double t);
	static void LerpVec2F(const Vec2F& from, const Vec2F& to, Vec2F& out, double t);
	// With the bounds in the wrong order the upper one wins.
	static double Clamp(double fValue, double fMin, double fMax);

	// Where the line through a1 and a2 crosses the one through b1 and b2. Parallel ones never do.
	static bool LineIntersection(const Vec2F& a1, const Vec2F& a2, const Vec2F& b1, const Vec2F& b2,
								 Vec2F* pOut = nullptr);
	// The same for the stretches between the points, ends included.
	static bool LineSegmentIntersection(const Vec2F& a1, const Vec2F& a2, const Vec2F& b1, const Vec2F& b2,
										Vec2F* pOut = nullptr);
};
