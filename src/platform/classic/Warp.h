#pragma once

#include <vector>

#include "platform/display/Geometry.h"
#include "platform/picture/Pixels.h"

namespace classic {
struct WarpCorner
{
	double x, y;	// on the target, in pixels
	double u, v, t; // on the picture, from 0 to 1, and its nearness
};

// Draws a picture over triangles (three corners each), a little beyond their edges: the caller cuts them out.
void Warp(Pixels& target, const std::vector<WarpCorner>& aCorners, const Pixels& picture, bool bRepeat,
		  bool bSmooth);
} // namespace classic
