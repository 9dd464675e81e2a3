#pragma once

#include <cstdint>

// Where one thing of a room stands on the floor, for drawing the things behind first. The owner knows it by
// index.
class DepthSort
{
public:
	double x, y;
	int32_t index;

	DepthSort(double fX, double fY, int32_t iIndex) : x(fX), y(fY), index(iIndex) {}
};
